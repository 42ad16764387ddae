// What a player is like beyond his feet: ambition, loyalty and how he handles pressure, each 1 to 10.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

enum class AttributeDiscreteValue { Low, Medium, High };

struct PlayerHiddenAttributes {
    byte Ambition = 0;
    byte Loyalty = 0;
    byte HandlingPressure = 0;
    byte rawLoyalty = 0; // from the world data; read only when a career starts
    FIELDS(Ambition, Loyalty, HandlingPressure, rawLoyalty)

    AttributeDiscreteValue AmbitionDiscreteValue() const;
    AttributeDiscreteValue LoyaltyDiscreteValue() const;
    AttributeDiscreteValue HandlingPressureDiscreteValue() const;

    void Init(int playerId);      // a player of the world data, when a career starts
    void InitRegen(int playerID); // a new player
    void GenerateAmbition(byte playerPotential);
    void GenerateLoyalty(int playerAge);
    void GenerateHandlingPressure(int playerAge);
    static int GetHandlingPressureIncrement(int playerAge);
    static void ProcessAnnual(); // the whole world gets calmer with age
};
