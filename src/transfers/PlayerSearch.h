// The criteria of the player search, and the two searches that use them. Both give the most valuable first.
#pragma once

#include "core/SearchEnquiry.h"

#include <string>
#include <vector>

enum class eTransferSearchStatus { Any, NotListed, Listed, LoanListed, FreeAgent };

struct PlayerSearch {
    bool interestedOnly = false;        // who would join the user's club
    std::vector<int> selectedPositions; // one bit each; none: any position
    std::string searchString;           // as PlainLetters writes it
    int roleID = 0;                     // these: 0 for any; his playing style
    int natID = 0;
    int countryID = 0; // of his club
    int leagueID = 0;
    int clubID = 0;
    int minRating = 0; // as the lists show it
    int maxRating = 99;
    int minAge = 15;
    int maxAge = 35;
    int maxContractMonths = 60;
    int minVal = 0;
    int maxVal = 99'999'999;
    eTransferSearchStatus TransferSearchStatus = eTransferSearchStatus::NotListed;
    Constants::SearchEnquiry ContractSearchStatus = Constants::SearchEnquiry::FreeAgent; // as it was chosen

    void Reset() { *this = {}; }
    std::vector<int> Search() const;       // player ids
    std::vector<int> SearchByName() const; // by searchString alone

    // What can be asked for, by name
    static std::vector<int> GetCountries();     // where leagues are played
    static std::vector<int> GetNationalities(); // that enough players have

    // Whom a search for these positions means, as a mask. Careers from earlier versions have no wide
    // midfielders: there it is whoever takes their place in a formation.
    static int MaskOf(const std::vector<int>& positions);
};
