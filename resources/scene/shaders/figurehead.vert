// Heads and beards: the same numbers give the same face, and what it does right now moves mouth and cheeks
VARYING vec3 rest;
VARYING vec3 restNormal;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made; // sky, hair depth, trim, share of the sun
VARYING vec4 skinColour;
VARYING vec4 hairColour;
VARYING vec4 face1;
VARYING vec4 face2;
VARYING vec4 now;
VARYING vec4 gaze;

#include "figure.glsl"

float bump(float a, float b, float wide, float high) { return exp(-(a * a) / (wide * wide) - (b * b) / (high * high)); }

vec3 shaped(vec3 r, vec4 a, vec4 b, vec4 c)
{
    float side = abs(r.x), front = smoothstep(-0.05, 0.0, r.z);
    float jaw = smoothstep(1.70, 1.61, r.y) * smoothstep(1.56, 1.60, r.y) * front;
    vec3 o = r;
    o.x *= 1.0 + a.x * 0.10 * jaw + b.w * 0.030;
    float nose = bump(r.x, r.y - 1.672, 0.0173, 0.0212) * smoothstep(0.070, 0.085, r.z);
    o.x += r.x * a.y * 0.34 * nose;
    o.z += a.z * 0.0060 * nose + a.z * 0.0035 * bump(r.x, r.y - 1.693, 0.010, 0.0141) * smoothstep(0.070, 0.080, r.z);
    o.y -= a.z * 0.0022 * nose + a.w * 0.0060 * smoothstep(1.640, 1.600, r.y) * smoothstep(0.0, 0.05, r.z);
    float lips = bump(r.x, r.y - 1.636, 0.0212, 0.0110) * smoothstep(0.070, 0.082, r.z);
    o.z += b.x * 0.0030 * lips;
    o.y += (r.y - 1.6363) * b.x * 0.28 * lips;
    o.x += sign(r.x) * b.y * 0.0035 * bump(side - 0.047, r.y - 1.677, 0.020, 0.020) * smoothstep(0.0, 0.04, r.z);
    o.z += c.x * 0.0030 * bump(r.x, r.y - 1.722, 0.045, 0.012) * front; // brow
    o.z += c.y * 0.0050 * bump(r.x, r.y - 1.604, 0.022, 0.012) * front; // chin
    return o;
}

// An open mouth drops the jaw; a smile draws the corners out and up
vec3 moved(vec3 o, vec3 r, vec4 now)
{
    float side = abs(r.x), seam = 1.6358 + 7.5 * r.x * r.x;
    float below = smoothstep(seam + 0.0022, seam - 0.0016, r.y);
    float jaw = below * smoothstep(0.075, 0.020, side) * smoothstep(-0.015, 0.050, r.z) * smoothstep(1.565, 1.590, r.y);
    o.y -= now.x * 0.0185 * jaw;
    o.z -= now.x * 0.0050 * jaw;
    float lipUp = (1.0 - below) * bump(r.x, r.y - seam - 0.004, 0.020, 0.008) * smoothstep(0.065, 0.080, r.z);
    o.y += (now.x * 0.0035 + now.y * 0.0010) * lipUp;
    float corner = bump(side - 0.026, r.y - 1.641, 0.011, 0.012) * smoothstep(0.045, 0.065, r.z);
    o.x += sign(r.x) * now.y * 0.0050 * corner;
    o.y += now.y * 0.0050 * corner;
    float cheek = bump(side - 0.040, r.y - 1.668, 0.016, 0.014) * smoothstep(0.020, 0.050, r.z);
    o.z += now.y * 0.0040 * cheek;
    o.y += now.y * 0.0025 * cheek;
    return o;
}

void MAIN()
{
    int row = int(INSTANCE_DATA.x + 0.5);
    vec4 x, y, z;
    bonesOf(row, TANGENT, BINORMAL, x, y, z);
    face1 = of(SHAPE + 1, row);
    face2 = of(SHAPE + 2, row);
    now = of(NOW, row);
    vec3 own = VERTEX;
    if (VERTEX.y > 1.56) own = moved(shaped(VERTEX, of(SHAPE, row), face1, face2), VERTEX, now);
    vec4 p = vec4(own, 1.0);
    place = vec3(dot(x, p), dot(y, p), dot(z, p));
    normal = vec3(dot(x.xyz, NORMAL), dot(y.xyz, NORMAL), dot(z.xyz, NORMAL));
    rest = VERTEX;
    restNormal = NORMAL;
    gaze = of(GAZE, row);
    made = vec4(COLOR.g, COLOR.b, COLOR.a, gaze.z);
    skinColour = of(SKIN, row);
    hairColour = of(HAIR, row);
    POSITION = VIEWPROJECTION_MATRIX * vec4(place, 1.0);
}
