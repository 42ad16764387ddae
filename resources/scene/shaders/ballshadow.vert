// Where the ball throws its shadow; it hangs in the middle of this model. Farther away it is softer.
VARYING vec3 at; // and how dark

void MAIN()
{
    vec3 ball = MODEL_MATRIX[3].xyz;
    at = vec3(VERTEX.xy / 50.0, dark / (1.0 + fades * ball.y));
    vec2 corner = at.xy * (0.15 + 0.03 * min(ball.y, 8.0)), thrown = ball.xz - lamp.xz / lamp.y * ball.y;
    POSITION = VIEWPROJECTION_MATRIX * vec4(thrown.x + corner.x, 0.019, thrown.y + corner.y, 1.0);
}
