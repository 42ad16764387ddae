// A face, painted on the resting head: r is a place on it, metres
VARYING vec3 rest;
VARYING vec3 restNormal;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made;
VARYING vec4 skinColour;
VARYING vec4 hairColour;
VARYING vec4 face1;
VARYING vec4 face2;
VARYING vec4 now;
VARYING vec4 gaze;

#include "light.glsl"
#include "figurelight.glsl"

float around(vec2 p, vec2 centre, vec2 radius) { return length((p - centre) / radius); }
float patch1(vec2 p, vec2 centre, vec2 radius) { float d = around(p, centre, radius); return exp(-1.7 * d * d); }

void MAIN()
{
    vec3 r = rest, n = normalize(normal), view = normalize(CAMERA_POSITION - place);
    float side = abs(r.x), px = max(fwidth(r.y), 0.0003), far = distance(CAMERA_POSITION, place);
    vec2 q = vec2(side, r.y);
    vec3 skin = skinOf(skinColour.rgb), hair = hairOf(hairColour.rgb);
    float dark = 1.0 - smoothstep(0.08, 0.34, skin.r), front = step(0.02, r.z), gloss = 0.050;

    // Blood under the skin, hollows, and what the years have left
    float warm = exp(-2.6 * around(q, vec2(0.043, 1.664), vec2(0.026, 0.020))) + 0.9 * exp(-3.0 * around(q, vec2(0.0, 1.671), vec2(0.013, 0.010)));
    float blotch = sin(r.x * 210.0 + 3.0 * sin(r.y * 150.0)) * sin(r.y * 190.0 + 2.0 * sin(r.x * 170.0 + gaze.w));
    vec3 c = skin * (1.0 + 0.045 * blotch);
    c = mix(c, c * vec3(1.18, 0.80, 0.74), min(warm, 1.0) * 0.50 * front);
    float hollow = 0.42 * patch1(q, vec2(0.0300, 1.7075), vec2(0.0200, 0.0085)) + 0.34 * patch1(q, vec2(0.0125, 1.6860), vec2(0.0050, 0.0130))
        + 0.26 * patch1(q, vec2(0.0, 1.6215), vec2(0.0170, 0.0040)) + 0.30 * patch1(q, vec2(0.0155, 1.6665), vec2(0.0038, 0.0075))
        + 0.20 * patch1(q, vec2(0.0500, 1.6540), vec2(0.0100, 0.0190)) + 0.16 * patch1(q, vec2(0.0600, 1.7350), vec2(0.0120, 0.0200))
        + 0.16 * patch1(q, vec2(0.0300, 1.6895), vec2(0.0150, 0.0040)) + now.y * 0.30 * patch1(q, vec2(0.0305, 1.6500), vec2(0.0036, 0.0130));
    c *= mix(vec3(1.0), vec3(0.70, 0.50, 0.46), min(hollow * 1.35, 1.0) * front);

    // Stubble
    float cheekLine = 1.677 - 0.80 * max(0.0, 0.054 - side);
    if (side < 0.034) cheekLine = max(cheekLine, mix(1.6608, 1.655, smoothstep(0.022, 0.034, side)));
    float seam = 1.6358 + 7.5 * side * side;
    float beard = smoothstep(0.0, 0.012, cheekLine - r.y) * smoothstep(0.0, 0.014, r.z) * smoothstep(1.575, 1.592, r.y + 0.25 * (r.z - 0.05));
    beard *= smoothstep(0.95, 1.25, around(q, vec2(0.0, 1.6365), vec2(0.0265, 0.0100)));
    if (side < 0.030) beard *= smoothstep(1.6590, 1.6545, r.y);
    c = mix(c, mix(c, min(hair, vec3(0.10)), 0.62), beard * min(face2.w, 0.9) * (0.82 + 0.18 * sin(r.x * 2100.0) * sin(r.y * 1900.0)));

    // Mouth: lips, and the dark with the teeth between them
    float mouth = step(0.062, r.z), across = side / 0.0245, curve = 1.0 - across * across;
    float top = seam + 0.0052 * curve * (1.0 - 0.22 * exp(-side * side / 0.000012)) * (1.0 + 0.25 * face1.x);
    float bottom = seam - 0.0066 * (1.0 - across * across * 1.15) * (1.0 + 0.25 * face1.x);
    float lips = smoothstep(-px, px + 0.0008, top - r.y) * smoothstep(-px, px + 0.0012, r.y - bottom) * step(side, 0.0245) * mouth;
    vec3 lip = skin * mix(vec3(0.80, 0.42, 0.42), vec3(0.88, 0.56, 0.56), dark) * (r.y > seam ? 0.86 : 1.05);
    c = mix(c, lip, lips * 0.85);
    gloss += 0.05 * lips;
    float line = (1.0 - smoothstep(0.0005, 0.0013 + px, abs(r.y - seam))) * smoothstep(0.0275, 0.0235, side) * mouth;
    c *= 1.0 - 0.62 * line;
    float gap = now.x * 0.0021 * max(curve, 0.0), inside = smoothstep(gap, gap * 0.55, abs(r.y - seam + 0.0001)) * step(0.10, now.x) * step(side, 0.0235) * mouth;
    float teeth = smoothstep(gap * 0.05, gap * 0.30, r.y - seam) * step(side, 0.0190);
    vec3 cave = mix(vec3(0.030, 0.006, 0.006), vec3(0.50, 0.47, 0.42), teeth * smoothstep(0.2, 0.5, now.x + now.y * 0.4));
    c = mix(c, cave, inside);
    c *= 1.0 - 0.55 * (1.0 - smoothstep(0.6, 1.2, around(q, vec2(0.0062, 1.6628), vec2(0.0036, 0.0017)))) * step(0.080, r.z); // nostrils

    // Eyes: the lids close from above
    float size = 1.05 + 0.07 * face1.y, ex = 0.0322, ey = 1.7008, e = (side - ex) / (0.0156 * size), e2 = min(e * e, 1.0), within = step(abs(e), 1.0) * front;
    float open = 1.0 - max(now.z, now.y * 0.28);
    float low = ey + 0.0007 * e - 0.0040 * size * pow(1.0 - e2, 0.75) + now.y * 0.0009;
    float high = mix(low, ey + 0.0007 * e + 0.0064 * size * pow(1.0 - e2, 0.62) * (1.0 - 0.10 * e), open);
    float sharp = clamp(0.0020 / px, 0.35, 1.0);
    float eye = sharp * smoothstep(-px * 0.5, px * 0.5 + 0.0003, high - r.y) * smoothstep(-px * 0.5, px * 0.5 + 0.0003, r.y - low) * within;
    vec3 white = vec3(0.50, 0.46, 0.43) * mix(0.60, 1.0, 1.0 - dark) * (0.50 + 0.50 * smoothstep(0.0, 0.0040, high - r.y)) * (1.0 - 0.35 * e2);
    vec2 centre = vec2(ex - 0.0002 + sign(r.x) * gaze.x * 0.0036, ey + 0.0010 + gaze.y * 0.0020);
    float ring = length(q - centre), kind = fract(gaze.w * 0.37);
    vec3 iris = dark > 0.6 || kind < 0.45 ? vec3(0.050, 0.022, 0.010) : kind < 0.65 ? vec3(0.12, 0.070, 0.024) : kind < 0.85 ? vec3(0.09, 0.17, 0.27) : vec3(0.10, 0.15, 0.08);
    iris *= 0.65 + 1.1 * smoothstep(0.0, -0.004, r.y - centre.y);
    vec3 ball = mix(iris, white, smoothstep(0.0056, 0.0056 + px + 0.0006, ring));
    ball = mix(ball, iris * 0.25, (1.0 - smoothstep(0.0004, 0.0010, abs(ring - 0.0055))) * 0.7);
    ball = mix(vec3(0.005), ball, smoothstep(0.0022, 0.0022 + px + 0.0004, ring));
    float glint = (1.0 - smoothstep(0.0007, 0.0013 + px * 0.5, length(vec2(r.x - sign(r.x) * centre.x, r.y) - vec2(0.0017, centre.y + 0.0019))));
    ball = mix(ball, vec3(1.2), glint * clamp(0.0007 / px, 0.0, 1.0));
    c = mix(c, skin * vec3(0.78, 0.62, 0.57), (1.0 - smoothstep(0.0004, 0.0016 + px, abs(r.y - high - 0.0034 * open + 0.0010 * e2))) * 0.50 * step(abs(e), 0.95) * front);
    c = mix(c, ball, eye);
    float lash = (1.0 - smoothstep(0.0007, 0.0017 + px, abs(r.y - high))) * step(abs(e), 1.06) * front;
    c = mix(c, min(hair, vec3(0.05)) * 0.5 + 0.004, lash * 0.80);
    c = mix(c, skin * 0.50, (1.0 - smoothstep(0.0003, 0.0012 + px, abs(r.y - low))) * within * 0.45);
    gloss *= 1.0 - 0.8 * eye;

    // Brows: drawn together and down when he frowns
    float b = (side - 0.0125 + now.w * 0.0020) / 0.0375, arc = clamp(b, 0.0, 1.0);
    float brow = 1.7174 + 0.0008 * face1.z + 0.0064 * sin(arc * 2.35) - now.w * 0.0052 * (1.0 - arc) + now.x * 0.0022;
    float thick = mix(0.0037, 0.0013, arc) * (1.0 + 0.30 * face1.z);
    float hairs = (1.0 - smoothstep(thick * 0.45, thick * 1.20 + px, abs(r.y - brow))) * smoothstep(-0.06, 0.10, b) * smoothstep(1.04, 0.90, b) * front;
    c = mix(c, min(hair * 0.75, vec3(0.11, 0.075, 0.045)), hairs * (0.74 + 0.20 * sin(r.x * 3800.0 + r.y * 2400.0)));
    c *= 1.0 - 0.20 * now.w * exp(-pow((side - 0.0045) / 0.0016, 2.0)) * smoothstep(0.012, 0.003, abs(r.y - 1.716)) * front;

    // Short hair on the scalp
    float grain = 0.05 * sin(r.x * 2300.0 + 4.0 * sin(r.x * 310.0)) * clamp(1.5 - far * 0.3, 0.0, 1.0);
    float scalp = smoothstep(0.36, 0.72, made.y + grain);
    if (r.z > -0.034 && r.z < 0.012 && side > 0.0735 && r.y < 1.724) scalp = 0.0;
    c = mix(c, mix(hair, skin.ggg, 0.20), scalp * hairColour.w); // no blood shines through
    if (side > 0.072 && r.y < 1.72 && r.y > 1.66) c *= vec3(1.06, 0.86, 0.80); // ears

    float sky = mix(made.x, 1.0, 0.35 * smoothstep(1.50, 1.60, r.y));
    vec3 o = litSkin(c, n, view, sky, made.w, gloss * (1.0 - scalp * hairColour.w));
    o += c * vec3(0.16, 0.15, 0.14) * max(dot(n, view), 0.0) * sky * length(sunLight + fillLight) * 0.5; // faces are never quite dark
    FRAGCOLOR = vec4(tone(haze(o, far)), 1.0);
}
