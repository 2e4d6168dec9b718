uniform vec3 eye;
uniform vec3 haze;
uniform vec3 hazeReach;     // start, 1 / length, strength
uniform vec3 sunDirection;
uniform vec3 sunColor;
uniform float exposure;
const int mostHalos = 16;
uniform int haloCount;
uniform vec4 halos[mostHalos];          // place, reach
uniform vec4 haloColors[mostHalos];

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

// The air shines around lamps, as near to them as a look comes before something ends it.
vec3 throughHalos(vec3 color, vec3 way, float far)
{
    for (int i = 0; i < haloCount; i++)
    {
        vec3 lamp = halos[i].xyz - eye;
        float near = max(1 - length(lamp - way * clamp(dot(lamp, way), 0, far)) / halos[i].w, 0);
        color += haloColors[i].rgb * near * near * sqrt(near) * (1 - color);
    }
    return color;
}

vec3 throughAir(vec3 color, vec3 place)
{
    vec3 way = place - eye;
    float far = length(way);
    way /= max(far, 0.001);
    float thickness = clamp((far - hazeReach.x) * hazeReach.y, 0, 1);
    return throughHalos(mix(color, hazeTowards(way), thickness * (2 - thickness) * hazeReach.z), way, far);
}
