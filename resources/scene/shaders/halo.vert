VARYING vec2 at;
VARYING vec3 tint;
void MAIN()
{
    vec3 view = CAMERA_POSITION - VERTEX;
    vec3 across = normalize(vec3(view.z, 0.0, -view.x)), up = normalize(cross(view, across));
    float size = COLOR.r * (2.8 + 0.022 * min(length(view), 190.0));
    if (VERTEX.z > 34.0 && abs(VERTEX.x) < 52.5) size *= cameraRoof; // lamps of the main stand hang from it
    at = UV0;
    tint = mix(vec3(0.62, 0.72, 0.92), vec3(0.95, 0.62, 0.30), COLOR.g);
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX + (across * UV0.x + up * UV0.y) * size + normalize(view) * 0.8, 1.0);
}
