// Grass without one of the lights. Opaque, so that shadows that meet are no darker than one.
VARYING vec3 place;
VARYING float shade;
VARYING float second;

#include "blades.glsl"

void MAIN()
{
    vec3 c = texture(grass, place.xz / grassArea + 0.5).rgb * grown(place);
    vec3 key = sunLight * sunDirection.y, fill = fillLight * fillDirection.y, all = skyLight + key + fill;
    vec3 gone = second > 0.5 ? fill * 0.75 : key * mix(0.94, 0.75, floodlit);
    vec3 left = mix(sqrt(max((all - gone) / all, vec3(0.0))), vec3(0.74), smoothstep(0.3, 0.7, shade));
    FRAGCOLOR = vec4(c * left, 1.0);
}
