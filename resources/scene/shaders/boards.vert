#include "light.glsl"
VARYING vec2 at;
VARYING float far;
void MAIN()
{
    at = vec2(UV0.x / 72.0 + shift, 1.0 - UV0.y);
    far = 1.0 - exp(-distance(VERTEX, CAMERA_POSITION) * hazeLight.a);
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
