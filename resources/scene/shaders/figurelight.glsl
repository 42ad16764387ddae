// A power is dear to a processor, products are cheap.
float fourth(float x) { x *= x; return x * x; }
float sixteenth(float x) { return fourth(fourth(x)); }

// How cloth, skin and hair answer the light. `sky` is the share of the sky that reaches the place, `inSun` that of the sun.
vec3 litCloth(vec3 colour, vec3 normal, vec3 view, float sky, float inSun, float gloss)
{
    vec3 light = keyLight(normal) * inSun * mix(1.0, sky, 0.5) + skyLightOn(normal) * sky;
    vec3 half1 = normalize(view + sunDirection);
    float shine = gloss * sixteenth(max(dot(normal, half1), 0.0)) * inSun;
    float rim = fourth(1.0 - max(dot(normal, view), 0.0)) * sky;
    return colour * light + sunLight * shine * sky + rimLight * rim * (colour + 0.05);
}

// Skin as it reflects light, from the colour by which it is known: fair skin far less than its picture, dark skin more
vec3 skinOf(vec3 colour)
{
    vec3 c = linearOf(colour);
    c *= mix(vec3(1.55, 1.60, 2.2), vec3(0.64, 0.60, 0.72), smoothstep(0.04, 0.75, c.r));
    return mix(c, vec3(dot(c, vec3(0.42, 0.48, 0.10))) * vec3(1.12, 0.94, 0.90), 0.24); // never as golden as it is called
}

// Hair is never as colourful as it is called, and what is called orange is a light brown
vec3 hairOf(vec3 colour)
{
    vec3 c = linearOf(colour);
    c *= 1.0 - smoothstep(0.25, 0.32, c.r - c.g) * vec3(0.62, 0.42, 0.60);
    return mix(c, vec3(dot(c, vec3(0.3, 0.6, 0.1))), 0.36) * vec3(0.80, 0.65, 0.66) + 0.004;
}

// Light goes a little way round under the skin, and comes back red
vec3 litSkin(vec3 colour, vec3 normal, vec3 view, float sky, float inSun, float gloss)
{
    vec3 soft = normalize(normal + vec3(0.0, 0.18, 0.0) + view * 0.22);
    vec3 sharp = keyLight(normal), round = keyLight(soft);
    vec3 key = mix(sharp, round, vec3(0.62, 0.36, 0.28)) * inSun * mix(1.0, sky, 0.6);
    vec3 light = key + skyLightOn(normal) * sky * vec3(1.02, 0.98, 0.94);
    vec3 half1 = normalize(view + sunDirection), half2 = normalize(view + fillDirection);
    float shine = sixteenth(max(dot(normal, half1), 0.0)) * inSun;
    float shine2 = sixteenth(max(dot(normal, half2), 0.0));
    float rim = fourth(1.0 - max(dot(normal, view), 0.0)) * 0.6 * sky;
    return colour * light * 0.92 + (sunLight * shine + fillLight * shine2) * gloss * sky + rimLight * rim * (colour + 0.03);
}
