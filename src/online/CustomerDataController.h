// The person's account with the game's server: his name, credits and boosts, and what they are spent on.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "online/RuntimeErrorHandler.h"
#include "shop/InGameItems.h"

#include <nlohmann/json_fwd.hpp>

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

struct MetaDataContainer;
struct PendingCash;
struct RepairedSaveData;
struct SaveMetadata;
struct UserDataContainer;

namespace CustomerDataController {
// Signs in and fetches the account, once at the start of the game. Until then there is a fresh one. Whoever
// plays a version that the server no longer knows is told so, and gets no further.
void GetCustomerData(std::function<void()> whenFetched);
void UpdateCustomerData(const nlohmann::ordered_json& reply); // that holds the whole account
void UpdateMetaData(const nlohmann::ordered_json& metadata);  // comes with some replies: the server's clock

void TellAboutUpdate(); // when the server no longer knows this version: there is no way on

const UserDataContainer& GetUserData();
const MetaDataContainer& GetMetaData(); // its usual values before the server has answered

std::optional<ErrorSettings> GetErrorSettings(); // nothing before the server has answered
InGameItemsContainer GetInGameItems();

int GetUserCurCreditAmount();
int GetCurUserBoostAmount();
void SetCreditAmount(int credits);
void SetCurUserBoostAmount(int boosts);
void AddPendingCash(const PendingCash& cash); // a career takes it: Shop::DeliverCash
int GetManagerLevel();
void SetManagerLevel(int level); // for whoever tries something out; the server isn't told
int GetObtainedManagerPoints();  // all of them, also those that he has spent
int GetSaveSlots();
bool CanChooseSaveSlot();                  // whoever owns none uses the first
int GetNumUnreadSupportMsgs();             // a repaired career counts as one
const RepairedSaveData* GetRepairedSave(); // null for none
void RepairedSaveWasReturned();
void SupportMessagesWereRead();
nlohmann::ordered_json DeviceData(); // of the one that he plays on now
bool HasVip();                       // of either kind
bool HasVipLite();
bool HasGoldVip();
double CurUserSpentAmount();
double GetMoneySpentInPastTime(int days);

// One bundle at a time costs less for a day. The next one comes two days later.
std::string GetSpecialOfferType(); // its product
DateTime GetSpecialOfferEndTime();
bool HasBoughtCurrentSpecialOffer();
void SpecialofferSetLogic(); // chooses the next one when its time has come

DateTime GetFreePackEndTime(); // when the next free pack is due
bool HasFreePacks();           // the account knows of them
bool CanClaimRewardVideoPack();
void UpdateFreePackTime(std::int64_t next); // milliseconds since 1970
// Saves that the video's pack was claimed, and what is in it.
void SetNewFreePackRewardVideoDate(const nlohmann::ordered_json& reward,
                                   const std::function<void(const nlohmann::ordered_json& reply)>& whenSaved);
void CountDailyLogin(); // for a server that gives the present without a new account
DateTime RegistrationDate();
DateTime ServerTime();

// The manager as he is known in every career. What is changed in it counts when it has been saved.
nlohmann::ordered_json& GetUserManagerProfile();
void SaveUserManagerProfile(std::function<void()> whenSaved = {});

std::string GetManagerName(); // empty until he has chosen one
bool IsValidName(const std::string& name);
void ChangeManagerName(const std::string& name);

// Asks the server to take boosts and credits; what they pay for happens when it has taken them, in a later
// frame, and is saved. Who hasn't enough is told so. The server may keep what they were for.
//
// Nobody pays for nothing: each payment has a number, which is saved with what it has bought. The server
// forgets it when that is safe; until then it comes back to whoever opens his career without it.
enum class Buyer { Career, Manager }; // in whose record the thing is
void ConsumeItem(int boosts, int credits, std::function<void()> whenTaken,
                 const Dictionary<std::string, std::string>& whatFor = {}, Buyer buyer = Buyer::Career);
std::string BuyingCareer(); // the running one, as purchases name it
// A career may go on from either of its saves: the account forgets a purchase when all of them have it.
void PurchasesAreSaved(const std::vector<SaveMetadata>& saves);
void ReturnPayments(const std::vector<std::int64_t>& payments);
void ShowNotEnoughModal(bool isCredits); // else boosts
} // namespace CustomerDataController
