const int mostLamps = 16;
uniform int lampCount;
uniform vec4 lamps[mostLamps];          // place, reach
uniform vec4 lampColors[mostLamps];

vec3 lampLight(vec3 place, vec3 facing)
{
    vec3 light = vec3(0);
    for (int i = 0; i < lampCount; i++)
    {
        vec3 way = lamps[i].xyz - place;
        float far = length(way);
        float fade = max(1 - far / lamps[i].w, 0);
        light += lampColors[i].rgb * fade * fade * (0.35 + 0.65 * max(dot(facing, way) / max(far, 0.01), 0));
    }
    return light;
}
