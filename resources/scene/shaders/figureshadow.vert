// The same people, pressed flat onto the grass along the light
VARYING vec3 place;
VARYING float shade;
VARYING float second; // of two lights

#include "figure.glsl"

void MAIN()
{
    int row = int(INSTANCE_DATA.x + 0.5);
    vec4 x, y, z, p = vec4(VERTEX, 1.0);
    bonesOf(row, TANGENT, BINORMAL, x, y, z);
    place = vec3(dot(x, p), dot(y, p), dot(z, p));
    second = INSTANCE_DATA.y;
    vec3 light = second > 0.5 ? fillDirection : sunDirection;
    float inSun = of(GAZE, row).z;
    shade = 1.0 - inSun;
    // in the shade of a stand only the sky is kept away, right below him
    place.xz -= light.xz / light.y * max(place.y, 0.0) * smoothstep(0.3, 0.7, inSun);
    place.y = 0.012 + 0.003 * second;
    POSITION = VIEWPROJECTION_MATRIX * vec4(place, 1.0);
}
