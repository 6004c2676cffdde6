#include "qt/SoundPlayback.h"

#include <gtest/gtest.h>

#include "Waiting.h"

namespace {

TEST(SoundPlayback, ASoundThatCannotBePlayedStillFinishes) {
    int finished = 0;
    qt::playSoundFile("not a sound file", [&] { ++finished; });
    EXPECT_EQ(finished, 0);
    EXPECT_TRUE(happens([&] { return finished == 1; }));
}

}  // namespace
