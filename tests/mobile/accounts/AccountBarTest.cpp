/*
 * Checks the figures in the bar of the account on top of the screen. One test resizes the
 * application step by step and looks at both ends of the scrolled bar for texts that are cut, in
 * either layout. The other logs in with figures chosen that the account lacks, and expects no
 * progress bar for them.
 */
#include <gtest/gtest.h>

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/accounts/DropDownBar.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/controls/ProgressBar.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

class AccountBar : public testing::TestWithParam<base::LayoutKind>, public ClientOnPhone {
protected:
    AccountBar() : ClientOnPhone(160, GetParam()) { startWithSession(); }

    // The texts that reach over an end of the bar.
    Texts cutIn(DropDownBar& bar) const {
        std::vector<ui::StyleableTextLabel*> labels;
        collect(bar, labels);
        Texts cut;
        for (auto* label : labels) {
            const double left = label->localToGlobal({}).x, right = left + label->measuredTextSize().width;
            // A text counts as cut if it straddles an end. In a bar of 320, one from 300 to 340 is
            // cut, while one from 330 to 370 is merely scrolled out of view.
            if ((left < 0 && right > 0) || (left < bar.width() && right > bar.width()))
                cut.push_back(label->text());
        }
        return cut;
    }
};

TEST_P(AccountBar, CutsNoFigureAtItsEnds) {
    std::vector<DropDownBar*> bars;
    collect(**this, bars);
    auto& bar = *bars.at(0);
    for (int width = 320; width < 1700; width += 57) {
        SCOPED_TRACE(width);
        (*this)->resize({static_cast<double>(width), 2000});
        advance(100);
        EXPECT_EQ(cutIn(bar), Texts{});
        bar.setHorzScrollPosition(bar.minHorzScrollPosition());
        EXPECT_EQ(cutIn(bar), Texts{}) << "at the other end";
    }
    // The last width of the loop is 1688, where nothing is left to scroll.
    EXPECT_EQ(bar.minHorzScrollPosition(), 0) << "now all of them fit";
}

TEST(AccountBarWithoutFigures, ShowsNoProgress) {
    ClientOnPhone phone;
    phone.startWithSession("Practice vorn");
    config::Options::setValue(config::OptionId::AccountLabels, "17,21");  // maintenance margins, which it lacks
    TradingApplication::instance().logout();
    phone.advance(1000);
    phone.logIn();
    phone.advance(2000);
    std::vector<ui::ProgressBar*> bars;
    phone.collect(*phone, bars);
    // The visible rate proves that the login succeeded; without it, an empty list of bars would
    // mean nothing.
    EXPECT_TRUE(phone.sees("EUR/USD") && bars.empty());
}

INSTANTIATE_TEST_SUITE_P(, AccountBar, testing::Values(base::LayoutKind::phone, base::LayoutKind::tablet));

}  // namespace
}  // namespace mobile
