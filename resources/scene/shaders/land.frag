// What lies on the ground: shadows and pools of light, and a little unevenness
VARYING vec3 shown;
VARYING vec2 at;
VARYING float far;
void MAIN()
{
    vec3 lit = shown * texture(shade, at).rgb * (1.76 + 0.48 * texture(noise, at * 21.0).g);
    FRAGCOLOR = vec4(mix(lit, air, far), 1.0);
}
