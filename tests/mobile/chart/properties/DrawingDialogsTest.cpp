// The property pages of drawings and the list of drawings on a phone, by taps.
#include <ranges>
#include <set>

#include "base/NumberText.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "chart/elements/settings/FibonacciSettings.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/ChartOnPhone.h"
#include "mobile/chart/properties/DrawingsTrader.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "prices/history/IHistory.h"
#include "stage/controls/ButtonBar.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXColorPicker.h"
#include "ui/controls/pickers/PopupColorList.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;
using indicators::LineStyle;
using testing::ElementsAre, testing::IsEmpty;

class DrawingDialogs : public DrawingsTrader<ChartOnPhone> {
protected:
    DrawingDialogs() { openChart(); }

    void showTabOf(std::string_view id) {
        auto* bar = find<stage::ButtonBar>("tabsBar");
        for (std::size_t tab = 0; !find<stage::Component>(id); ++tab) {
            ASSERT_LT(tab, bar->dataProvider()->length());
            tap(bar->rendererAt(tab)->component());
        }
        auto* scroller = control(id).ancestor<stage::Scroller>();
        if (scroller && control(id).localToGlobal({}).y > 900) drag(control("trendColorPicker"), {0, -300});
        advance(1500);
    }
    // By the smallest step that the control offers.
    void change(std::string_view id) {
        showTabOf(id);
        auto& field = control(id);
        if (dynamic_cast<ui::FXComboBox*>(&field)) return chooseAnother(id);
        if (dynamic_cast<ui::FXCheckBox*>(&field)) return check(id);
        if (dynamic_cast<ui::FXNumberEditBox*>(&field)) return tap(*all<stage::Button>(field).back());
        const auto colour = dynamic_cast<ui::FXColorPicker&>(field).color();
        tapControl(id);
        const auto choices = all<ui::ColorButton>(*all<ui::PopupColorList>(**this).at(0));
        tap(**std::ranges::find_if(choices, [&](auto* each) { return each->color() != colour; }));
        advance(500);
    }
    void restartAndOpenChart() {
        restart();
        start();
        logIn();
        advance(2000);
        openChart();
    }
    base::CivilTime barDate(int fromEnd) const {
        const auto history = shownChart().getHistory();
        return history->getDate(history->getLength() - 1 - fromEnd);
    }
    bool isEnabled(std::string_view id) const { return control(id).enabled(); }
};

// ---- every field of every kind

struct DrawingField {
    std::string_view id;
    std::set<std::string> attributes;  // the stored ones that it changes
};
struct DrawingKind {
    const char* name;
    driver::DrawingTool tool;
    std::vector<std::vector<DrawingField>> fields;
};
std::ostream& operator<<(std::ostream& out, const DrawingKind& kind) { return out << kind.name; }

