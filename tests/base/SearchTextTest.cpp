/*
 * Checks that search text ignores case across scripts but keeps letters such as ö apart from o.
 */
#include "base/SearchText.h"

#include <gtest/gtest.h>

namespace base {
namespace {

TEST(SearchText, IsTheSameForAWordInCapitals) {
    // Plain lower-casing is not enough here: Greek ς and σ share one capital, Greek capitals drop
    // the accent, and Turkish has dotted and dotless i.
    const std::pair<const char*, const char*> words[] = {{"Überkauft", "ÜBERKAUFT"},
                                                         {"Ёмкость", "ЁМКОСТЬ"},
                                                         {"işlem ağırlığı", "İŞLEM AĞIRLIĞI"},
                                                         {"Μέσος όρος", "ΜΕΣΟΣ ΟΡΟΣ"},
                                                         {"移动平均 ema", "移动平均 EMA"}};
    for (const auto& [word, capitals] : words) EXPECT_EQ(searchText(word), searchText(capitals));
    EXPECT_NE(searchText("schon"), searchText("schön"));
}

}  // namespace
}  // namespace base
