// The indicator popups of the tablet, by taps.
#include <gmock/gmock.h>

#include "mobile/chart/indicators/IndicatorPagesFixture.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class IndicatorPopups : public IndicatorPagesFixture {
protected:
    IndicatorPopups() : IndicatorPagesFixture(160, base::LayoutKind::tablet) {}

    void addTwo() {
        openIndicators();
        choose("RSI");
        choose("MVA");
        submit();
        submit();  // on the first of two pages
    }
    Texts buttons() const {
        Texts shown;
        for (const auto* id : {"submitButton", "cancelButton", "doneButton", "deleteButton"}) {
            if (const auto* button = find<stage::Component>(id))
                shown.push_back(id + std::string(button->enabled() ? "" : " off"));
        }
        return shown;
    }
};

TEST_F(IndicatorPopups, SubmitNeedsATickAndAddsAllWithTheirDefaults) {
    openIndicators();
    EXPECT_THAT(buttons(), ElementsAre("submitButton off", "cancelButton"));
    choose("RSI");
    submit();
    tapControl("backButton");
    EXPECT_THAT(buttons(), ElementsAre("submitButton off", "cancelButton"));
    choose("RSI");
    tapText("LbIndicatorsRecent"_text);
    EXPECT_THAT(buttons(), ElementsAre("submitButton off", "cancelButton"));
    tapControl("cancelButton");
    EXPECT_THAT(running(), ElementsAre());

    addTwo();
    EXPECT_THAT(buttons(), ElementsAre());
    EXPECT_THAT(running(), ElementsAre(StartsWith("MVA("), StartsWith("RSI(")));
}

TEST_F(IndicatorPopups, BackAppliesAnEditAndCancelDropsIt) {
    addTwo();
    openIndicators();
    EXPECT_THAT(buttons(), ElementsAre("doneButton"));
    tapRow("MVA");
    EXPECT_THAT(buttons(), ElementsAre("submitButton", "cancelButton"));
    setNumber("N", "33");
    tapControl("backButton");
    EXPECT_THAT(buttons(), ElementsAre("doneButton"));
    tapRow("RSI");
    setNumber("N", "44");
    tapControl("cancelButton");
    EXPECT_THAT(running(), ElementsAre(HasSubstr("33"), HasSubstr("14")));
}

TEST_F(IndicatorPopups, DeletesTickedRowsAndHidesTheRest) {
    addTwo();
    openIndicators();
    tickRow("MVA");
    EXPECT_THAT(buttons(), ElementsAre("doneButton", "deleteButton"));
    tapControl("deleteButton");
    EXPECT_THAT(buttons(), ElementsAre("doneButton"));
    EXPECT_THAT(running(), ElementsAre(StartsWith("RSI(")));

    auto& toggle = control("showIndicatorsToggle");
    tap(toggle.localToGlobal({toggle.width() - 40, 20}));
    tapControl("doneButton");
    EXPECT_THAT(running(), ElementsAre());
    EXPECT_EQ(stored().indicators.items().size(), 1u);
}

TEST_F(IndicatorPopups, TheButtonsStayOnTheScreenBesideManyParameters) {
    for (const bool portrait : {false, true}) {
        if (portrait) turn();
        openIndicators();
        if (find<stage::Component>("addButton")) tapControl("addButton");
        choose("ICH");
        submit();
        for (int pass = 0; pass < 3; ++pass) {  // a layout can depend on the one before
            control("submitButton").invalidateParent();
            advance(500);
            const auto& button = control("submitButton");
            EXPECT_LE(button.localToGlobal({0, button.height()}).y, (*this)->height());
            EXPECT_GE((*this)->popups().popups().back()->localToGlobal({}).y, 0);
        }
        submit();
    }
    EXPECT_THAT(running(), ElementsAre(StartsWith("ICH("), StartsWith("ICH(")));
}

TEST_F(IndicatorPopups, LogoutClosesThePopup) {
    addTwo();
    openIndicators();
    tapRow("MVA");
    TradingApplication::instance().logout();
    advance(1000);
    EXPECT_EQ((*this)->popups().modalCount(), 0);
}

}  // namespace
}  // namespace mobile
