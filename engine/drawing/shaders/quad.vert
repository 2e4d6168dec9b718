layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec3 kind;      // what it shows (0 picture, 1 dot), adds up, glow
uniform mat4 toClip;
out vec3 place;
out vec2 at;
out vec4 tint;
flat out vec3 look;

void main()
{
    place = position;
    at = uv;
    tint = color;
    look = kind;
    gl_Position = vec4(position, 1) * toClip;
}
