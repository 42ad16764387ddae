VARYING vec3 place;
VARYING vec3 normal;
VARYING vec3 colour;

#include "light.glsl"

void MAIN()
{
    vec3 n = normalize(normal), view = normalize(CAMERA_POSITION - place);
    if (dot(n, view) < 0.0) n = -n;
    vec3 c = linearOf(colour) * linearOf(tint);
    vec3 mirrored = reflect(-view, n), sky = mix(groundLight, skyLight * 1.6, smoothstep(-0.1, 0.5, mirrored.y));
    float shine = pow(max(dot(n, normalize(view + sunDirection)), 0.0), 40.0) + 0.6 * pow(max(dot(n, normalize(view + fillDirection)), 0.0), 40.0);
    vec3 cloth = c * (keyLight(n) + skyLightOn(n)), metal = c * (sky * 1.5 + 0.35 * keyLight(n)) + c * sunLight * shine * 2.0;
    FRAGCOLOR = vec4(tone(haze(mix(cloth, metal, metallic), distance(CAMERA_POSITION, place))), 1.0);
}
