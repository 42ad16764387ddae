VARYING vec2 at;
VARYING float dark;

void MAIN()
{
    float near = max(0.0, 1.0 - dot(at, at));
    FRAGCOLOR = vec4(0.0, 0.0, 0.0, dark * near * near);
}
