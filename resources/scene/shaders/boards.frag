VARYING vec2 at;
VARYING vec2 lit;
void MAIN()
{
    vec3 said = mix(texture(words, at).rgb, texture(otherWords, at).rgb, turned);
    FRAGCOLOR = vec4(mix(said * lit.x, air, lit.y), 1.0);
}
