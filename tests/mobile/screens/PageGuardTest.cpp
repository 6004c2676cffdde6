// Two taps that arrive before the screen has changed open one page.
#include "mobile/TradingOnPhone.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {
namespace {

class TwoTaps : public TradingOnPhone {
protected:
    // The main view counts as one page, so two means that a single page was opened over it.
    static std::size_t pages() { return TradingApplication::instance().view().navigator().length(); }
    // Both points are worked out before the first tap, because that tap may move or remove the
    // second target. Time advances only after both taps, so the second arrives before the new page
    // has settled.
    void tapBoth(const stage::DisplayObject& first, const stage::DisplayObject& second) {
        std::vector<stage::Point> points;
        for (const auto* each : {&first, &second})
            points.push_back(each->localToGlobal(each->paintedBounds().center()));
        for (const auto& point : points) {
            press(point);
            release();
        }
        advance(2000);
    }
    RateListItemRenderer& rate(std::size_t index) { return dynamic_cast<RateListItemRenderer&>(*rows().at(index)); }
};

TEST_F(TwoTaps, OnPricesOpenOneOrder) {
    tapBoth(rate(0).buyButton(), rate(1).buyButton());
    EXPECT_EQ(pages(), 2u);
    tapText("BtnCancel"_text);
    advance(1000);
    EXPECT_EQ(pages(), 1u);
    // The second round also shows that the guard is lifted again after the cancelled order, and
    // that the two buttons of one row share it.
    tapBoth(rate(0).buyButton(), rate(0).sellButton());
    EXPECT_EQ(pages(), 2u);
}

TEST_F(TwoTaps, OnRowsOpenOnePage) {
    for (const auto& topic : {"LbNewsAll"_text, "LbVideos"_text, "LbEventsCalendar"_text}) {
        SCOPED_TRACE(topic);
        showLastTabs();
        tapText("TabNews"_text);
        tapControl("feedCombo");
        tapText(topic);
        advance(1000);
        tapBoth(*rows().at(1), *rows().at(2));
        EXPECT_EQ(pages(), 2u);
        // Returning to one page lets the next topic start from the same state.
        back();
        advance(1000);
        EXPECT_EQ(pages(), 1u);
    }
}

}  // namespace
}  // namespace mobile
