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
        color.a *= pow(max(1 - far, 0), 2.5);
    else if (look.x > 0.5)
        color.a *= 1 - smoothstep(0.25, 1, far);
    else
        color *= texture(picture, at);
    result = vec4(throughAir(color.rgb * (1 + look.z), place) * color.a, color.a * (1 - look.y));
}
