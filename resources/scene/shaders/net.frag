VARYING vec2 at;
void MAIN()
{
    vec2 fine = fwidth(at);
    vec2 thread = 1.0 - smoothstep(vec2(0.0), fine * 1.2 + 0.07, 0.5 - abs(fract(at) - 0.5));
    float share = mix(max(thread.x, thread.y), 0.26, clamp(max(fine.x, fine.y) * 1.1, 0.0, 1.0)) * 0.72;
    FRAGCOLOR = vec4(vec3(0.88) * share, share);
}
