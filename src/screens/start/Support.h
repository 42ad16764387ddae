// The way to the support desk.
#pragma once

#include "online/SupportDesk.h"
#include "ui/Element.h"

void ShowSupport();                               // what people often ask, and a form for what they haven't
void OfferConversation(ui::Element& button);      // whoever has one goes on with it
void ShowSupportTicket(const TicketData& ticket); // the conversation
void CountReplies(ui::Element& button);           // that nobody has read
void ShowRepairedSave();                          // it can be taken back, unless a career is running
