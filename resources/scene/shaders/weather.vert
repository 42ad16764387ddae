// Each drop falls through a box of 30 m before the camera and begins anew.
VARYING vec3 look;
void MAIN()
{
    vec3 ahead = -14.0 * vec3(VIEW_MATRIX[0].z, VIEW_MATRIX[1].z, VIEW_MATRIX[2].z);
    float speed = mix(15.0, 1.7, snow) * (0.85 + 0.3 * COLOR.r);
    vec3 place = VERTEX - CAMERA_POSITION - ahead;
    place.y -= time * speed;
    place.x += time * mix(1.5, 0.7, snow) + snow * sin(time * 1.3 + COLOR.r * 40.0) * 0.6;
    place = mod(place, 30.0) - 15.0;
    float inside = smoothstep(15.0, 10.0, length(place));
    place += ahead;
    vec2 across = normalize(vec2(place.z, -place.x) + 0.001);
    float far = length(place), wide = snow * 0.035 + far * mix(0.0005, 0.0007, snow), high = mix(0.16, 0.035 + far * 0.0007, snow);
    place.xz += across * (UV0.x * wide * lens);
    place.y += UV0.y * high * sqrt(lens);
    look = vec3(UV0, inside * smoothstep(mix(3.0, 0.8, snow), mix(6.0, 3.0, snow), far) * step(COLOR.g, share) * mix(0.42, 0.85, snow));
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(place, 1.0);
}
