VARYING vec2 at;
VARYING vec3 tint;
void MAIN()
{
    float glow = max(0.0, 1.0 - length(at));
    float star = glow * glow * (0.30 + 0.70 * glow * glow);
    FRAGCOLOR = vec4(tint * star, 0.0);
}
