// A supporter's flag: NORMAL is (metres from the pole, metres up the pole, phase). The higher the mood, the wilder he waves.
VARYING vec3 shown;

void MAIN()
{
    float phase = NORMAL.z * 40.0, stir = mood.x > 2.5 ? 1.0 : mood.x > 1.5 ? 0.6 : mood.x > 0.5 ? 0.25 : 0.0;
    float lean = sin(crowdTime * (1.3 + 1.5 * floor(mood.x * 0.5)) + phase) * (0.16 + 0.50 * stir);
    vec2 up = vec2(sin(lean), cos(lean)), out2 = vec2(up.y, -up.x);
    float along = NORMAL.x * (0.72 + 0.28 * stir), ripple = NORMAL.x * 4.2 - crowdTime * (3.5 + 4.0 * floor(mood.x * 0.5)) + phase;
    vec2 place = up * (NORMAL.y + 0.07 * along * sin(ripple)) + out2 * along;
    place.y -= along * along * 0.26 * (1.0 - stir);
    vec3 view = CAMERA_POSITION - VERTEX;
    vec2 across = normalize(vec2(view.z, -view.x));
    vec3 at = VERTEX + vec3(across.x * place.x, place.y, across.y * place.x) + normalize(view) * 0.5;
    shown = COLOR.rgb * (0.90 + 0.16 * cos(ripple) * min(1.0, along));
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(at, 1.0);
}
