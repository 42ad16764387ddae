VARYING vec2 at;
VARYING vec3 colour;
VARYING float seen;
VARYING float disc;

void MAIN()
{
    float r = length(at) / 50.0, soft = fwidth(r) + 0.01;
    float line = smoothstep(0.82 - soft, 0.82 + soft, r) * smoothstep(0.95 + soft, 0.95 - soft, r);
    float alpha = max(line * 0.86, 0.06 * smoothstep(0.95, 0.4, r));
    alpha *= seen;
    if (disc > 0.5) { // with a light rim
        alpha = smoothstep(0.95 + soft, 0.95 - soft, r);
        FRAGCOLOR = vec4(mix(colour, vec3(0.95), smoothstep(0.80 - soft, 0.80 + soft, r)) * alpha, alpha);
        return;
    }
    FRAGCOLOR = vec4(mix(colour, vec3(1.0), 0.35) * alpha, alpha);
}
