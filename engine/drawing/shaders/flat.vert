layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 shape;
layout(location = 4) in vec4 edge;
uniform vec2 screen;
out vec2 at;
out vec4 tint;
out vec4 box;
flat out vec4 rim;

void main()
{
    at = uv;
    tint = color;
    box = shape;
    rim = edge;
    gl_Position = vec4(position / screen * 2 - 1, 0, 1);
}
