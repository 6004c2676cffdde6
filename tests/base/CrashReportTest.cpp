/*
 * Checks the lines kept for a crash report and the separate debug log. The lines belong to the
 * current Context, so each test creates its own and starts with an empty report.
 */
#include "base/CrashReport.h"

#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/Log.h"
#include "base/NumberText.h"
#include "base/fakes/SimulatedLoop.h"

namespace base {
namespace {

TEST(CrashReportTest, KeepsTheFirstLineAndTheLatest) {
    const Context context;
    EXPECT_EQ(CrashReport::build(), "");
    // The argument false leaves out the time, so the lines can be compared as they are.
    for (int i = 1; i <= 302; ++i) CrashReport::log("line " + toText(i), false);

    const auto lines = CrashReport::build();
    EXPECT_THAT(lines, testing::StartsWith("line 1\n...\nline 5\nline 6\n"));
    EXPECT_THAT(lines, testing::EndsWith("line 301\nline 302\n"));
    EXPECT_EQ(std::ranges::count(lines, '\n'), 300);
}

TEST(CrashReportTest, StampsLinesWithTheDevicesTime) {
    Context context;
    // The simulated clock stands at 12:00 UTC, shown at +5:45 as 17:45.
    context.put<Loop>(std::make_shared<SimulatedLoop>());
    CrashReport::log("Bind session");
    EXPECT_EQ(CrashReport::build(), "01/05 17:45:00 Bind session\n");
}

TEST(LogTest, IsWrittenToTheSinkAndNeverIntoTheReport) {
    const Context context;
    Log::debug("unheard");
    std::string heard;
    Log::setSink([&](std::string_view line) { heard += line; });
    Log::debug("heard");
    EXPECT_EQ(heard, "heard");
    EXPECT_EQ(CrashReport::build(), "");
}

}  // namespace
}  // namespace base
