// A list sorts by the figures that it shows, whichever of them the trader has chosen.
#include <algorithm>

#include "base/NumberText.h"
#include "config/options/Options.h"
#include "driver/DirectOrders.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

using config::Options;

class FigureOrder : public testing::TestWithParam<base::LayoutKind>, public ClientOnPhone {
protected:
    FigureOrder() : ClientOnPhone(160, GetParam()) {}

    // Three positions whose order by money, by pips and by pips for the whole amount is each another one.
    void start(std::string_view option, std::string_view sorting) {
        // Runs in both layouts; the tablet is turned before the session starts.
        if (!isPhone()) turn();
        startWithSession();
        // Stored before the tests open their tab, so that the list finds this sorting there.
        Options::setValue(option, std::string(sorting));
        auto& market = broker.market();
        market.setMoving(false);
        market.setMiddle(1, 1.2);
        market.setMiddle(2, 150);
        // Spread aside, and with pips of 0.0001 and 0.01, the three amounts end up as follows. 1K
        // gains 0.0052, or 52 pips and 5.2 in money; 100K gains 0.0012, or 12 pips and 120; 200K
        // gains 0.08, or 8 pips and about 107 once 16,000 is divided by 150.08. Pips times
        // thousands give 52, 1200 and 1600.
        ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1'000));
        market.setMiddle(1, 1.204);
        ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 100'000));
        ASSERT_TRUE(broker.book().openTrade("1000101", 2, true, 200'000));
        market.setMiddle(1, 1.2052);
        market.setMiddle(2, 150.08);
        advance(3000);
    }
    static bool isPhone() { return GetParam() == base::LayoutKind::phone; }

    // The first list found on the stage; throws if there is none.
    ui::DetailedList& list() const {
        std::vector<ui::DetailedList*> lists;
        collect(**this, lists);
        return *lists.at(0);
    }
    // Of the rows from the top, in thousands.
    std::string amounts() const {
        // Reads the items behind the list instead of its views, so rows scrolled out of sight
        // count as well. Gives for instance "100 200 1".
        std::string all;
        for (const auto& row : list().dataProvider()->items())
            all += (all.empty() ? "" : " ") + base::toText(row->get("amountK").toNumber());
        return all;
    }
    const ui::StyleableTextLabel& head(std::string_view caption) const {
        std::vector<ui::StyleableTextLabel*> heads;
        collect(*list().header(), heads);
        const auto found = std::ranges::find(heads, caption, [](auto* each) { return each->text(); });
        if (found == heads.end()) throw std::runtime_error("there is no column " + std::string(caption));
        return **found;
    }
    void tapHead(std::string_view caption) {
        tap(head(caption).localToGlobal(head(caption).paintedBounds().center()));
        advance(1000);
    }
    // A press of 600 ms opens the choices of a head, where a short tap would sort by it. The other
    // figure is then picked by its caption.
    void choose(std::string_view caption, std::string_view other) {
        press(head(caption).localToGlobal(head(caption).paintedBounds().center()));
        advance(600);
        release();
        settle();
        tap(visibleText(other));
        advance(1000);
    }
};

TEST_P(FigureOrder, OfPositions) {
    start("tradesSorting", "pl;-1");  // earlier versions stored it for both devices
    tapText("TabPositions"_text);
    advance(1000);
    // The phone has one column for both figures and starts with money, so pips must be chosen
    // first. The tablet sorts by pips from the start.
    if (isPhone()) {
        EXPECT_EQ(amounts(), "100 200 1") << "money";
        choose("CHdrGrossPL"_text, "LbPL"_text);
    }
    EXPECT_EQ(amounts(), "1 100 200") << "pips";
    // Turns the stored -1 into 1, from falling to rising: 8, 12 and 52 pips.
    tapHead("LbPL"_text);
    EXPECT_EQ(amounts(), "200 100 1");
    EXPECT_EQ(Options::getString("tradesSorting"), "pl;1");

    auto& pages = TradingApplication::instance().view().navigator();
    // The option changes while another page covers the list, so the new order has to be there when
    // the list comes back. Rising by 52, 1200 and 1600, it is the reverse of the one before.
    pages.push(stage::viewClass<stage::View>());
    advance(1000);
    Options::setValue("plMode", 1);  // as the settings page does it
    pages.pop();
    advance(2000);
    EXPECT_EQ(amounts(), "1 100 200") << "pips for the whole amount";
}

TEST_P(FigureOrder, OfTheSummary) {
    start("summarySorting", "netPL;-1");
    // Takes 50 from the 100K position only. The first instrument, 101K in all, then has about 125
    // gross but 75 net, against about 107 for the other, so the two figures sort in opposite ways.
    driver::DirectOrders::session().dataModel().changeRow(model::TableType::OpenPositions, "amountK", 100,
                                                          [](auto& position) { position.setObject("roll", -50); });
    tapText("TabSummary"_text);
    advance(1000);
    EXPECT_EQ(amounts(), "200 101") << "net";
    choose("CHdrNetPL"_text, "LbGrossPL"_text);
    EXPECT_EQ(amounts(), "101 200") << "gross";
}

// The empty first argument leaves the test names without a prefix.
INSTANTIATE_TEST_SUITE_P(, FigureOrder, testing::Values(base::LayoutKind::phone, base::LayoutKind::tablet),
                         [](auto& layout) { return layout.param == base::LayoutKind::phone ? "Phone" : "Tablet"; });

}  // namespace
}  // namespace mobile
