#include air.glsl
uniform sampler2D picture;
in vec3 place;
in vec2 at;
in vec4 tint;
flat in vec3 look;
out vec4 result;

void main()
{
    vec4 color = tint;
    float far = length(at * 2 - 1);
    if (look.x > 1.5)
    {
        float edge = fwidth(far) * 1.5;
        color.a *= mix(0.35, 1, smoothstep(0.9 - edge, 0.9, far)) * (1 - smoothstep(1 - edge, 1, far));
    }
    else if (look.x > 0.5)
        color.a *= 1 - smoothstep(0.25, 1, far);
    else
        color *= texture(picture, at);
    vec3 seen = throughAir(color.rgb * (1 + look.z), place);
    // What adds up lies over air that is in the picture already.
    if (look.y > 0)
        seen -= look.y * throughAir(vec3(0), place);
    result = vec4(seen * color.a, color.a * (1 - look.y));
}
