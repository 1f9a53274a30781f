#version 330
in vec2 point;          // position in the texture, from 0 to 1 from the upper left
in vec4 tint;           // colour multiplied by its opacity; with an opacity of 0 it adds light
in vec2 place;          // position in the world

uniform sampler2D picture;
uniform float seconds;

out vec4 result;

vec4 shade();

void main()
{
    result = shade();
}
