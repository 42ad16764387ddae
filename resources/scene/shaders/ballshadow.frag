VARYING vec2 at;

void MAIN()
{
    float near = max(0.0, 1.0 - length(at));
    FRAGCOLOR = vec4(0.0, 0.0, 0.0, dark * min(1.0, near * 2.2));
}
