// The light of a scene: a key (sun, or the stronger floodlights), a fill from the other side, sky and ground.
// Colours of light are linear. matchview/Light.cpp has the same curve for what is lit before it is drawn.
vec3 linearOf(vec3 colour) { return colour * colour; }

vec3 keyLight(vec3 normal)
{
    return sunLight * max(dot(normal, sunDirection), 0.0) + fillLight * max(dot(normal, fillDirection), 0.0);
}

vec3 skyLightOn(vec3 normal) { return mix(groundLight, skyLight, normal.y * 0.5 + 0.5); }

vec3 haze(vec3 colour, float distance) { return mix(colour, hazeLight.rgb, 1.0 - exp(-distance * hazeLight.a)); }

// Filmic: deep shadows, soft highlights; gives what the screen shows.
vec3 tone(vec3 light)
{
    light = max(mix(vec3(dot(light, vec3(0.25, 0.65, 0.10))), light, 1.05), 0.0) * 0.8;
    light = (light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14);
    return sqrt(clamp(light, 0.0, 1.0));
}
