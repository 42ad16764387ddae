// Grass without one of the lights. Opaque, so that shadows that meet are no darker than one.
VARYING vec3 place;
VARYING float height;
VARYING float second;

void MAIN()
{
    vec3 c = texture(grass, place.xz / grassArea + 0.5).rgb;
    vec3 key = sunLight * sunDirection.y, fill = fillLight * fillDirection.y, all = skyLight + key + fill;
    vec3 gone = second > 0.5 ? fill * 0.75 : key * mix(0.94, 0.75, floodlit);
    FRAGCOLOR = vec4(c * sqrt(max((all - gone) / all, vec3(0.0))), 1.0);
}
