#include "ui/SocialMedia.h"

#include "core/Translation.h"
#include "online/AnalyticsLogger.h"
#include "platform/Device.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "ui/Stage.h"

#include <algorithm>
#include <array>

namespace UI {

std::string GetWikiLanguageCodeFromSystemLanguage(const std::string& language) {
    constexpr std::array known = {"es", "it", "fr", "de", "pt", "nl"};
    if (language == "tr") return "tr-tr";
    return std::ranges::count(known, language) > 0 ? language : "en";
}

std::string AddressOf(std::string_view page) {
    const json::Value pages = json::Value::parse(Files::ReadResource("WebPages.json"), nullptr, false);
    const json::Value* address = json::find(pages, page);
    if (!address || !address->is_string()) return "";
    const std::string language = Translation::Language().substr(0, 2); // "pt" of "pt_PT"
    return Translation::TemplateReplace(*address,
                                        {{"language", GetWikiLanguageCodeFromSystemLanguage(language)}});
}

void DrawSocialMedia(ui::Element& bar) {
    for (const char* page : {"facebook", "twitter", "instagram", "youtube", "wiki"}) {
        const std::string address = AddressOf(page);
        bar[page].shown(!address.empty()).onClick([page, address] {
            AnalyticsLogger::LogEvent("socialbutton" + std::string(page));
            Device::OpenAddress(address);
        });
    }
}

} // namespace UI
