// A whole person some way off: colours come with the vertices.
VARYING vec3 rest;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made; // sky, number, pattern (on a head: how much hair is painted), share of the sun
VARYING vec4 colour;
VARYING vec3 other;
VARYING vec3 ink;
VARYING float flesh; // 1 skin, 2 hair, 3 a sock

#include "figure.glsl"

void MAIN()
{
    int row = int(INSTANCE_DATA.x + 0.5), part = int(COLOR.r + 0.5);
    // Looking a texel up is dear: only those that this part wears
    vec4 own = of(part < 2 ? SKIN : part == 2 || part == 6 ? SHIRT : part == 4 ? SOCKS : part == 5 ? BOOTS : part >= 8 ? HAIR : SHORTS, row);
    vec4 second = of(part == 0 ? HAIR : PATTERN, row);
    float over = of(SOCKS, row).w; // 1 a bib, 2 a tracksuit
    bool tracksuit = over > 1.5;
    float arm = (abs(VERTEX.x) - 0.178) * 0.5736 - (VERTEX.y - 1.435) * 0.8192;
    bool isArm = part == 1 && abs(VERTEX.x) > 0.18 && VERTEX.y > 0.75;
    bool covered = isArm ? own.w > 0.5 && arm < 0.525 : tracksuit && (part == 1 || part == 3 || part == 4);
    vec4 x, y, z, p = vec4(VERTEX - NORMAL * (!covered ? 0.0 : part == 3 ? 0.050 : 0.022), 1.0); // under long sleeves or a tracksuit
    bonesOf(row, TANGENT, BINORMAL, x, y, z);
    place = vec3(dot(x, p), dot(y, p), dot(z, p));
    normal = vec3(dot(x.xyz, NORMAL), dot(y.xyz, NORMAL), dot(z.xyz, NORMAL));
    rest = VERTEX;
    colour = vec4(own.rgb, 0.0);
    other = second.rgb;
    ink = of(PRINT, row).rgb;
    made = vec4(COLOR.g, second.w, own.w, of(GAZE, row).z);
    if (part == 0) made.z = smoothstep(0.47, 0.62, COLOR.b) * second.w;
    if (part == 1 && arm > 0.53 && abs(VERTEX.x) > 0.2 && own.w > 1.5) colour.rgb = vec3(0.90); // gloves
    if (part == 2) colour = vec4(tracksuit ? coat(own.rgb, over) : over > 0.5 ? vec3(0.80, 0.95, 0.15) : own.rgb, over > 0.5 ? 0.0 : 1.0);
    if (part == 2 && COLOR.a > 0.5) colour = vec4(second.rgb, 0.0);
    if (part == 6) colour.rgb = tracksuit ? coat(own.rgb, over) : own.w == 2.0 ? second.rgb : own.rgb;
    flesh = part == 0 ? 0.8 : part < 2 ? 1.0 : part >= 8 ? 2.0 : part == 4 ? 3.0 : 0.0;
    POSITION = VIEWPROJECTION_MATRIX * vec4(place, 1.0);
}
