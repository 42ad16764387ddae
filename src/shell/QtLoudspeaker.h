// Gives the device what is to be heard, in a thread of its own: a busy window makes no holes. On a device
// without sound the game stays silent.
#pragma once

#include "platform/Mixer.h"

#include <QThread>

namespace shell {

class QtLoudspeaker final : public QThread {
  public:
    QtLoudspeaker();
    ~QtLoudspeaker() override;

  private:
    Mixer mixer;

    void run() override;
};

} // namespace shell
