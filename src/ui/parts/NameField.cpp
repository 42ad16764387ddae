#include "ui/parts/NameField.h"

#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"

ui::Element& FillNameField(ui::Element& dialog) {
    dialog["NameText"].text(RemoveBrackets(Translation::GetText("enter-valid-name")));
    ui::Element& name = dialog["NameInputField"].input(CustomerDataController::GetManagerName());
    return name.inputFilter([](char32_t letter) { return IsEmoji(letter) || letter == U'?' ? 0 : letter; });
}

bool CheckName(const std::string& name) {
    const bool isValid = CustomerDataController::IsValidName(name);
    if (!isValid) UI::ShowToast(Translation::GetText("name-not-allowed"));
    return isValid;
}
