uniform vec3 eye;
uniform vec3 haze;
uniform vec3 hazeReach;     // start, 1 / length, strength
uniform vec3 sunDirection;
uniform vec3 sunColor;
uniform float exposure;

// Far things fade into the haze, which is brighter towards the sun.
vec3 throughAir(vec3 light, vec3 place)
{
    vec3 way = place - eye;
    float far = length(way);
    float thickness = clamp((far - hazeReach.x) * hazeReach.y, 0, 1) * hazeReach.z;
    float towardsSun = max(dot(way, -sunDirection) / max(far, 0.001), 0);
    return mix(light, haze + sunColor * 0.12 * towardsSun * towardsSun, thickness * (2 - thickness));
}

// From amounts of light to what a screen shows: bright parts bend softly instead of being cut off.
vec3 develop(vec3 light)
{
    light *= exposure;
    light = light * (1 + light * 0.12) / (1 + light * 0.42);
    return sqrt(clamp(light, 0, 1));
}
