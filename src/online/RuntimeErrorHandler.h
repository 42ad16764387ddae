// What becomes of an error that the log reports: it is ignored, sent to the server, or shown to the person,
// who may say what he was doing. Five in one run of the game are enough.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

// What the game's server says about errors: an entry is meant wherever its text occurs.
struct ErrorSettings {
    std::vector<std::string> ErrorIgnoreList;
    std::vector<std::string> ErrorsReportBugModalToggleList; // these are shown

    template <class Visitor>
    void fields(Visitor& visit) {
        // Servers use either name.
        visit("ErrorIgnoreList", ErrorIgnoreList), visit("ErrorsToIgnore", ErrorIgnoreList);
        visit("ErrorsReportBugModalToggleList", ErrorsReportBugModalToggleList);
        visit("ErrorsForReportBugModal", ErrorsReportBugModalToggleList);
    }
};

class RuntimeErrorHandler {
  public:
    struct Surroundings {
        std::function<std::optional<ErrorSettings>()> settings; // nothing until the server has told them
        std::function<void(const std::string& report)> showSubmitBugModal;
        std::function<void(const std::string& report)> sendSilently;
    };
    explicit RuntimeErrorHandler(Surroundings surroundings) : around(std::move(surroundings)) {}

    void LogCallback(const std::string& error); // for Debug::OnError
    // A save or load that failed is shown when the world is loaded anew.
    void ShowErrorModalOnLoadIfRequired();

  private:
    using Texts = std::vector<std::string>;

    Surroundings around;
    bool hasSetupErrorConfigFromServer = false;
    bool LaunchErrorModalOnLoad = false;
    int numAutomatedErrorsThisSession = 0;
    std::string errorCondition, lastErrorCondition;
    Texts errorsToIgnore = {"Cannot load image: download failed", "Screen position out of view frustum",
                            "Unsupported GraphicsFormat(117) for GetPixel operations."};
    Texts errorsForSubmitBugModal;
    const Texts errorsForSubmitBugModalOnLoad = {"Save Game Failed", "Load Game Failed"};

    bool SetupErrorConfigFromServer();
    void HandleError();
    bool ShouldHandleError() const;
    bool IsAmong(const Texts& list) const;
};
