// Shirts: pattern, number, name, badge, sponsor; armband, bib or tracksuit over them
VARYING vec3 rest;
VARYING vec3 restNormal;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made;
VARYING vec4 first;
VARYING vec4 second;
VARYING vec4 third;

#include "light.glsl"
#include "figurelight.glsl"
#include "figurecloth.glsl"
#include "figureprints.glsl"

void MAIN()
{
    vec3 r = rest, view = normalize(CAMERA_POSITION - place);
    float side = abs(r.x), far = distance(CAMERA_POSITION, place), arm = (side - 0.178) * 0.5736 - (r.y - 1.435) * 0.8192;
    float over = floor(made.z * 0.25 + 0.01), band = mod(floor(made.z * 0.5 + 0.01), 2.0), trim = mod(floor(made.z + 0.5), 2.0);
    bool sleeve = side > 0.20 && arm > 0.05;
    vec3 main1 = linearOf(first.rgb), other = linearOf(second.rgb), ink = linearOf(third.rgb);
    vec3 c = pattern(r, main1, other, floor(first.w + 0.5), sleeve, arm);
    if ((arm > 0.198 && side > 0.2) || trim > 0.5) c = mix(main1, other, 0.85);
    if (over < 0.5) {
        vec3 print = restNormal.z < 0.1 ? backPrint(r, second.w, mod(third.w, 64.0)) : frontPrint(r, floor(third.w / 64.0 + 0.001));
        if (!sleeve) c = printed(c, print, r, main1, ink);
    } else if (over < 1.5) { // a bib
        if (side < 0.165 && r.y > 0.90 && r.y < 1.48) c = mix(vec3(0.75, 0.95, 0.04), c, step(0.165, side + max(0.0, r.y - 1.30) * 0.55));
    } else if (over > 2.5) { // a jacket with lapels and a tie (3), or a pullover; both over a white shirt
        float down = 1.50 - r.y, opening = over < 3.5 ? 0.088 - down * 0.27 : 0.066 - down * 0.55, open = r.z > 0.0 ? opening - side : -1.0;
        c = main1;
        if (over < 3.5 && r.z > 0.0) {
            if (open < 0.0 && open > -0.040 && down > 0.05 && opening > 0.0) c *= abs(open + 0.040) < 0.004 ? 0.35 : 0.72; // lapels
            if (opening < 0.0 && side < 0.003) c *= 0.4;
            if (r.x > 0.075 && r.x < 0.125 && abs(r.y - 1.315 - r.x * 0.05) < 0.006) c = vec3(0.8);
        } else if (open < 0.0 && open > -0.014 && opening > -0.01) c *= 0.6;
        if (open > 0.0 || (trim > 0.5 && r.y > 1.45)) c = over < 3.5 && side < 0.012 + down * 0.045 && r.z > 0.0 ? other * 0.8 : vec3(0.70, 0.72, 0.76);
    } else { // a tracksuit's top, with its zip
        c = main1;
        if (sleeve && abs(r.z + 0.02) < 0.012) c = other * 0.9;
        if (r.z > 0.0 && side < 0.0035) c *= 0.35;
    }
    if (band > 0.5 && r.x > 0.2 && arm > 0.125 && arm < 0.180) c = vec3(0.90, 0.78, 0.05) * (abs(arm - 0.152) < 0.006 ? 0.3 : 1.0);
    vec3 n = folded(normalize(normal), r, trim > 0.5 ? 0.0 : clamp(1.6 - far * 0.03, 0.0, 1.0));
    vec3 o = litCloth(c, n, view, made.x, made.w, 0.035);
    FRAGCOLOR = vec4(tone(haze(o, far)), 1.0);
}
