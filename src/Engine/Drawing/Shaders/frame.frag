#version 330
in vec2 point;          // in the texture, 0 to 1 from the upper left
in vec4 tint;           // multiplied with its cover; cover 0 adds light
in vec2 place;          // in the world

uniform sampler2D picture;
uniform float seconds;

out vec4 result;

vec4 shade();

void main()
{
    result = shade();
}
