// Surfaces that were lit before they are drawn: only the air between them and the camera is left.
#include "light.glsl"
VARYING vec3 shown;
void MAIN()
{
    vec3 place = (MODEL_MATRIX * vec4(VERTEX, 1.0)).xyz;
    float share = 1.0 - exp(-distance(place, CAMERA_POSITION) * hazeLight.a);
    shown = mix(COLOR.rgb, tone(hazeLight.rgb), share);
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
