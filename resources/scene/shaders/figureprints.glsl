// What is printed on a shirt. `prints` holds the digits, the names and the badges; shell/scene/Prints.cpp draws them there.
const vec2 SHEET = vec2(2048.0, 1024.0);

float digit(float d, vec2 q)
{
    vec2 at = vec2(d * 128.0 + clamp(q.x, 0.02, 0.98) * 128.0, q.y * 176.0);
    return texture(prints, at / SHEET).a;
}

// q: 0 to 1 over the field for two digits, from the top left
float numberAt(float n, vec2 q)
{
    if (q.x < 0.0 || q.x > 1.0 || q.y < 0.0 || q.y > 1.0 || n < 0.5) return 0.0;
    float tens = floor((n + 0.5) / 10.0), ones = n - tens * 10.0;
    if (tens < 0.5) return abs(q.x - 0.5) > 0.25 ? 0.0 : digit(ones, vec2((q.x - 0.25) * 2.0, q.y));
    return q.x < 0.5 ? digit(tens, vec2(q.x * 2.0, q.y)) : digit(ones, vec2(q.x * 2.0 - 1.0, q.y));
}

float backPrint(vec3 r, float number, float person)
{
    float mask = numberAt(number, vec2(0.5 - r.x / 0.25, (1.345 - r.y) / 0.235));
    vec2 q = vec2(0.5 - r.x / 0.29, (1.402 - r.y) / 0.046);
    if (q.x > 0.0 && q.x < 1.0 && q.y > 0.0 && q.y < 1.0) {
        vec2 cell = vec2(mod(person, 8.0) * 256.0, 192.0 + floor(person / 8.0 + 0.01) * 40.0);
        mask = max(mask, texture(prints, (cell + q * vec2(256.0, 40.0)) / SHEET).a);
    }
    return mask;
}

vec4 printAt(vec2 q, vec2 corner, vec2 size)
{
    if (abs(q.x - 0.5) > 0.5 || abs(q.y - 0.5) > 0.5) return vec4(0.0);
    return texture(prints, (corner + q * size) / SHEET);
}

// The badge over his heart, the maker on the other side, the sponsor across. club: 0 home, 1 away, 2 none
vec3 frontPrint(vec3 c, vec3 r, vec3 plain, vec3 ink, float club)
{
    if (club > 1.5) return c;
    vec4 badge = printAt(vec2((r.x - 0.047) / 0.062, (1.383 - r.y) / 0.062), vec2(club * 256.0, 512.0), vec2(256.0));
    c = mix(c, linearOf(badge.rgb / max(badge.a, 0.01)), badge.a);
    vec2 across = vec2((r.x + 0.125) / 0.25, (1.266 - r.y) / 0.0625);
    if (abs(across.x - 0.5) < 0.5 && abs(across.y - 0.5) < 0.5) { // the shirt's colour surrounds the letters on any pattern
        vec2 place = (vec2(512.0, 512.0 + club * 128.0) + across * vec2(512.0, 128.0)) / SHEET;
        c = mix(c, plain, clamp(texture(prints, place, 3.5).a * 3.0, 0.0, 1.0));
    }
    vec4 sponsor = printAt(vec2((r.x + 0.125) / 0.25, (1.266 - r.y) / 0.0625), vec2(512.0, 512.0 + club * 128.0), vec2(512.0, 128.0));
    vec4 maker = printAt(vec2((r.x + 0.098) / 0.040, (1.362 - r.y) / 0.020), vec2(1024.0, 512.0), vec2(256.0, 128.0));
    return mix(c, ink, max(sponsor.a, maker.a));
}

// Numbers stand on a plain panel.
bool panelAt(vec3 r) { return r.z < 0.0 && abs(r.x) < 0.137 && r.y > 1.09 && r.y < 1.415; }

vec3 pattern(vec3 r, vec3 main1, vec3 other, float style, bool sleeve, float arm)
{
    float side = abs(r.x);
    if (style == 2.0) return mix(main1, other, smoothstep(0.044, 0.050, arm) * step(0.19, side));
    if (sleeve || style < 0.5 || panelAt(r)) return main1;
    if (style == 1.0) return mix(main1, other, smoothstep(-0.12, 0.12, sin(r.x * 54.6 + 1.57)) * step(side, 0.172)); // none on the shoulders
    if (style == 3.0) return r.x > 0.0 ? other : main1;
    if (style == 4.0) return mix(main1, other, smoothstep(-0.12, 0.12, sin(r.y * 33.0)));
    return main1;
}
