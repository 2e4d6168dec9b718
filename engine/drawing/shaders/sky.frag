#include air.glsl
uniform vec3 skyAbove;
uniform vec3 skyBelow;
uniform vec3 forward;
uniform vec3 right;
uniform vec3 up;
in vec2 at;
out vec4 result;

void main()
{
    vec3 way = normalize(forward + at.x * right + at.y * up);
    float height = clamp(way.y * 1.6 + 0.08, 0, 1);
    vec3 sky = mix(skyBelow, skyAbove, sqrt(height));
    float towardsSun = max(dot(way, -sunDirection), 0);
    sky += sunColor * (0.10 * pow(towardsSun, 6) + 0.35 * pow(towardsSun, 90));
    sky = mix(sky, haze + sunColor * 0.12 * towardsSun * towardsSun, clamp(1 - way.y * 9, 0, 1) * hazeReach.z);
    result = vec4(develop(sky), 1);
}
