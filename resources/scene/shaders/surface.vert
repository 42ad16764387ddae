// As flat.vert, with a grey picture that repeats.
#include "light.glsl"
VARYING vec3 shown;
VARYING vec2 at;
void MAIN()
{
    float share = 1.0 - exp(-distance(VERTEX, CAMERA_POSITION) * hazeLight.a);
    shown = mix(COLOR.rgb, tone(hazeLight.rgb), share);
    at = UV0 * repeats;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
