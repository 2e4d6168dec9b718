#include air.glsl
const int mostLamps = 8;
uniform vec3 ambientAbove;
uniform vec3 ambientBelow;
uniform sampler2D shadowMap;
uniform float shadowGrain;      // size of a point of the map, 0 without shadows
uniform int lampCount;
uniform vec4 lamps[mostLamps];          // place, reach
uniform vec4 lampColors[mostLamps];
in vec3 place;
in vec3 normal;
in vec3 shadowPlace;
in vec4 paint;
in vec4 look;
out vec4 result;

float lit(vec2 at)
{
    return step(shadowPlace.z, texture(shadowMap, at).r);
}

float sunlight()
{
    if (shadowGrain <= 0)
        return 1.0;
    vec2 edge = abs(shadowPlace.xy - 0.5);
    float near = clamp((0.5 - max(edge.x, edge.y)) * 12, 0, 1);
    float sum = 0;
    vec2 at = shadowPlace.xy / shadowGrain - 0.5;
    vec2 part = fract(at);
    at = (floor(at) + 0.5) * shadowGrain;
    for (int y = -1; y <= 2; y++)
    {
        float weightY = y == -1 ? 1 - part.y : y == 2 ? part.y : 1;
        for (int x = -1; x <= 2; x++)
        {
            float weightX = x == -1 ? 1 - part.x : x == 2 ? part.x : 1;
            sum += weightX * weightY * lit(at + vec2(x, y) * shadowGrain);
        }
    }
    return mix(1, sum / 9, near);
}

void main()
{
    vec3 facing = normalize(normal);
#ifdef SEE_THROUGH
    if (look.z > 0)
    {
        vec3 cell = floor(place * 14);
        if (fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453) < look.z)
            discard;
    }
#endif
    float towardsSun = dot(facing, -sunDirection);
    vec3 light = mix(ambientBelow, ambientAbove, facing.y * 0.5 + 0.5);
    float sun = towardsSun > 0 ? sunlight() : 0;
    light += sunColor * max(towardsSun, 0) * sun;
    for (int i = 0; i < lampCount; i++)
    {
        vec3 way = lamps[i].xyz - place;
        float far = length(way);
        float fade = clamp(1 - far / lamps[i].w, 0, 1);
        light += lampColors[i].rgb * fade * fade * (0.35 + 0.65 * max(dot(facing, way) / max(far, 0.01), 0));
    }
    vec3 color = paint.rgb * (light + look.x * 2.2);
    if (look.w > 0)
    {
        vec3 view = normalize(eye - place);
        float glance = max(dot(facing, normalize(view - sunDirection)), 0);
        color += look.w * (sunColor * sun * pow(glance, 60) * 2 + haze * 0.35 * pow(1 - max(dot(facing, view), 0), 4));
    }
    color = mix(color, vec3(1.6), look.y);
    result = vec4(develop(throughAir(color, place)), paint.a);
}
