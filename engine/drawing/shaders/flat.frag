uniform sampler2D picture;
in vec2 at;
in vec4 tint;
in vec4 box;        // place from the middle, half the size
flat in vec4 rim;   // corner radius, border width, softness, share of a turn that is hidden
out vec4 result;

void main()
{
    result = texture(picture, at) * tint;
    if (box.z <= 0)
        return;
    if (rim.w > 0)
    {
        const float WHOLE = 6.2831853;
        float turn = mod(atan(box.x, box.y), WHOLE), reach = length(box.xy);
        result.a *= clamp(turn * reach + 0.5, 0, 1) * clamp(((1 - rim.w) * WHOLE - turn) * reach + 0.5, 0, 1);
    }
    vec2 corner = abs(box.xy) - box.zw + rim.x;
    float outside = length(max(corner, 0)) + min(max(corner.x, corner.y), 0) - rim.x;
    if (rim.z > 0)
    {
        float fade = clamp(0.5 - outside / (2 * rim.z), 0, 1);
        result.a *= fade * fade * (3 - 2 * fade);
        return;
    }
    result.a *= clamp(0.5 - outside, 0, 1);
    if (rim.y > 0)
        result.a *= clamp(outside + rim.y + 0.5, 0, 1);
}
