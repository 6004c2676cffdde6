// Lays out main screens of the smallest phone with the real fonts, in every language.
#include <gmock/gmock.h>

#include <QLocale>
#include <filesystem>

#include "shot/PaintedClient.h"
#include "shot/PaintedTest.h"
#include "shot/Scenarios.h"

namespace {

class CutTexts : public PaintedTest<const char*> {};

TEST_P(CutTexts, ThereAreNoneOnTheWayToThisScreen) {
    const auto& smallest = *qt::DeviceScreen::find(160);
    for (const auto& folder : std::filesystem::directory_iterator("resources/texts")) {
        const auto language = folder.path().filename().string();
        QLocale::setDefault(QLocale(QString::fromStdString(language)));
        shot::PaintedClient client("resources", smallest);
        shot::walkTo(GetParam(), client, [&](std::string_view screen) {
            EXPECT_THAT(client.cutTexts(), testing::IsEmpty()) << screen << " in " << language;
            EXPECT_THAT(client.overlappingTexts(), testing::IsEmpty()) << screen << " in " << language;
        });
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, CutTexts,
                         testing::Values("number-pad", "money-per-point-order", "retracement-level", "high-low"));

}  // namespace
