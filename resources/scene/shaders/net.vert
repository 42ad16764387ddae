// The net gives where the ball pushes it: push is the way, ball the place.
VARYING vec2 at;
void MAIN()
{
    vec3 place = VERTEX;
    vec3 gap = place - ball;
    place += push * COLOR.a * exp(-dot(gap, gap) * 0.9);
    at = UV0 / 0.12;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(place, 1.0);
}
