// Covers a picture with blue ice that has bright cracks and a bright edge.
uniform float ice = 1.0;    // from 0, not frozen, to 1
uniform float rim = 0.3;

float noise(vec2 p)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec4 h = fract(sin(vec4(i.x + i.y * 57.0) + vec4(0.0, 1.0, 57.0, 58.0)) * 43758.5453);
    return mix(mix(h.x, h.y, f.x), mix(h.z, h.w, f.x), f.y);
}

vec4 shade()
{
    vec4 c = texture(picture, point) * tint;
    float light = dot(c.rgb, vec3(0.3, 0.59, 0.11));
    float crack = smoothstep(0.04, 0.0, abs(noise(place / 17.0) - 0.5)) * 0.5;
    vec2 texel = 1.5 / vec2(textureSize(picture, 0));
    float inside = min(min(texture(picture, point + vec2(texel.x, 0.0)).a, texture(picture, point - vec2(texel.x, 0.0)).a),
                       min(texture(picture, point + vec2(0.0, texel.y)).a, texture(picture, point - vec2(0.0, texel.y)).a));
    float edge = (1.0 - inside) * (0.5 + rim);
    vec3 frozen = mix(vec3(0.16, 0.5, 0.86), vec3(0.86, 0.97, 1.0), light + 0.15) + crack + edge;
    return vec4(mix(c.rgb, min(frozen, vec3(1.0)) * c.a, ice), c.a);
}
