// Limbs and clothes
VARYING vec3 rest;
VARYING vec3 restNormal;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made; // sky, hair depth, trim, share of the sun
VARYING vec4 first;
VARYING vec4 second;
VARYING vec4 third;

#include "figure.glsl"

void MAIN()
{
    int row = int(INSTANCE_DATA.x + 0.5), part = int(COLOR.r + 0.5);
    vec4 x, y, z;
    bonesOf(row, TANGENT, BINORMAL, x, y, z);
    // Looking a texel up is dear: only those that this part wears
    first = of(part == 1 ? SKIN : part == 2 || part == 6 ? SHIRT : part == 4 ? SOCKS : part == 5 ? BOOTS : part >= 8 ? HAIR : SHORTS, row);
    second = of(part == 1 ? SHIRT : part == 7 ? SHORTS : part >= 8 ? SKIN : PATTERN, row); // trousers have no stripes
    third = of(PRINT, row);
    vec4 wears = of(WEARS, row);
    float over = of(SOCKS, row).w; // 1 a bib, 2 a tracksuit, 3 a suit, 4 a pullover
    float arm = (abs(VERTEX.x) - 0.178) * 0.5736 - (VERTEX.y - 1.435) * 0.8192;
    bool isArm = part == 1 && abs(VERTEX.x) > 0.18 && VERTEX.y > 0.75;
    bool covered = isArm ? first.w > 0.5 && arm < 0.525 : over > 1.5 && (part == 1 || part == 3 || part == 4);
    vec4 p = vec4(VERTEX - NORMAL * (!covered ? 0.0 : part == 3 ? 0.050 : 0.018), 1.0); // under long sleeves or a tracksuit
    place = vec3(dot(x, p), dot(y, p), dot(z, p));
    normal = vec3(dot(x.xyz, NORMAL), dot(y.xyz, NORMAL), dot(z.xyz, NORMAL));
    rest = VERTEX;
    restNormal = NORMAL;
    made = vec4(COLOR.g, COLOR.b, COLOR.a, of(GAZE, row).z);
    if (part == 6 && first.w == 2.0 && over < 1.5) first = second; // sleeves of another colour
    if (over > 1.5 && (part == 2 || part == 6)) first.rgb = coat(first.rgb, over);
    if (part == 2) made.z = COLOR.a + 2.0 * wears.w + 4.0 * over; // trim, armband, bib or tracksuit
    third.w += 64.0 * wears.z;
    if (part >= 24) first.rgb = mix(first.rgb, vec3(0.36, 0.22, 0.13), 0.35); // a beard is browner than the hair
    POSITION = VIEWPROJECTION_MATRIX * vec4(place, 1.0);
}
