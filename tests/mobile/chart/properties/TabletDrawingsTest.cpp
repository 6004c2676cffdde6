// The popups of drawings on a tablet, by taps.
#include "chart/elements/settings/FibonacciSettings.h"
#include "chart/elements/settings/LineSettings.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/chart/properties/DrawingsTrader.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {
namespace {

using testing::ElementsAre, testing::IsEmpty;

// DrawingsTrader derives from one fixture only, so the test base and the client are joined here
// first.
struct TabletWithSession : testing::Test, ClientOnTablet {};

// Each test begins with a running session and a market that stands still, so that a changed
// drawing can only come from the test's own steps. The checks look at two sides: whether a popup
// is left, and what the chart holds afterwards.
class TabletDrawings : public DrawingsTrader<TabletWithSession> {
protected:
    TabletDrawings() {
        startWithSession();
        broker.market().setMoving(false);
        advance(1500);
    }
    bool hasPopup() const { return !(*this)->popups().popups().empty(); }
};

TEST_F(TabletDrawings, CancelRemovesANewDrawingButOnlyDiscardsTheEditsOfAnOldOne) {
    // drawWith() leaves the dialog of the new drawing open, unlike draw(), which also submits it.
    // Cancel is tested in that state.
    driver::drawWith(*this, Tools::line);
    EXPECT_EQ(std::ranges::count(everything(), "BtnCancel"_text), 1);
    tapText("BtnCancel"_text);
    EXPECT_THAT(drawings(), IsEmpty());

    driver::drawWith(*this, Tools::line);
    chooseAnother("widthCombo");
    submit();
    openDialog();
    chooseAnother("widthCombo");
    tapText("BtnCancel"_text);
    EXPECT_FALSE(hasPopup());
    // The first choice was submitted and gave 4; the second one was cancelled and must leave no
    // trace.
    EXPECT_EQ(settingsOf<chart::LineSettings>().width, 4);
    openDialog();
    tapText("BtnDelete"_text);
    EXPECT_THAT(drawings(), IsEmpty());
}

TEST_F(TabletDrawings, TheBackKeyLeavesEachPopup) {
    driver::drawWith(*this, Tools::line);
    // The drawing is not submitted yet, so back has to remove it as cancel does. Further down the
    // same key leaves a submitted drawing on the chart.
    back();
    advance(1000);
    EXPECT_FALSE(hasPopup());
    EXPECT_THAT(drawings(), IsEmpty());

    draw(Tools::line);
    openDialog();
    back();
    advance(1000);
    EXPECT_FALSE(hasPopup());
    EXPECT_EQ(drawings().size(), 1u);

    openList();
    tapRow("list", 0);
    back();
    advance(1000);
    EXPECT_TRUE(hasPopup()) << "only the page of the drawing is left";
    back();
    advance(1000);
    EXPECT_FALSE(hasPopup());
}

TEST_F(TabletDrawings, APageOfTheListIsAppliedByBackAndByDone) {
    for (const auto& tool : {Tools::horizontalLine, Tools::retracement, Tools::arrow}) draw(tool);
    openList();
    EXPECT_FALSE(sees("BtnDelete"_text));
    // Row 2 is the arrow, the last of the three drawn. The delete button depends on a ticked row,
    // and opening the page of another row clears the tick for good: the button is still gone after
    // the return.
    tick("list", 2);
    EXPECT_TRUE(sees("BtnDelete"_text));
    tapRow("list", 0);
    EXPECT_FALSE(sees("BtnDelete"_text));
    typeNumber("rateEdit", "1.24");
    tapText("BtnBack"_text);
    advance(1000);
    // The name of a horizontal line carries its rate with five decimals, so the typed 1.24 shows
    // up as 1.24000 in the list once back has applied the page.
    EXPECT_THAT(visibleTexts(control("list")), testing::Contains(testing::EndsWith("1.24000")));
    EXPECT_FALSE(sees("BtnDelete"_text));

    tick("list", 2);
    chartPage().setupElements();  // as after a reload of the prices
    // The tick was made before the elements were set up again, yet it must still mean the arrow.
    // The two names that remain show that no other drawing was hit.
    tapText("BtnDelete"_text);
    EXPECT_FALSE(sees("BtnDelete"_text));
    EXPECT_THAT(names(), ElementsAre(testing::EndsWith("1.24000"), "Retracement 1"));

    tapRow("list", 1);
    tapText("BtnClearSelection"_text);
    // Submits straight from the page of the retracement, without going back to the list first: the
    // cleared levels must be applied and both popups closed by this one tap.
    finishWith("submitButton");
    EXPECT_FALSE(hasPopup());
    EXPECT_THAT(settingsOf<chart::FibonacciSettings>(1).levels,
                testing::Each(testing::Field(&chart::ElementLevel::visible, false)));
}

TEST_F(TabletDrawings, AFewQuickTapsOnSubmitDoNotMaximizeTheChartBeneath) {
    driver::drawWith(*this, Tools::arrow);
    const double width = chartPage().control().width();
    // The place is taken before the first tap, because the button may be gone afterwards. The
    // later taps then go to the same point, where the chart lies beneath.
    const auto place = control("FXOKButton").localToGlobal({20, 20});
    for (int i = 0; i < 3; ++i) {
        press(place);
        release();
        advance(100);
    }
    advance(1500);
    EXPECT_FALSE(hasPopup());
    EXPECT_EQ(chartPage().control().width(), width);
}

TEST_F(TabletDrawings, ALogoutClosesTheListAndDiscardsItsPage) {
    draw(Tools::line);
    // A copy of the values, not a view of the drawing, so it can be compared after the logout and
    // the new login. The width chosen in between was never submitted and must not appear.
    const auto before = stored();
    openList();
    tapRow("list", 0);
    chooseAnother("widthCombo");
    TradingApplication::instance().logout();
    advance(2000);
    EXPECT_FALSE(hasPopup());
    logIn();
    advance(3500);
    EXPECT_EQ(stored(), before);
}

}  // namespace
}  // namespace mobile
