// A target of two rings and a spot
VARYING vec2 at;

void MAIN()
{
    float r = length(at), soft = fwidth(r) + 0.01;
    float outer = smoothstep(0.80 - soft, 0.80 + soft, r) * smoothstep(0.96 + soft, 0.96 - soft, r);
    float inner = smoothstep(0.42 - soft, 0.42 + soft, r) * smoothstep(0.54 + soft, 0.54 - soft, r);
    float spot = smoothstep(0.16 + soft, 0.16 - soft, r);
    float alpha = max(max(outer, spot), inner * 0.8);
    alpha = max(alpha, 0.18 * smoothstep(0.96 + soft, 0.96 - soft, r));
    FRAGCOLOR = vec4(vec3(1.0, 0.83, 0.25) * alpha, alpha);
}
