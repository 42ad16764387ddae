VARYING vec3 at;

void MAIN()
{
    float near = max(0.0, 1.0 - length(at.xy));
    FRAGCOLOR = vec4(0.0, 0.0, 0.0, at.z * min(1.0, near * 2.2));
}
