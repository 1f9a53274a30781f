// Removes the colours, for things that can't be used.
vec4 shade()
{
    vec4 c = texture(picture, point) * tint;
    return vec4(vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), c.a);
}
