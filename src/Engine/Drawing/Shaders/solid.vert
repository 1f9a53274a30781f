#version 330
in vec3 vertexPosition;
in vec3 vertexNormal;
in vec4 vertexColor;
in vec4 vertexTexCoord;     // index of the node, Loose, Gloss, Thin: see Mesh.Corner

uniform vec4 view;          // scale and offset from the world to the screen
uniform vec4 places[2];     // rows that convert model coordinates to the world's x and y
uniform vec4 turns[3];      // rows that rotate the model without scaling it, for light and depth
uniform vec4 nodes[72];     // three rows for each node
uniform vec4 wave;          // swing to the side and upwards, number of waves along the body, phase
uniform vec4 body;          // x of the nose, length of the body, strength and phase of the flutter of loose edges
uniform vec4 slice;         // centre and extent of the model's depth range, width of the outline on the screen (x, y)

out vec3 normal;
out vec4 paint;
out vec2 place;
out vec2 surface;           // Gloss, Thin

void main()
{
    int at = int(vertexTexCoord.x + 0.5) * 3;
    vec4 p = vec4(vertexPosition, 1.0);
    p.xyz = vec3(dot(nodes[at], p), dot(nodes[at + 1], p), dot(nodes[at + 2], p));
    vec3 n = vec3(dot(nodes[at].xyz, vertexNormal), dot(nodes[at + 1].xyz, vertexNormal), dot(nodes[at + 2].xyz, vertexNormal));

    // Loose edges flutter. Then the whole body bends, most strongly at the tail.
    p.xyz += n * (vertexTexCoord.y * vertexTexCoord.y * body.z * sin(body.w + p.x * 4.0 + p.y * 3.0));
    float along = clamp((body.x - p.x) / body.y, -0.1, 1.6);
    float reach = along * along + 0.06;
    float angle = wave.w - along * wave.z;
    float swing = sin(angle) * reach;
    float slope = (-2.0 * along * sin(angle) + reach * wave.z * cos(angle)) / body.y;
    p.yz += vec2(wave.y, wave.x) * swing;
    n.x -= slope * (wave.y * n.y + wave.x * n.z);

    normal = vec3(dot(turns[0].xyz, n), dot(turns[1].xyz, n), dot(turns[2].xyz, n));
    place = vec2(dot(places[0], p), dot(places[1], p));
    paint = vertexColor;
    surface = vertexTexCoord.zw;

    vec2 screen = place * view.xy + view.zw;
    // The longest model reaches 3.1. A wider range would leave too few steps between the black, the white and the iris of an eye.
    float depth = clamp(dot(turns[2].xyz, p.xyz) / 4.0, -0.9, 0.9);
    if (slice.z > 0.0)
    {
        vec2 out_ = normal.xy;
        float size = length(out_);
        screen += slice.zw * (size > 0.0001 ? out_ / size : vec2(0.0)) * (1.0 - vertexTexCoord.w * 0.4);
        depth = 0.98;
    }
    gl_Position = vec4(screen, slice.x + depth * slice.y, 1.0);
}
