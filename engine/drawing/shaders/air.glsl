uniform vec3 eye;
uniform vec3 haze;
uniform vec3 hazeReach;     // start, 1 / length, strength
uniform vec3 sunDirection;
uniform vec3 sunColor;
uniform float exposure;

// From amounts of light to what a screen shows: bright parts bend softly instead of being cut off.
vec3 develop(vec3 light)
{
    light *= exposure;
    light = light * (1 + light * 0.16) / (1 + light * 0.36);
    return sqrt(clamp(light, 0, 1));
}

// The haze glows where one looks towards the sun.
vec3 hazeTowards(vec3 way)
{
    float towardsSun = max(dot(way, -sunDirection), 0);
    return haze + sqrt(sunColor) * 0.14 * towardsSun * towardsSun;
}

vec3 throughAir(vec3 color, vec3 place)
{
    vec3 way = place - eye;
    float far = length(way);
    float thickness = clamp((far - hazeReach.x) * hazeReach.y, 0, 1);
    return mix(color, hazeTowards(way / max(far, 0.001)), thickness * (2 - thickness) * hazeReach.z);
}
