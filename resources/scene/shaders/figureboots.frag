// Boots: upper, laces, sole and studs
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

void MAIN()
{
    vec3 r = rest, n = normalize(normal), view = normalize(CAMERA_POSITION - place), c = linearOf(first.rgb);
    float far = distance(CAMERA_POSITION, place), off = abs(r.x) - 0.1455 - 0.03 * r.z;
    vec3 accent = dot(c, vec3(0.33)) > 0.45 ? vec3(0.02, 0.025, 0.04) : vec3(0.72), upper = c;
    float wedge = r.z + 0.55 * (r.y - 0.05);
    bool stripe = abs(restNormal.x) > 0.35 && wedge > -0.02 && wedge < 0.055 && r.y > 0.024 && r.y < 0.028 + 0.030 * smoothstep(-0.02, 0.055, wedge);
    if (stripe) c = accent;
    if (r.z > 0.010 && r.z < 0.094 && abs(off) < 0.0150 && restNormal.y > 0.25) {
        float row = abs(sin((r.z - 0.012) * 232.7));
        c = mix(upper * 0.45, mix(accent, vec3(0.8), 0.5), smoothstep(0.55, 0.80, row) * smoothstep(0.0140, 0.0120, abs(off)));
    }
    if (r.y > 0.094) c = upper * 0.55;
    if (r.y < 0.0190) c = r.y < 0.0115 ? mix(upper, vec3(0.10), 0.6) : accent;
    FRAGCOLOR = vec4(tone(haze(litCloth(c, n, view, made.x, made.w, 0.16), far)), 1.0);
}
