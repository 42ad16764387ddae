VARYING vec3 place;

void MAIN()
{
    vec3 c = texture(grass, place.xz / grassArea + 0.5).rgb;
    vec3 key = sunLight * sunDirection.y, all = skyLight + key + fillLight * fillDirection.y;
    FRAGCOLOR = vec4(c * sqrt(max((all - key * mix(0.94, 0.75, floodlit)) / all, vec3(0.0))), 1.0);
}
