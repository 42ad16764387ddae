#include "light.glsl"
VARYING vec3 shown;
VARYING vec2 at;
VARYING float far;
void MAIN()
{
    far = 1.0 - exp(-distance(VERTEX, CAMERA_POSITION) * hazeLight.a);
    shown = COLOR.rgb;
    at = UV0;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
