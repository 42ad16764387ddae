// `shreds` is the noise: a uniform of that name would be renamed on its way to the graphics card, and lost.
VARYING vec3 way;

// The noise has edges: beyond them it goes back the way it came.
vec2 folded(vec2 at)
{
    return abs(mod(at + 0.5, 2.0) - 1.0);
}

void MAIN()
{
    vec3 to = normalize(way);
    float high = max(to.y, 0.0);
    vec3 colour = mix(horizon, zenith, sqrt(high) * (0.9 + 0.1 * high));
    vec2 over = to.xz / (high + 0.12) * 0.055;
    float cloud = texture(shreds, folded(over)).r * 0.7 + texture(shreds, folded(over * 3.1)).g * 0.3;
    cloud = smoothstep(0.50, 0.78, cloud) * smoothstep(0.02, 0.16, high);
    colour = mix(colour, clouds.rgb, cloud * clouds.a);
    float sun = max(dot(to, sunDirection), 0.0), glow = sun * sun * sun; // products, as a power is dear to a processor
    glow *= glow, glow *= glow, glow *= glow;
    float disc = glow * glow;
    disc *= disc, disc *= disc, disc *= disc, disc *= disc;
    colour += clouds.rgb * (disc * 1.5 + glow * 0.16) * sunny;
    FRAGCOLOR = vec4(colour, 1.0);
}
