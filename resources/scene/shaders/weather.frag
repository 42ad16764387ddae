VARYING vec3 look;
void MAIN()
{
    float alpha = look.z * max(0.0, 1.0 - dot(look.xy, look.xy));
    FRAGCOLOR = vec4(vec3(0.86, 0.90, 0.95) * alpha, alpha);
}
