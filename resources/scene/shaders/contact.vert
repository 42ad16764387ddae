// What a person keeps of the sky's light from the grass: a wide soft patch under him, and a dark one under each foot that
// stands there. Every figure has three instances.
VARYING vec2 at;
VARYING float dark;

#include "figure.glsl"

vec3 placeOf(int bone, int row, vec3 rest)
{
    vec4 p = vec4(rest, 1.0);
    return vec3(dot(of(bone * 3, row), p), dot(of(bone * 3 + 1, row), p), dot(of(bone * 3 + 2, row), p));
}

void MAIN()
{
    const int PELVIS = 0, FOOT_LEFT = 15, FOOT_RIGHT = 19;
    int row = int(INSTANCE_DATA.x + 0.5), which = int(INSTANCE_DATA.y + 0.5);
    vec3 middle = placeOf(PELVIS, row, vec3(0.0, 0.95, 0.0));
    vec2 along = vec2(1.0, 0.0), size = vec2(0.62);
    dark = 0.34 * smoothstep(2.2, 0.3, middle.y);
    if (which > 0) {
        int bone = which > 1 ? FOOT_RIGHT : FOOT_LEFT;
        float side = which > 1 ? -0.145 : 0.145;
        vec3 heel = placeOf(bone, row, vec3(side, 0.02, -0.08)), toes = placeOf(bone, row, vec3(side, 0.02, 0.17));
        middle = (heel + toes) * 0.5;
        along = normalize(toes.xz - heel.xz + 0.0001);
        size = vec2(0.27, 0.17);
        dark = 0.62 * smoothstep(0.28, 0.0, middle.y);
    }
    at = VERTEX.xy / 50.0;
    vec2 place = middle.xz + along * at.x * size.x + vec2(-along.y, along.x) * at.y * size.y;
    dark *= strength;
    POSITION = VIEWPROJECTION_MATRIX * vec4(place.x, 0.021, place.y, 1.0);
}
