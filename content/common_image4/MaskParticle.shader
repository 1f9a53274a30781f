// Particles are seen only within a rectangle of the world.
uniform float _MinX = -1000000.0;
uniform float _MinY = -1000000.0;
uniform float _MaxX = 1000000.0;
uniform float _MaxY = 1000000.0;

vec4 shade()
{
    bool inside = place.x >= _MinX && place.x <= _MaxX && place.y >= _MinY && place.y <= _MaxY;
    return inside ? texture(picture, point) * tint : vec4(0.0);
}
