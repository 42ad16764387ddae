VARYING vec2 at;
VARYING vec3 colour;

void MAIN()
{
    float r = length(at) / 50.0, soft = fwidth(r) + 0.01;
    float line = smoothstep(0.72 - soft, 0.72 + soft, r) * smoothstep(0.96 + soft, 0.96 - soft, r);
    float alpha = max(line * 0.85, 0.12 * smoothstep(0.96, 0.5, r));
    FRAGCOLOR = vec4(colour * alpha, alpha);
}
