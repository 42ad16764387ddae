// Shirt sponsors: eight brands, each with its own length of deal and way to pay.
#pragma once

#include "platform/Fields.h"

#include <string>

struct Sponsor {
    enum class PaymentType { WEEKLY, MONTHLY, ANNUAL };

    int ID = 0; // 1 to 8; 0 is no sponsor
    int PerSeasonAmount = 0;
    int Seasons = 0;
    PaymentType PaymentMethod = PaymentType::WEEKLY;
    FIELDS(ID, PerSeasonAmount, Seasons, PaymentMethod)

    void GenerateSponsor(int id);
    static int GenerateSeasonAmount(int seasons);
    int GetPerSeasonAmount() const;       // with the manager's trait
    std::string GetAmountPerTime() const; // "£1.25M monthly"
};

namespace SponsorData {
constexpr int BRANDS = 8;
std::string GetName(int id);
std::string GetLogoFileName(int id); // empty for an unknown id
} // namespace SponsorData
