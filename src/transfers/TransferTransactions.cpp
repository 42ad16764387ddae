#include "transfers/TransferTransactions.h"

#include "transfers/Transfers.h"

void TransferTransactions::Update() {
    const UnattachedPlayerManager& unattached = Transfers::GetInstance().unattachedPlayerManager;
    *this = {.ToFreeAgent = ToFreeAgent,
             .FreeAgentListCount = unattached.freeAgentManager.allFreeAgentsList.size(),
             .RespawnListCount = static_cast<int>(unattached.allRespawnedPlayersList.size())};
}
