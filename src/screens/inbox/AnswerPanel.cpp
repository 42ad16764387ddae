// A question of the papers, with the answers that the manager can give.
#include "core/Translation.h"
#include "game/UI.h"
#include "inbox/Messages.h"
#include "screens/inbox/MessagePanel.h"
#include "ui/ModalStack.h"

using Translation::GetText;

namespace {

class AnswerPanel {
  public:
    AnswerPanel(ui::Element& dialog, int messageID) : dialog(dialog), messageID(messageID) {
        dialog["Question"].text(GetText("mail-media-question"));
        dialog["Answer"].text(GetText("answer")).onClick([this] { Give(); });
        Draw();
    }

  private:
    ui::Element& dialog;
    int messageID;
    ResponseEffectID chosen = ResponseEffectID::None;

    void Draw() {
        const Message* question = Messages::Find(messageID);
        if (!question) return;
        for (auto [row, answer] : ui::rowsOf(dialog["Answers"], question->MessageResponses)) {
            row.text(answer.Text).selected(answer.EffectID == chosen);
            row.onClick([this, effect = answer.EffectID] {
                chosen = chosen == effect ? ResponseEffectID::None : effect;
                Draw();
            });
        }
        dialog["Answer"].enabled(chosen != ResponseEffectID::None);
    }

    void Give() {
        Messages::SelectResponse(messageID, chosen);
        ModalController::CloseModal();
        UI::RefreshScreen();
    }
};

} // namespace

void ShowAnswerPanel(const Message& question) {
    ModalController::DisplayModal<AnswerPanel>("dialogs/AnswerPanel", question.title, question.MessageID);
}
