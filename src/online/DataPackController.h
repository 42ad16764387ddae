// The person's choice among the name packs: those that come with the game, and those that others have made.
// His choice belongs to his account; the pack itself stays on the device until he takes another one.
#pragma once

#include "platform/Routine.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct DataPackMetaData {
    int DataPackID = 0;
    std::string DataPackURL;
    std::string DataPackName;
    float DataPackRating = 0; // stars, up to 5
    std::int64_t DataPackSize = 0;

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("QuillonID", DataPackID), visit("DatapackURL", DataPackURL);
        visit("DatapackName", DataPackName), visit("Rating", DataPackRating), visit("Size", DataPackSize);
    }
};

namespace DataPackController {
constexpr int DefaultPackID = 11, NumbersPackID = 18, NoPackID = -1;
constexpr int DataPackNameMinLength = 8, DataPackNameSearchMinLength = 4; // letters

extern int LoadedDataPackId;  // whose names the world has now
void ApplyDefaultDataPack();  // the names that come with the game
void ApplyLicensedDataPack(); // on top, for those who play in German

// Pictures from web addresses stay on the device, in a folder for each pack.
void UsePictures(int packID);
void DeletePictures(); // those of all packs

// --- What others have made
using Packs = std::vector<DataPackMetaData>;
void GetNamePackList(std::function<void(const Packs* packs)> whenAnswered); // null: there was no answer
void SearchDataPack(const std::string& name, std::function<void(const Packs* packs)> whenAnswered);
void SubmitDataPack(const std::string& name, const std::string& address, bool isPublic,
                    std::function<void(bool success, const std::string& reason)> whenAnswered);

// --- His choice. A pack that can't be had, or is broken, changes nothing.
Routine ChangeNamePack(DataPackMetaData pack, std::function<void(bool success)> whenOver);
Routine ReloadNamePack(); // after the world was loaded anew
bool IsCorrectDataPackLoaded();
bool IsDataPackOutOfDate();
bool ShouldForceDataPackSelection(); // he has never chosen
std::string GetSelectedDataPackName();
bool IsSelected(const DataPackMetaData& pack); // two may have one name
} // namespace DataPackController
