#include "online/RuntimeErrorHandler.h"

#include <algorithm>
#include <utility>

void RuntimeErrorHandler::LogCallback(const std::string& error) {
    errorCondition = error;
    if (SetupErrorConfigFromServer() && ShouldHandleError()) HandleError();
    lastErrorCondition = error;
}

bool RuntimeErrorHandler::SetupErrorConfigFromServer() {
    if (hasSetupErrorConfigFromServer) return true;
    const auto settings = around.settings();
    if (!settings) return false;
    const auto append = [](Texts& list, const Texts& more) {
        list.insert(list.end(), more.begin(), more.end());
    };
    append(errorsToIgnore, settings->ErrorIgnoreList);
    append(errorsForSubmitBugModal, settings->ErrorsReportBugModalToggleList);
    return hasSetupErrorConfigFromServer = true;
}

bool RuntimeErrorHandler::ShouldHandleError() const {
    constexpr int MaxAutomatedErrorsPerSession = 5;
    return !IsAmong(errorsToIgnore) && numAutomatedErrorsThisSession < MaxAutomatedErrorsPerSession
           && errorCondition != lastErrorCondition;
}

void RuntimeErrorHandler::HandleError() {
    if (!IsAmong(errorsForSubmitBugModal)) {
        around.sendSilently(errorCondition);
    } else if (IsAmong(errorsForSubmitBugModalOnLoad)) {
        LaunchErrorModalOnLoad = true;
    } else {
        around.showSubmitBugModal(errorCondition);
    }
    ++numAutomatedErrorsThisSession;
}

void RuntimeErrorHandler::ShowErrorModalOnLoadIfRequired() {
    if (std::exchange(LaunchErrorModalOnLoad, false)) around.showSubmitBugModal(errorCondition);
}

bool RuntimeErrorHandler::IsAmong(const Texts& list) const {
    return std::ranges::any_of(
        list, [&](const std::string& text) { return errorCondition.find(text) != std::string::npos; });
}
