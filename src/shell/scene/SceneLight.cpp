#include "shell/scene/SceneLight.h"

#include "platform/Files.h"

namespace shell {

QUrl SceneLight::shader(const QString& name) {
    if (name.isEmpty()) return {};
    // The build's folder comes first, and has them with their includes.
    const auto file = Files::FindResource("scene/shaders/" + name.toStdString());
    if (!file) qWarning("There is no shader %s", qPrintable(name));
    return file ? QUrl::fromLocalFile(QString::fromStdString(file->string())) : QUrl();
}

} // namespace shell
