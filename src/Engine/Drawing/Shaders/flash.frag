// Mixes a picture with the colour "flash". Its alpha is the colour's share.
uniform vec4 flash = vec4(1.0, 1.0, 1.0, 0.0);

vec4 shade()
{
    vec4 c = texture(picture, point) * tint;
    return vec4(mix(c.rgb, flash.rgb * c.a, flash.a), c.a);
}