std::vector<DrawingKind> drawingKinds() {
    const std::vector<DrawingField> line{
        {"styleCombo", {"style"}}, {"widthCombo", {"width"}}, {"colorPicker", {"color"}}},
        start{{"startDateCombo", {"startDate"}}, {"startRateEdit", {"startRate"}}},
        end{{"endDateCombo", {"endDate"}}, {"endRateEdit", {"endRate"}}},
        extend{{"extendStartCheck", {"isStartExtended"}}, {"extendEndCheck", {"isEndExtended"}}},
        tag{{"showTagCheck", {"showRuleTag"}}},
        shape{{"styleCombo", {"borderStyle"}},         {"widthCombo", {"borderWidth"}},
              {"colorPicker", {"borderColor"}},        {"colorPickerBk", {"backgroundColor"}},
              {"backgroundCheck", {"showBackground"}}, {"showInBackgroundCheck", {"showInBackground"}}},
        fibonacci{{"levelStyleCombo", {"levelLineStyle"}},
                  {"levelWidthCombo", {"levelLineWidth"}},
                  {"levelColorPicker", {"levelLineColor"}},
                  {"levelTextColorPicker", {"levelLabelColor", "priceLabelColor"}},
                  {"showLevelCheck", {"showLevelLabel"}},
                  {"showPriceCheck", {"showPriceLabel"}},
                  {"trendStyleCombo", {"trendLineStyle"}},
                  {"trendWidthCombo", {"trendLineWidth"}},
                  {"trendColorPicker", {"trendLineColor"}}},
        threePoints{{"dateCombo1", {"startDate"}}, {"rateEdit1", {"startRate"}}, {"dateCombo2", {"endDate"}},
                    {"rateEdit2", {"endRate"}},    {"dateCombo3", {"waveDate"}}, {"rateEdit3", {"waveRate"}}},
        rate{{"rateEdit", {"rate", "name"}}}, date{{"dateCombo", {"date", "name"}}},
        arrow{{"directionCombo", {"direction"}}, {"colorPicker", {"backgroundColor"}}};
    return {{"Line", Tools::line, {line, extend, start, end}},
            {"HorizontalLine", Tools::horizontalLine, {line, tag, rate}},
            {"VerticalLine", Tools::verticalLine, {line, tag, date}},
            {"Arrow", Tools::arrow, {arrow, start}},
            {"Rectangle", Tools::rectangle, {shape, start, end}},
            {"Ellipse", Tools::ellipse, {start, {shape.front()}}},
            {"Retracement", Tools::retracement, {fibonacci, extend, start, end}},
            {"Expansion", Tools::expansion, {threePoints, {fibonacci.front()}}}};
}

class DrawingOfEachKind : public DrawingDialogs, public testing::WithParamInterface<DrawingKind> {};

TEST_P(DrawingOfEachKind, AFieldChangesOnlyItsOwnSettingAndARestartKeepsIt) {
    draw(GetParam().tool);
    for (const auto& field : GetParam().fields | std::views::join) {
        const auto before = stored();
        openDialog();
        change(field.id);
        submit();
        std::set<std::string> changed;
        for (const auto& [attribute, value] : stored()) {
            if (before.at(attribute) != value) changed.insert(attribute);
        }
        EXPECT_EQ(changed, field.attributes) << field.id;
    }
    const auto edited = stored();
    restartAndOpenChart();
    EXPECT_EQ(drawings().size(), 1u);
    EXPECT_EQ(stored(), edited);
}
INSTANTIATE_TEST_SUITE_P(, DrawingOfEachKind, testing::ValuesIn(drawingKinds()), testing::PrintToStringParamName());

// ---- values

TEST_F(DrawingDialogs, NumbersThatWereOnlyLookedAtKeepAllTheirDigits) {
    draw(Tools::retracement);
    auto& settings = settingsOf<chart::FibonacciRetracementSettings>();
    settings.startRate = 1.0812345678;
    settings.endRate = 1.086995;
    settings.levels = {{0.0125, true}, {0.5, true}};
    const auto before = stored();

    openDialog();
    tapRow("levelList", 0);
    tapControl("buttonEditLevel");
    for (const auto id : {"valueEdit", "startRateEdit"}) {
        showTabOf(id);
        tapControl(id);  // opens the number pad
        tapText("BtnDone"_text);
    }
    submit();
    EXPECT_EQ(stored(), before);
}

TEST_F(DrawingDialogs, WhatTheFieldsCannotShowStaysUntilTheyAreEdited) {
    draw(Tools::line);
    const auto firstBar = shownChart().getHistory()->getDate(0);
    auto& settings = settingsOf<chart::LineSettings>();
    settings.startDate = firstBar - 24h * 400;
    settings.endDate = barDate(5) + 1s;
    settings.width = 3;
    settings.style = LineStyle::DashDotDot;
    settings.showInBackground = true;
    auto expected = stored();
    openDialog();
    submit();
    EXPECT_EQ(stored(), expected);

    openDialog();
    change("endDateCombo");  // from the bar on which the end is drawn to the one before
    submit();
    expected["endDate"] = base::toText(barDate(6).milliseconds());
    EXPECT_EQ(stored(), expected);

    settingsOf<chart::LineSettings>().endDate = barDate(0) + 49h + 1s;
    expected = stored();
    openDialog();
    submit();
    EXPECT_EQ(stored(), expected);
}

