#version 330
in vec3 normal;
in vec4 paint;
in vec2 place;
in vec2 surface;

uniform vec4 tint;          // colour multiplied by its opacity
uniform vec4 slice;
uniform float ice;          // from 0, not frozen, to 1
uniform float seconds;

out vec4 result;

const vec3 lamp = vec3(-0.36, 0.78, -0.51);

// Moving patterns of light, as waves on the surface of the sea make them.
float ripples(vec2 p)
{
    p /= 46.0;
    float a = sin(p.x + seconds * 0.9 + 1.7 * sin(p.y * 0.8 - seconds * 0.6));
    float b = sin(p.y * 1.3 - seconds * 0.7 + 1.5 * sin(p.x * 0.9 + seconds * 0.5));
    return pow(1.0 - abs(a + b) * 0.5, 4.0);
}

void main()
{
    vec3 color = paint.rgb;
    if (slice.z > 0.0)
    {
        if (paint.a < 0.7 || surface.x > 1.5) discard;
        result = vec4(mix(color * (0.16 + color * 0.24), vec3(0.05, 0.16, 0.3), ice), 1.0) * tint;
        return;
    }
    vec3 n = normalize(normal);
    if (surface.y > 0.5 && n.z > 0.0) n = -n;
    float facing = clamp(-n.z, 0.0, 1.0);
    if (surface.x < 1.5)
    {
        float light = max(0.0, dot(n, lamp) * 0.75 + 0.25);
        vec3 around = mix(vec3(0.34, 0.42, 0.62), vec3(0.62, 0.74, 0.84), n.y * 0.5 + 0.5);
        vec3 half_ = normalize(lamp + vec3(0.0, 0.0, -1.0));
        float shine = pow(max(0.0, dot(n, half_)), 40.0) * surface.x;
        float sheen = pow(max(0.0, dot(n, half_)), 8.0) * surface.x * 0.25;
        float rim = pow(1.0 - facing, 3.0) * (0.35 + 0.65 * max(0.0, n.y));
        color = color * (around + light * vec3(0.78, 0.74, 0.66)) + color * ripples(place) * max(0.0, n.y + 0.25) * 0.4;
        color += (shine + sheen) * mix(vec3(1.0), paint.rgb, 0.35) + rim * vec3(0.32, 0.62, 0.78) * (1.0 - surface.y);
    }
    if (ice > 0.0)
    {
        float grey = dot(color, vec3(0.3, 0.59, 0.11));
        vec3 frozen = mix(vec3(0.2, 0.52, 0.86), vec3(0.9, 0.98, 1.0), grey * 0.8 + 0.15) + pow(1.0 - facing, 2.0) * 0.5;
        float crack = smoothstep(0.05, 0.0, abs(sin(place.x * 0.11 + sin(place.y * 0.17) * 2.0)) * abs(sin(place.y * 0.13 + sin(place.x * 0.09) * 2.4)));
        color = mix(color, frozen + crack * 0.35, ice);
    }
    result = vec4(min(color, vec3(1.0)) * paint.a, paint.a) * tint;
}
