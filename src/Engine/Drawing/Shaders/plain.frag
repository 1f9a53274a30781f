vec4 shade()
{
    return texture(picture, point) * tint;
}
