// Telephones in the dark: most are held up for a while, some flash; more do when there is a goal to remember.
VARYING vec2 at;
VARYING vec3 tint;

void MAIN()
{
    vec3 view = CAMERA_POSITION - VERTEX;
    vec3 across = normalize(vec3(view.z, 0.0, -view.x)), up = normalize(cross(view, across));
    bool flashes = COLOR.g > 0.72 - 0.5 * joy;
    float beat = fract(COLOR.b + crowdTime / (11.0 + 13.0 * COLOR.a));
    float on = flashes ? step(beat, 0.010) * 2.2 : smoothstep(0.0, 0.02, beat) * smoothstep(0.46, 0.44, beat);
    float size = COLOR.r * on * (0.10 + 0.0022 * min(length(view), 150.0));
    at = UV0;
    tint = mix(vec3(0.80, 0.90, 1.0), vec3(1.0, 0.94, 0.82), COLOR.a) * 1.5;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX + (across * UV0.x + up * UV0.y) * size + normalize(view) * 0.5, 1.0);
}
