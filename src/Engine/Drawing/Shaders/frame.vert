#version 330
in vec3 vertexPosition;
in vec2 vertexTexCoord;
in vec4 vertexColor;

uniform vec4 view;

out vec2 point;
out vec4 tint;
out vec2 place;

void main()
{
    point = vertexTexCoord;
    tint = vertexColor;
    place = vertexPosition.xy;
    gl_Position = vec4(vertexPosition.xy * view.xy + view.zw, vertexPosition.z / 8192.0, 1.0);
}
