#include lamps.glsl
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 facing;    // direction, own light
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 placeX;
layout(location = 4) in vec4 placeY;
layout(location = 5) in vec4 placeZ;
layout(location = 6) in vec4 tint;
layout(location = 7) in vec4 values;    // glow, flash, dissolve or below 0 how much makes way, shine or below 0 shade
uniform mat4 toClip;
uniform mat4 toMap;
uniform float grain;        // length of a point of the shadow map in the world
out vec3 place;
out vec3 normal;
out vec3 shadowPlace;
out vec4 paint;
out vec4 look;
#ifdef QUICK
out vec3 lampShare;
#endif

void main()
{
    vec4 point = vec4(position, 1);
    place = vec3(dot(point, placeX), dot(point, placeY), dot(point, placeZ));
    vec3 x = vec3(placeX.x, placeY.x, placeZ.x), y = vec3(placeX.y, placeY.y, placeZ.y), z = vec3(placeX.z, placeY.z, placeZ.z);
    normal = normalize((facing.x * cross(y, z) + facing.y * cross(z, x) + facing.z * cross(x, y)) * sign(dot(x, cross(y, z))));
    shadowPlace = (vec4(place + normal * grain * 2.2, 1) * toMap).xyz;
    paint = color * tint;
    paint.rgb *= paint.rgb;
    look = vec4(values.x + facing.w, values.yzw);
#ifdef QUICK
    lampShare = lampLight(place, normal);
#endif
    gl_Position = vec4(place, 1) * toClip;
}
