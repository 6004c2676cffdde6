/*
 * Checks that an unknown text id gives an empty text and is noted for the crash report.
 */
#include "base/LocalizedText.h"

#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/CrashReport.h"

namespace base {
namespace {

TEST(LocalizedText, AMissingIdIsReportedOnce) {
    const Context context;
    for (int i = 0; i < 3; ++i) EXPECT_EQ(localizedText("LbNowhere"), "");
    const auto report = CrashReport::build();
    EXPECT_THAT(report, testing::HasSubstr("LbNowhere"));
    // The first and the last match are the same place, so three lookups left one mention.
    EXPECT_EQ(report.find("LbNowhere"), report.rfind("LbNowhere"));
}

}  // namespace
}  // namespace base
