// Water with waves. A map of the whole screen contains their slopes, which distort and light the picture.
uniform sampler2D slopes;   // red: slope to the right, green: upwards; 0.5 is flat
uniform vec2 screen;

vec4 shade()
{
    vec2 slope = texture(slopes, place / screen).rg * 2.0 - 1.0;
    slope *= smoothstep(0.01, 0.08, length(slope));
    vec4 c = texture(picture, point + vec2(slope.x, -slope.y) * 0.012) * tint;
    float light = clamp(dot(slope, vec2(-0.7, 0.7)), -0.5, 1.0);
    return vec4(clamp(c.rgb + light * 0.4 * c.a, 0.0, c.a), c.a);
}
