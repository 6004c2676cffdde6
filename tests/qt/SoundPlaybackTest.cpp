#include "qt/SoundPlayback.h"

#include <gtest/gtest.h>

#include <QFile>

#include "Waiting.h"

namespace {

TEST(SoundPlayback, EachSoundFinishesWhetherItCanBePlayedOrNot) {
    QFile file("resources/sounds/marketOrder.wav");
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const auto sound = file.readAll().toStdString();
    // Whole; cut off in the format, in the size of the samples and in the samples; no sound at all.
    for (const auto& content : {sound, sound.substr(0, 30), sound.substr(0, 42), sound.substr(0, 100),
                                std::string("not a sound file"), std::string()}) {
        SCOPED_TRACE(content.size());
        int finished = 0;
        qt::playSoundFile(content, [&] { ++finished; });
        EXPECT_EQ(finished, 0);
        EXPECT_TRUE(happens([&] { return finished == 1; }));
    }
}

}  // namespace