TEST_F(DrawingDialogs, AHorizontalLineIsNamedAfterItsRateAndTheNextOneTakesItsLook) {
    driver::drawWith(*this, Tools::horizontalLine);
    typeNumber("rateEdit", "1.24");
    chooseAnother("widthCombo");
    check("showTagCheck");
    submit();
    EXPECT_THAT(names(), ElementsAre(testing::EndsWith("1.24000")));

    draw(Tools::horizontalLine);
    EXPECT_EQ(settingsOf<chart::HorzLineSettings>(0).rate, 1.24);
    EXPECT_EQ(settingsOf<chart::HorzLineSettings>(1).width, 4);
    EXPECT_FALSE(settingsOf<chart::HorzLineSettings>(1).showRuleTag);
}

TEST_F(DrawingDialogs, ALineOnAnOscillatorTakesNegativeValuesAndWaitsWhileItsAreaIsHidden) {
    addIndicator("CCI");
    shownChart().setState(MobileChartState::HorizontalLine);
    auto* area = shownChart().getAreas().back();
    const int digits = area->yframe()->digits();
    tap(area->getCanvas());
    advance(1000);
    EXPECT_EQ(control<ui::FXNumberEditBox>("rateEdit").precision(), digits);
    typeNumber("rateEdit", "0");
    tap(*all<stage::Button>(control("rateEdit")).front());
    submit();
    EXPECT_DOUBLE_EQ(settingsOf<chart::HorzLineSettings>().rate, -std::pow(10, 1 - digits));
    EXPECT_EQ(drawings().at(0)->area(), shownChart().getAreas().back());

    const auto name = names().at(0);
    chartController().setShowIndicators(false);
    restartAndOpenChart();
    openList();
    tapText(name);
    EXPECT_TRUE(sees("LbLineElements"_text));
    tick("list", 0);
    finishWith("deleteButton");
    goBack();
    goBack();
    chartController().setShowIndicators(true);
    EXPECT_THAT(drawings(), IsEmpty());
}

TEST_F(DrawingDialogs, ADrawingOfADeletedIndicatorIsMarkedAndItsNameIsNotRepeated) {
    addIndicator("CCI");
    shownChart().setState(MobileChartState::Arrow);
    tap(shownChart().getAreas().back()->getCanvas());
    advance(1000);
    submit();
    chartController().indicators().deleteAll();
    chartController().saveElements();
    draw(Tools::arrow);
    openList();
    EXPECT_THAT(visibleTexts(control("list")), ElementsAre("Arrow 2", "Arrow 1", "Not on this chart"));
}

// ---- the ways out

TEST_F(DrawingDialogs, ANewDrawingIsRemovedByCancelAndKeptAsDrawnByBack) {
    driver::drawWith(*this, Tools::arrow);
    EXPECT_EQ(control<ui::FXButton>("deleteButton").label(), "BtnCancel"_text);
    finishWith("deleteButton");
    EXPECT_THAT(drawings(), IsEmpty());

    driver::drawWith(*this, Tools::arrow);
    chooseAnother("directionCombo");
    goBack();
    EXPECT_EQ(settingsOf<chart::ArrowSettings>().direction, "right");
}

TEST_F(DrawingDialogs, ATappedDrawingIsEditedOrDeletedAndTheOthersStay) {
    for (const auto& tool : {Tools::rectangle, Tools::horizontalLine, Tools::arrow}) draw(tool);
    const auto first = stored(0), last = stored(2);
    const auto tapLine = [this] {
        tap(chartPoint(0.8, 0.7));
        advance(1000);
        tapText("BtnYes"_text);
        advance(1000);
    };
    tapLine();
    chooseAnother("styleCombo");
    submit();
    EXPECT_EQ(settingsOf<chart::HorzLineSettings>(1).style, LineStyle::Dash);

    tapLine();
    tapText("BtnDelete"_text);
    advance(1000);
    restartAndOpenChart();
    ASSERT_EQ(drawings().size(), 2u);
    EXPECT_EQ(stored(0), first);
    EXPECT_EQ(stored(1), last);
}

