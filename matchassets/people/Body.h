// What is under the clothes, and the clothes: built for the modelled stance of the skeleton.
#pragma once

#include "Field.h"

namespace matchview {

float arm(Vec3 p); // from below the sleeve to the fingertips
float leg(Vec3 p); // the knee, between shorts and sock
float sock(Vec3 p);
float boot(Vec3 p);

// A garment is the inside of a body's surface and of its openings; vertices at a hem lie on both.
float shirtBody(Vec3 p);
float shirtOpenings(Vec3 p);
float collar(Vec3 p);
float shortsBody(Vec3 p);
float shortsOpenings(Vec3 p);
float longSleeve(Vec3 p);
float trousers(Vec3 p); // of a tracksuit, to the ankle

float alongArm(Vec3 p); // metres from the shoulder's joint

} // namespace matchview
