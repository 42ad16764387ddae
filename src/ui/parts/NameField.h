// The field in which a manager types his name, with what is asked of it. Both dialogs that ask for it have
// one.
#pragma once

#include "ui/Element.h"

// "NameText" tells the rule, "NameInputField" holds the name.
ui::Element& FillNameField(ui::Element& dialog);
// Whether the name will do; else he is told.
bool CheckName(const std::string& name);
// What stands in a field, without the spaces around it: keyboards add one to a word that they complete.
std::string TypedName(const ui::Element& field);
