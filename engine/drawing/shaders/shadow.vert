layout(location = 0) in vec3 position;
layout(location = 3) in vec4 placeX;
layout(location = 4) in vec4 placeY;
layout(location = 5) in vec4 placeZ;
uniform mat4 toClip;

void main()
{
    vec4 point = vec4(position, 1);
    gl_Position = vec4(dot(point, placeX), dot(point, placeY), dot(point, placeZ), 1) * toClip;
}
