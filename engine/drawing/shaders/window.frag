uniform sampler2D picture;
uniform vec2 grain;     // size of a point of the picture
in vec2 at;
out vec4 result;

vec3 see(vec2 place)
{
    return texture(picture, place).rgb;
}

float bright(vec3 color)
{
    return dot(color, vec3(0.3, 0.6, 0.1));
}

// Looks along edges instead of across them, which takes away their steps.
void main()
{
    vec2 place = at * 0.5 + 0.5;
    float a = bright(see(place + vec2(-0.5, 0.5) * grain)), b = bright(see(place + vec2(0.5, 0.5) * grain));
    float c = bright(see(place + vec2(-0.5, -0.5) * grain)), d = bright(see(place + vec2(0.5, -0.5) * grain));
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    float weakest = min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008);
    along = clamp(along / weakest, -6, 6) * grain;
    vec3 near = (see(place - along / 6) + see(place + along / 6)) / 2;
    vec3 wide = near / 2 + (see(place - along / 2) + see(place + along / 2)) / 4;
    float light = bright(wide);
    bool isOutside = light < min(min(a, b), min(c, d)) || light > max(max(a, b), max(c, d));
    result = vec4(isOutside ? near : wide, 1);
}
