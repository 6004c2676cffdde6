// What a trader reads when his data cannot be read or saved.
#include <gmock/gmock.h>

#include "mobile/TraderOnPhone.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {
namespace {

using testing::AllOf, testing::Contains, testing::HasSubstr;

class StorageNotice : public TraderOnPhone {
protected:
    static void save() { TradingApplication::instance().options().save(); }
    // Keeps the first half of the bytes, so the file is still found but ends too early. The name
    // must be of a file that an earlier run has stored.
    void damage(const std::string& name) {
        auto& content = files.files.at({base::Folder::storage, name}).content;
        content.resize(content.size() / 2);
    }
};

TEST_F(StorageNotice, NamesTheOldFileBeforeTheAgreementIsAskedForAgain) {
    startWithSession();
    logOut();
    damage("AmbrelProfile.store");
    damage("RVChartsProfile.store");
    restart();
    // Set before the start, so that unreadable files and a failing save meet in one run. The
    // expected text names both renamed files and ends with the bare folder.
    files.full = true;
    start();
    save();
    advance(1000);
    EXPECT_TRUE(webViews.pages.empty()) << "nothing covers the message";
    EXPECT_THAT(everything(), Contains(AllOf(HasSubstr("/storage/AmbrelProfile.store.unreadable\n"),
                                             HasSubstr("/storage/RVChartsProfile.store.unreadable\n"),
                                             testing::EndsWith("\n/storage/"))));
    tapText("BtnOk"_text);
    // The agreement may come up only after the message is confirmed; until then no web page is
    // open.
    advance(1000);
    EXPECT_TRUE(sees("LbAcceptEULA"_text) && !webViews.pages.empty());
}

TEST_F(StorageNotice, TellsOnceThatNothingCanBeSaved) {
    startWithSession();
    files.full = true;
    // The first pass closes the message with OK, so a title seen in the second pass could only
    // come from a new message.
    for (const bool isFirst : {true, false}) {
        save();
        advance(1000);
        EXPECT_EQ(sees("TitleError"_text), isFirst);
        if (isFirst) tapText("BtnOk"_text);
    }
}

}  // namespace
}  // namespace mobile
