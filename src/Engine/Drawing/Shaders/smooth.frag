// Smooths jagged edges: where neighbouring pixels differ, it averages pixels along the edge.
float light(vec4 c)
{
    return dot(c.rgb, vec3(0.3, 0.59, 0.11)) * 0.6 + c.a * 0.4;
}

vec4 shade()
{
    vec2 texel = 1.0 / vec2(textureSize(picture, 0));
    vec4 c = texture(picture, point);
    float nw = light(texture(picture, point + texel * vec2(-1.0, -1.0)));
    float ne = light(texture(picture, point + texel * vec2(1.0, -1.0)));
    float sw = light(texture(picture, point + texel * vec2(-1.0, 1.0)));
    float se = light(texture(picture, point + texel * vec2(1.0, 1.0)));
    float least = min(light(c), min(min(nw, ne), min(sw, se)));
    float most = max(light(c), max(max(nw, ne), max(sw, se)));
    if (most - least < 0.04) return c * tint;

    vec2 along = vec2(sw + se - nw - ne, nw + sw - ne - se);
    float soft = max((nw + ne + sw + se) * 0.03125, 0.0078125);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + soft), -8.0, 8.0) * texel;
    vec4 near = 0.5 * (texture(picture, point - along / 6.0) + texture(picture, point + along / 6.0));
    vec4 far = 0.5 * near + 0.25 * (texture(picture, point - along * 0.5) + texture(picture, point + along * 0.5));
    float found = light(far);
    return (found < least || found > most ? near : far) * tint;
}
