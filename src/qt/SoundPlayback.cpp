#include "qt/SoundPlayback.h"

#include <QCoreApplication>
#include <QTimer>

#include "qt/ClientModule.h"
#include "qt/sound/SoundPlayer.h"

namespace qt {

void playSoundFile(std::string_view content, std::function<void()> finished) {
    static const auto play = loadFromModule<PlaySound>("libsound.so", playSoundSymbol);
    if (play)
        play(content, std::move(finished));
    else
        QTimer::singleShot(0, QCoreApplication::instance(), std::move(finished));
}

}  // namespace qt
