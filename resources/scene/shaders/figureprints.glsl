// What is printed on a shirt. `prints` holds the digits, the names and the badges; shell/scene/Prints.cpp draws them there.
// Software runs every branch for every point. So a point first finds the one print that it may show, and looks it up once.
const vec2 SHEET = vec2(2048.0, 1024.0);

// A print: its place on the sheet in x and y, the sheet's points a metre in z; 0 where nothing is printed.
// q: 0 to 1 over its field, from the top left. `beside` is what shows around the field.
vec3 printAt(vec2 q, vec2 corner, vec2 size, float fine, vec3 beside)
{
    return abs(q.x - 0.5) < 0.5 && abs(q.y - 0.5) < 0.5 ? vec3(corner + q * size, fine) : beside;
}

vec3 numberAt(vec3 r, float number)
{
    vec2 q = vec2(0.5 - r.x / 0.25, (1.345 - r.y) / 0.235); // over the field for two digits
    float tens = floor((number + 0.5) / 10.0), ones = number - tens * 10.0;
    bool alone = tens < 0.5, isFirst = !alone && q.x < 0.5;
    q.x = q.x * 2.0 - (alone ? 0.5 : isFirst ? 0.0 : 1.0);
    return number < 0.5 ? vec3(0.0) : printAt(q, vec2((isFirst ? tens : ones) * 128.0, 0.0), vec2(128.0, 176.0), 1024.0, vec3(0.0));
}

vec3 backPrint(vec3 r, float number, float person)
{
    vec2 cell = vec2(mod(person, 8.0) * 256.0, 192.0 + floor(person / 8.0 + 0.01) * 40.0);
    return printAt(vec2(0.5 - r.x / 0.29, (1.402 - r.y) / 0.046), cell, vec2(256.0, 40.0), 880.0, numberAt(r, number));
}

// The badge over his heart, the maker on the other side, the sponsor across. club: 0 home, 1 away, 2 none
vec3 frontPrint(vec3 r, float club)
{
    vec3 print = printAt(vec2((r.x - 0.047) / 0.062, (1.383 - r.y) / 0.062), vec2(club * 256.0, 512.0), vec2(256.0), 4100.0, vec3(0.0));
    print = printAt(vec2((r.x + 0.125) / 0.25, (1.266 - r.y) / 0.0625), vec2(512.0, 512.0 + club * 128.0), vec2(512.0, 128.0), 2048.0, print);
    print = printAt(vec2((r.x + 0.098) / 0.040, (1.362 - r.y) / 0.020), vec2(1024.0, 512.0), vec2(256.0, 128.0), 6400.0, print);
    return club > 1.5 ? vec3(0.0) : print;
}

vec4 lookUp(vec3 print, vec3 r)
{
    vec3 right = dFdx(r), down = dFdy(r); // metres a point of the picture
    float level = 0.5 * log2(max(dot(right, right), dot(down, down)) * print.z * print.z + 0.0001);
    return textureLod(prints, print.xy / SHEET, level) * min(print.z, 1.0);
}

vec3 printed(vec3 c, vec3 print, vec3 r, vec3 plain, vec3 ink)
{
    vec4 seen = lookUp(print, r);
    bool isFront = print.y > 511.9, isBadge = isFront && print.x < 512.0, isSponsor = isFront && !isBadge && print.x < 1024.0;
    if (isSponsor) c = mix(c, plain, seen.r); // surrounds the letters on any pattern
    return mix(c, isBadge ? linearOf(seen.rgb / max(seen.a, 0.01)) : ink, seen.a);
}

// Numbers stand on a plain panel.
bool panelAt(vec3 r) { return r.z < 0.0 && abs(r.x) < 0.137 && r.y > 1.09 && r.y < 1.415; }

vec3 pattern(vec3 r, vec3 main1, vec3 other, float style, bool sleeve, float arm)
{
    float side = abs(r.x);
    if (style == 2.0) return mix(main1, other, smoothstep(0.044, 0.050, arm) * step(0.19, side));
    if (sleeve || style < 0.5 || panelAt(r)) return main1;
    if (style == 3.0) return r.x > 0.0 ? other : main1;
    bool striped = style == 1.0; // or hooped
    float wave = abs(fract(striped ? r.x * 8.69 : r.y * 5.252 - 0.25) * 4.0 - 2.0) - 1.0;
    float share = smoothstep(-0.08, 0.08, wave) * (striped ? step(side, 0.172) : 1.0); // none on the shoulders
    return striped || style == 4.0 ? mix(main1, other, share) : main1;
}