TEST_F(DrawingDialogs, AnEditSurvivesAReconnectAndALogoutDiscardsIt) {
    driver::drawWith(*this, Tools::verticalLine);
    chooseAnother("widthCombo");
    http.server = [](auto exchange) { exchange->fail("No route"); };
    advance(125'000);  // the next ping notices it
    ASSERT_TRUE(sees("AWReconnecting"_text));
    http.server = broker.server();
    advance(20'000);
    submit();
    advance(2000);
    EXPECT_EQ(settingsOf<chart::VertLineSettings>().width, 4);

    const auto before = stored();
    openList();
    tapRow("list", 0);
    chooseAnother("styleCombo");
    tapControl("dateCombo");
    TradingApplication::instance().logout();
    advance(2000);
    EXPECT_THAT((*this)->popups().popups(), IsEmpty());
    logIn();
    advance(2000);
    openChart();
    EXPECT_EQ(stored(), before);
}

// ---- levels

class DrawingLevels : public DrawingDialogs {
protected:
    DrawingLevels() {
        draw(Tools::expansion);
        settingsOf<chart::FibonacciSettings>().levels = {{1, true}, {1.618, false}, {0.618, true}};
        openDialog();
    }
    chart::ElementLevels submitted() {
        submit();
        return settingsOf<chart::FibonacciSettings>().levels;
    }
    // The labels of the enabled level buttons and of Submit.
    Texts offered() const {
        Texts labels;
        for (const auto id :
             {"buttonSelectAll", "buttonClearAll", "buttonEditLevel", "buttonDeleteLevel", "FXOKButton"}) {
            if (isEnabled(id)) labels.push_back(control<ui::FXButton>(id).label());
        }
        return labels;
    }
};

TEST_F(DrawingLevels, TheButtonsFollowTicksAndSelection) {
    EXPECT_THAT(offered(), ElementsAre("BtnSelectAll"_text, "BtnClearSelection"_text, "BtnSubmit"_text));
    tapText("BtnClearSelection"_text);
    EXPECT_THAT(offered(), ElementsAre("BtnSelectAll"_text));
    tick("levelList", 1);
    EXPECT_THAT(offered(), ElementsAre("BtnSelectAll"_text, "BtnClearSelection"_text, "BtnSubmit"_text));
    tapText("BtnSelectAll"_text);
    tapRow("levelList", 0);
    EXPECT_THAT(offered(),
                ElementsAre("BtnClearSelection"_text, "BtnEdit"_text, "BtnRemoveLevel"_text, "BtnSubmit"_text));
    tapRow("levelList", 2);
    EXPECT_THAT(offered(), ElementsAre("BtnClearSelection"_text, "BtnRemoveLevel"_text, "BtnSubmit"_text));
    tapText("BtnRemoveLevel"_text);
    EXPECT_THAT(visibleTexts(control("levelList")), ElementsAre("1.618"));
    tapRow("levelList", 0);
    tapText("BtnRemoveLevel"_text);
    EXPECT_THAT(offered(), IsEmpty());
}

TEST_F(DrawingLevels, AddedLevelsAreStoredSortedWithAllTheirDigits) {
    const auto retracementLevels = config::Options::getString("chartsFibLevels");
    tapText("BtnAdd"_text);
    typeNumber("valueEdit", "0.6183");
    tapControl("valueEdit");  // a second look changes nothing
    tapText("BtnDone"_text);
    tapText("BtnEditApply"_text);
    EXPECT_THAT(visibleTexts(control("levelList")),
                testing::UnorderedElementsAre("0.618", "1.000", "1.618", "0.6183"));
    tick("levelList", 0);
    tapText("BtnAdd"_text);
    const chart::ElementLevels expected{{0, false}, {0.618, true}, {0.6183, true}, {1, true}, {1.618, false}};
    EXPECT_EQ(submitted(), expected);

    draw(Tools::expansion);
    EXPECT_EQ(settingsOf<chart::FibonacciSettings>(1).levels, expected);
    EXPECT_EQ(config::Options::getString("chartsFibLevels"), retracementLevels);
}

TEST_F(DrawingLevels, ADoubleTapEditsARowAndATapElsewhereOnlyEndsThat) {
    for (int i = 0; i < 2; ++i) tap(rowOf("levelList", 0));
    advance(500);
    EXPECT_TRUE(sees("BtnEditApply"_text));
    for (int i = 0; i < 2; ++i) tap(*all<stage::Button>(control("valueEdit")).back());
    tapRow("levelList", 1);
    EXPECT_THAT(offered(), ElementsAre("BtnSelectAll"_text, "BtnClearSelection"_text, "BtnSubmit"_text));
    EXPECT_TRUE(sees("1.002"));

    for (int i = 0; i < 2; ++i) tap(rowOf("levelList", 1).localToGlobal({20, 20}));  // the check mark
    EXPECT_FALSE(sees("BtnEditApply"_text));
    EXPECT_EQ(submitted(), (chart::ElementLevels{{0.618, true}, {1.002, true}, {1.618, false}}));
}

TEST_F(DrawingLevels, TheBackKeyEndsOneThingAfterTheOther) {
    tapText("BtnAdd"_text);
    tapControl("valueEdit");
    EXPECT_TRUE(sees("BtnDone"_text));
    back();
    EXPECT_FALSE(sees("BtnDone"_text));
    EXPECT_TRUE(sees("BtnEditApply"_text));
    back();
    EXPECT_TRUE(sees("BtnAdd"_text));
    EXPECT_FALSE(sees("BtnEditApply"_text));
    back();
    advance(1000);
    EXPECT_FALSE(sees("BtnAdd"_text));
}

// ---- the list

TEST_F(DrawingDialogs, TheListDeletesWhatIsTicked) {
    for (const auto& tool : {Tools::line, Tools::ellipse, Tools::arrow}) draw(tool);
    openList();
    EXPECT_FALSE(sees("BtnDelete"_text));
    tick("list", 0);
    tick("list", 2);
    tapText("BtnDelete"_text);
    EXPECT_FALSE(sees("BtnDelete"_text));
    EXPECT_THAT(visibleTexts(control("list")), ElementsAre("Ellipse 1"));
    goBack();
    EXPECT_TRUE(sees("LbMaximize"_text));
    goBack();
    EXPECT_THAT(names(), ElementsAre("Ellipse 1"));
    restartAndOpenChart();
    EXPECT_THAT(names(), ElementsAre("Ellipse 1"));
}

TEST_F(DrawingDialogs, APageOfTheListReturnsToItByBackAndToTheChartBySubmit) {
    for (const auto& tool : {Tools::line, Tools::arrow}) draw(tool);
    openList();
    for (const std::size_t row : {1u, 0u}) {  // within one frame
        press(rowOf("list", row).localToGlobal({200, 20}));
        release();
    }
    advance(1000);
    chooseAnother("directionCombo");
    goBack();
    tapRow("list", 1);
    EXPECT_TRUE(sees("LbDirectionRight"_text));
    chooseAnother("directionCombo");
    const auto submitButton = control("FXOKButton").localToGlobal({20, 20});
    for (int i = 0; i < 2; ++i) {
        press(submitButton);
        release();
    }
    advance(1500);
    EXPECT_EQ(settingsOf<chart::ArrowSettings>(1).direction, "left");

    openList();
    tapRow("list", 0);
    finishWith("deleteButton");
    EXPECT_THAT(names(), ElementsAre("Arrow 1"));
}

TEST_F(DrawingDialogs, AnEmptyListClosesItself) {
    chartController().saveElements();
    showLineElementsList(shownChart(), chartController().elementsConfig(), 1);
    advance(2000);
    EXPECT_FALSE(sees("LbLineElements"_text));
    EXPECT_TRUE(driver::DirectChart::find(**this));
}

}  // namespace
}  // namespace mobile
