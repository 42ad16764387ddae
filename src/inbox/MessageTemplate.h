// How a message is written: the text keys of its variants, its answers and its buttons. The resource
// "MessageTemplate.json" holds one for each message that is sent.
#pragma once

#include "inbox/Message.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

struct TextStringDictionary {
    std::string key;                // a label for whoever edits the file
    std::vector<std::string> value; // the lines
    FIELDS(key, value)
};

struct MessageTemplate {
    std::string TemplateID; // the name of a MessageID
    int Type = Message::Inbox;
    MessageSubType SubType = MessageSubType::Club;
    std::vector<TextStringDictionary> TitleStrings;
    std::vector<TextStringDictionary> TextStrings;
    bool HasResponses = false;
    std::vector<MessageResponse> Responses;
    bool HasSponsor = false;
    int SponsorID = -1; // the media partner that writes; -1 is any
    std::vector<ButtonInfo> ButtonTypes;
    int StringToUse = -1; // the variant; -1 is the first
    FIELDS(TemplateID, Type, SubType, TitleStrings, TextStrings, HasResponses, Responses, HasSponsor,
           SponsorID, ButtonTypes, StringToUse)
};
