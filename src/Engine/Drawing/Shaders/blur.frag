// One of two passes of a blur, in the direction of "stride". Five samples between pixels cover nine pixels.
uniform vec2 stride = vec2(0.0);

vec4 shade()
{
    vec4 sum = texture(picture, point) * 0.2270270;
    sum += (texture(picture, point + stride * 1.3846154) + texture(picture, point - stride * 1.3846154)) * 0.3162162;
    sum += (texture(picture, point + stride * 3.2307692) + texture(picture, point - stride * 3.2307692)) * 0.0702703;
    return sum * tint;
}
