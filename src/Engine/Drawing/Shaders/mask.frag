// Clips a picture by the opacity of another one.
uniform sampler2D mask;
uniform vec4 maskX = vec4(0.0);     // converts world coordinates to those of the mask
uniform vec4 maskY = vec4(0.0);
uniform vec4 maskPart = vec4(0.0, 0.0, 1.0, 1.0);

vec4 shade()
{
    vec2 at = vec2(dot(maskX.xyz, vec3(place, 1.0)), dot(maskY.xyz, vec3(place, 1.0)));
    float inside = step(0.0, at.x) * step(at.x, 1.0) * step(0.0, at.y) * step(at.y, 1.0);
    float cover = texture(mask, mix(maskPart.xy, maskPart.zw, vec2(at.x, 1.0 - at.y))).a;
    return texture(picture, point) * tint * cover * inside;
}
