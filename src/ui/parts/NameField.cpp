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

std::string TypedName(const ui::Element& field) {
    const std::string& typed = field.input();
    const std::size_t first = typed.find_first_not_of(' ');
    return first == std::string::npos ? "" : typed.substr(first, typed.find_last_not_of(' ') + 1 - first);
}
