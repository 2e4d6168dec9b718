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
    vec3 sky = mix(skyBelow, skyAbove, smoothstep(0, 0.55, way.y));
    float towardsSun = max(dot(way, -sunDirection), 0);
    sky += sqrt(sunColor) * (0.12 * pow(towardsSun, 8) + 0.3 * pow(towardsSun, 200));
    sky = mix(sky, hazeTowards(way), clamp(1 - way.y * 7, 0, 1) * hazeReach.z);
    result = vec4(throughHalos(sky, way, 1e6), 1);
}
