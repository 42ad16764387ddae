VARYING vec2 at;
VARYING vec2 lit;
void MAIN()
{
    vec4 person = texture(people, at, -0.6);
    if (person.a < 0.5) discard;
    FRAGCOLOR = vec4(mix(person.rgb * lit.x, air, lit.y), 1.0);
}
