// The lower half of the picture has the boards, which change their places, the upper half the supporters' banners.
#include "light.glsl"
VARYING vec2 at;
VARYING vec2 lit; // brightness, share of haze
void MAIN()
{
    bool cloth = UV0.y > 1.5;
    at = cloth ? vec2(UV0.x / 8.0, (3.0 - UV0.y) * 0.5) : vec2(UV0.x / 72.0 + shift, 1.0 - UV0.y * 0.5);
    lit = vec2(cloth ? glow * 0.80 : glow, 1.0 - exp(-distance(VERTEX, CAMERA_POSITION) * hazeLight.a));
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
