// The conversation with the support desk.
#pragma once

#include "online/SupportDesk.h"

void ShowSupportTicket(const TicketData& ticket);
