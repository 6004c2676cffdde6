// A trader whose trading page stays open while somebody else acts on the same account, or the market does, or the
// line drops. The tests compare the broker's book afterwards.
#pragma once

#include <gmock/gmock.h>

#include <functional>
#include <vector>

#include "mobile/TraderWithMessages.h"
#include "mobile/trading/SharedAccount.h"

namespace mobile {

class SecondHand : public testing::TestWithParam<Family>, public SharedAccount {
public:
    SecondHand() : SharedAccount(GetParam()) {}

    struct Case {
        const char* name;
        std::function<void()> prepare, meanwhile, edit;
        const char* says;  // what the page says after "meanwhile"; null for nothing
        const char* book;  // after Submit
    };
    using ClientDriver::check;
    void check(const std::vector<Case>& cases) {
        for (const auto& each : cases) {
            SCOPED_TRACE(each.name);
            market(1.1);
            each.prepare();
            if (each.edit) each.edit();
            each.meanwhile();
            advance(8000);
            if (each.says) {
                EXPECT_THAT(screen(), testing::HasSubstr(each.says));
                if (sees("BtnOk"_text)) tapText("BtnOk"_text);
            }
            ASSERT_TRUE(find<ui::FXButton>("FXOKButton")) << screen();
            submit();
            EXPECT_EQ(book(), each.book);
            EXPECT_FALSE(sees("BtnOk"_text)) << screen();
            leavePages();
            clearBook();
        }
    }
};

}  // namespace mobile
