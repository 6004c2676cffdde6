// Adding, editing and deleting indicators on the phone, by taps.
#include <gmock/gmock.h>

#include <numeric>

#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "chart/elements/settings/LineSettings.h"
#include "indicators/registry/IndicatorFactory.h"
#include "mobile/chart/elements/MobileElements.h"
#include "mobile/chart/indicators/IndicatorPagesFixture.h"
#include "mobile/chart/indicators/IndicatorTarget.h"
#include "mobile/chart/indicators/pages/IndicatorParameterControl.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"
#include "ui/controls/pickers/ColorButton.h"
#include "ui/controls/pickers/MobileComboBox.h"
#include "ui/controls/pickers/PopupColorList.h"

namespace mobile {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

class IndicatorPages : public IndicatorPagesFixture {
protected:
    static stage::ViewNavigator& navigator() { return TradingApplication::instance().view().navigator(); }

    // Up to the properties page of the first one.
    void beginAdding(const Texts& ids) {
        openIndicators();
        if (find<stage::Component>("addButton")) tapControl("addButton");
        for (const auto& id : ids) choose(id);
        tapControl("nextButton");
    }
    void add(const Texts& ids) {
        beginAdding(ids);
        for (std::size_t page = 1; page < ids.size(); ++page) tapControl("nextButton");
        submit();
    }
    void edit(std::string_view name) {
        openIndicators();
        tapRow(name);
    }
    void returnToChart() {
        while (!find<stage::Component>("customizeButton")) {
            back();
            advance(1000);
        }
    }

    Texts sourceLabels() const {
        Texts labels;
        for (const auto& item : control<ui::MobileComboBox>("_dataSource").items()->items())
            labels.push_back(item->get("label").toText());
        return labels;
    }
    void chooseLast(std::string_view comboId) {
        scrollTo(comboId);
        const auto last = control<ui::MobileComboBox>(comboId).items()->length() - 1;
        tapControl(comboId);
        std::vector<stage::List*> lists;
        collect(*(*this)->popups().popups().back(), lists);
        lists.at(0)->ensureIndexIsVisible(last);
        frame();
        tap(*lists[0]->rendererAt(last));
        advance(600);
    }
    void addOnLastOutput(const std::string& id) {
        beginAdding({id});
        chooseLast("_dataSource");
        submit();
    }
    void addFromRecent(std::string_view name) {
        openIndicators();
        if (find<stage::Component>("addButton")) tapControl("addButton");
        tapText("LbIndicatorsRecent"_text);
        tapRow(name);
        tapControl("nextButton");
        submit();
    }
    void deleteAll() {
        openIndicators();
        while (!listed().empty()) {
            tickRow("");
            tapControl("deleteButton");
        }
        returnToChart();
    }
    bool isShown(std::size_t indicator) const {
        return shownChart().elementsManager().getIndicatorElements().at(indicator)->isVisible();
    }

    void drawLevel(std::size_t areaIndex) {
        const auto line = std::make_shared<MobileHorzLineElement>();
        const auto settings = line->createSettings();
        settings->loadDefaults();
        line->setSettings(settings);
        shownChart().elementsManager().addElement(*shownChart().getAreas().at(areaIndex), line);
    }
    std::vector<std::ptrdiff_t> levelsByArea() const {
        std::vector<std::ptrdiff_t> counts;
        for (auto* area : shownChart().getAreas()) {
            counts.push_back(
                std::ranges::count_if(shownChart().elementsManager().getElements(*area),
                                      [](auto& each) { return each->type() == chart::ElementType::HLINE; }));
        }
        return counts;
    }
    const indicators::ParameterValue& parameter(std::size_t indicator, std::string_view id) const {
        return *stored().indicators.items().at(indicator)->parameters->findValue(id);
    }
};

TEST_F(IndicatorPages, TwoAreFoundAddedAndChangedAndAreThereAfterARestart) {
    openIndicators();
    EXPECT_THAT(cutTexts(), ElementsAre());
    EXPECT_FALSE(control("nextButton").enabled());
    enter("filterInput", "RELATIVE STRENGTH");
    choose("RSI");
    enter("filterInput", "SIMPLE MOVING AVERAGE");
    EXPECT_THAT(listed(), Contains(StartsWith("RSI (")));  // it is ticked
    EXPECT_THAT(listed(), Not(Contains(StartsWith("ATR ("))));
    EXPECT_TRUE(sees("The average price for the last N periods."));
    choose("MVA");
    tapControl("nextButton");

    setNumber("N", "30");
    tapControl("clrDIP");
    std::vector<ui::ColorButton*> swatches;
    collect(*(*this)->popups().popups().back(), swatches);
    tap(*swatches.at(6));
    advance(600);
    tapControl("nextButton");
    EXPECT_TRUE(sees("RSI"));
    tapControl("backButton");
    tapControl("nextButton");
    submit();
    EXPECT_THAT(running(), ElementsAre(HasSubstr("30"), StartsWith("RSI(")));

    const auto before = running();
    restartAndOpenChart();
    EXPECT_EQ(running(), before);
    EXPECT_EQ(parameter(0, "clrDIP").getColor(), 0xFF0000u);
}

TEST_F(IndicatorPages, ADoubleTapOnNextDoesNotHitSubmit) {
    openIndicators();
    choose("ATR");
    const auto& next = control("nextButton");
    const auto place = next.localToGlobal({next.width() / 2, next.height() / 2});
    for (int i = 0; i < 2; ++i) {
        press(place);
        release();
        advance(100);
    }
    advance(1500);
    ASSERT_TRUE(sees("BtnSubmit"_text));
    submit();
    EXPECT_THAT(running(), ElementsAre(StartsWith("ATR(")));
}

TEST_F(IndicatorPages, EveryOfferedIndicatorHasItsTextsAndRunsWithItsDefaults) {
    openIndicators();
    const auto offered = listed();
    EXPECT_TRUE(std::ranges::is_sorted(offered));
    EXPECT_THAT(offered, Contains(StartsWith("REALVOLUME (")));
    EXPECT_THAT(offered, Not(Contains(StartsWith("SHIFT_"))));
    list().setSelectedIndices([&] {
        std::vector<int> all(offered.size());
        std::iota(all.begin(), all.end(), 0);
        return all;
    }());
    list().dispatch(base::Event(stage::change));

    const auto isReadable = [](const std::string& text) {
        const bool isKey = text.find('_') != std::string::npos && text.find(' ') == std::string::npos;
        return !text.empty() && !isKey && text.find('{') == std::string::npos &&
               text.find("%s") == std::string::npos;
    };
    for (const auto& label : offered) {
        tapControl("nextButton");
        const auto profile = indicators::IndicatorFactory::findInCurrent(navigator().activeView()->title());
        ASSERT_THAT(label, StartsWith(profile->getName()));
        EXPECT_TRUE(isReadable(profile->getFullName()) && isReadable(profile->getDescription())) << label;
        std::vector<IndicatorParameterControl*> rows;
        collect(**this, rows);
        for (auto* row : rows) {
            ASSERT_EQ(row->children().size(), 3u) << label << " has a row without an editor";
            const auto& name = dynamic_cast<stage::Label&>(*row->children().front()).text();
            const auto& help = dynamic_cast<stage::Label&>(*row->children().back()).text();
            EXPECT_TRUE(isReadable(name) && isReadable(help)) << label << ": " << name << ": " << help;
            if (auto* combo = dynamic_cast<ui::MobileComboBox*>(row->children()[1].get()))
                EXPECT_TRUE(isReadable(combo->text())) << label << ": " << name;
        }
    }
    submit();
    ASSERT_EQ(running().size(), offered.size()) << testing::PrintToString(everything());
    for (const auto& config : stored().indicators.items()) {
        const auto defaults =
            indicators::IndicatorFactory::findInCurrent(config->name)->getParameters().getValues();
        EXPECT_EQ(config->parameters->toString(), defaults.toString()) << config->name;
    }
}

TEST_F(IndicatorPages, ConfirmingAPageChangesNothingThatWasNotTouched) {
    const auto config = driver::DirectChart::indicator(**this, "SAR");
    config->parameters->findValue("Step")->setNumber(0.0125);
    config->parameters->findValue("Max")->setNumber(1.0 / 3);
    config->sourceSymbol = "USD/JPY";
    driver::DirectChart::controller(**this).indicators().addIndicators({config});

    edit("SAR");
    EXPECT_EQ(control<ui::MobileNumberEditBox>("Step").text(), "0.0125");
    submit();
    EXPECT_EQ(parameter(0, "Step").getNumber(), 0.0125);
    EXPECT_EQ(parameter(0, "Max").getNumber(), 1.0 / 3);
    EXPECT_EQ(stored().indicators.items()[0]->sourceSymbol, "USD/JPY");
}

TEST_F(IndicatorPages, ANumberOutOfRangeIsBroughtToItsBound) {
    beginAdding({"MACD"});
    setNumber("SN", "0");
    setNumber("LN", "5000");
    submit();
    EXPECT_EQ(parameter(0, "SN").getInt(), 2);
    EXPECT_EQ(parameter(0, "LN").getInt(), 1000);
}

TEST_F(IndicatorPages, OneIsBuiltOnAnotherFollowsItsEditsAndIsNeverOfferedAsItsSource) {
    add({"RSI"});
    addOnLastOutput("MVA");
    addOnLastOutput("EMA");
    EXPECT_THAT(running(), ElementsAre(StartsWith("RSI("), StartsWith("MVA(RSI("), StartsWith("EMA(MVA(RSI(")));

    edit("RSI");
    EXPECT_EQ(sourceLabels().size(), 8u);
    setNumber("N", "21");
    tapControl("backButton");  // applies the edit
    tapRow("MVA");             // in the same visit, its source is the new RSI
    EXPECT_EQ(sourceLabels().size(), 9u);
    submit();
    EXPECT_THAT(running(), testing::AllOf(testing::SizeIs(3), testing::Each(HasSubstr("21"))));

    openIndicators();
    tickRow("MVA");
    tapControl("deleteButton");
    EXPECT_THAT(listed(), ElementsAre(StartsWith("RSI(")));
    EXPECT_FALSE(find<stage::Component>("deleteButton"));
}

TEST_F(IndicatorPages, EverySourceThatIsOfferedCanBeUsed) {
    add({"HA"});
    IndicatorTarget target(driver::DirectChart::find(**this));
    const auto average = driver::DirectChart::indicator(**this, "MVA");
    for (const auto& option : target.sources(*average, nullptr)) {
        average->dataSource = option.source;
        EXPECT_FALSE(target.add({average->clone()})) << option.label;
    }
}

TEST_F(IndicatorPages, DrawingsSurviveEditingHidingAndDeleting) {
    add({"ATR", "RSI"});
    for (const std::size_t area : {0, 1, 2}) drawLevel(area);

    edit("RSI");
    setNumber("N", "21");
    submit();
    EXPECT_THAT(levelsByArea(), ElementsAre(1, 1, 1));

    openIndicators();
    tap(control("showIndicatorsToggle").localToGlobal({560, 40}));
    returnToChart();
    EXPECT_THAT(running(), ElementsAre());
    restartAndOpenChart();
    EXPECT_THAT(running(), ElementsAre());

    openIndicators();  // shows them again
    tickRow("ATR");
    tapControl("deleteButton");
    returnToChart();
    EXPECT_THAT(running(), ElementsAre(StartsWith("RSI(")));
    EXPECT_THAT(levelsByArea(), ElementsAre(1, 1));
}

TEST_F(IndicatorPages, ADrawingFollowsItsIndicatorBehindANewSource) {
    add({"RSI"});
    add({"MACD"});
    drawLevel(1);
    edit("RSI");
    chooseLast("_dataSource");
    submit();
    EXPECT_THAT(levelsByArea(), ElementsAre(0, 0, 1));
}

TEST_F(IndicatorPages, ADrawingPassesToTheOtherOfTwoEqualIndicators) {
    for (int i = 0; i < 2; ++i) add({"RSI"});
    drawLevel(1);
    openIndicators();
    tickRow("RSI");
    tapControl("deleteButton");
    returnToChart();
    EXPECT_THAT(levelsByArea(), ElementsAre(0, 1));
}

TEST_F(IndicatorPages, ARefusedOneSaysWhyAndASecondTryAddsNothingTwice) {
    add({"ATR"});
    beginAdding({"EMA", "MACD"});
    tapControl("nextButton");
    setNumber("SN", "40");
    submit();
    EXPECT_THAT(everything(), Contains(HasSubstr("short EMA period must")));
    tapText("BtnOk"_text);
    EXPECT_EQ(stored().indicators.items().size(), 2u);
    EXPECT_EQ(ChartViewController::chartsConfig().recentIndicators.items().size(), 1u);

    setNumber("SN", "10");
    tapControl("backButton");
    setNumber("N", "55");
    tapControl("nextButton");
    submit();
    EXPECT_THAT(running(), ElementsAre(StartsWith("ATR("), HasSubstr("55"), StartsWith("MACD(")));
}

TEST_F(IndicatorPages, ARefusedEditTakesNoIndicatorOrDrawingWithIt) {
    add({"MACD"});
    addOnLastOutput("MVA");
    drawLevel(1);
    const auto before = running();

    edit("MACD");
    setNumber("SN", "40");
    submit();
    tapText("BtnOk"_text);
    EXPECT_TRUE(sees("Short EMA"));
    tapControl("backButton");  // refused again
    tapText("BtnOk"_text);
    returnToChart();
    EXPECT_EQ(running(), before);
    EXPECT_THAT(levelsByArea(), ElementsAre(0, 1));
}

TEST_F(IndicatorPages, AnEditThatWouldRemoveAnotherOnesSourceIsRefused) {
    add({"BB"});
    addOnLastOutput("MVA");
    const auto before = running();

    edit("BB");
    tapControl("HideAve");
    tapControl("backButton");
    EXPECT_THAT(everything(), Contains(StartsWith("BB was not changed")));
    tapText("BtnOk"_text);
    returnToChart();
    EXPECT_EQ(running(), before);
}

TEST_F(IndicatorPages, FavouriteAndRecentEntriesAreNotChangedByUsingThem) {
    add({"MVA"});
    openIndicators();
    for (int i = 0; i < 3; ++i) flagRow("MVA");
    tapControl("addButton");
    enter("filterInput", "no such thing");
    EXPECT_TRUE(sees("LbNoResultsFound"_text));
    tapText("LbIndicatorsFavorite"_text);
    EXPECT_FALSE(sees("LbNoResultsFound"_text) || find<stage::Component>("filterInput"));
    EXPECT_THAT(listed(), ElementsAre(StartsWith("MVA(Symbol")));
    const auto favourite = listed();

    tapRow("MVA");
    tapControl("nextButton");
    setNumber("N", "99");
    submit();
    restartAndOpenChart();
    openIndicators();
    tapControl("addButton");
    tapText("LbIndicatorsFavorite"_text);
    EXPECT_EQ(listed(), favourite);
    EXPECT_EQ(
        ChartViewController::chartsConfig().favoriteIndicators.items()[0]->parameters->findValue("N")->getInt(), 7);
    tapText("LbIndicatorsRecent"_text);
    EXPECT_THAT(listed(), ElementsAre(HasSubstr("99"), favourite[0]));
}

TEST_F(IndicatorPages, OneForThisSymbolIsMarkedOnAnotherAndAddedThereFromRecent) {
    beginAdding({"RSI"});
    chooseLast("_sourceSymbol");
    submit();
    EXPECT_TRUE(isShown(0));
    returnToChart();
    back();
    advance(1000);
    tapText("GBP/USD");
    advance(1500);
    EXPECT_FALSE(isShown(0));
    openIndicators();
    EXPECT_THAT(listed(), ElementsAre(StartsWith("RSI(EUR/USD")));
    EXPECT_TRUE(sees("Not on this chart"));
    returnToChart();

    addFromRecent("RSI");
    EXPECT_FALSE(isShown(0));
    EXPECT_TRUE(isShown(1));
    EXPECT_EQ(stored().indicators.items()[1]->sourceSymbol, "GBP/USD");
}

TEST_F(IndicatorPages, OneThatIsBuiltOnAnotherKeepsItsSourceWhenItIsAddedFromRecent) {
    add({"RSI"});
    addOnLastOutput("MVA");
    const auto both = running();
    openIndicators();
    tickRow("MVA");
    tapControl("deleteButton");
    returnToChart();
    addFromRecent("MVA");
    EXPECT_EQ(running(), both);

    deleteAll();
    restartAndOpenChart();
    addFromRecent("MVA");
    EXPECT_EQ(running(), both) << "its source comes along";
}

TEST_F(IndicatorPages, CancelReturnsToTheChartAndBackFromTheListToTheMenu) {
    const auto chartDepth = navigator().length();
    openIndicators();
    auto& cancel = control("cancelButton");
    for (int i = 0; i < 2; ++i) cancel.dispatch(stage::PointerEvent(stage::click, {}));
    advance(1000);
    EXPECT_EQ(navigator().length(), chartDepth);

    add({"MVA"});
    openIndicators();
    tapControl("addButton");
    tapControl("cancelButton");
    EXPECT_TRUE(sees("LbActiveIndicators"_text));
    tapControl("backButton");
    EXPECT_EQ(navigator().length(), chartDepth + 1);
}

TEST_F(IndicatorPages, LogoutInAWizardLeavesNothingBehind) {
    beginAdding({"MVA", "RSI"});
    const std::weak_ptr<void> page = navigator().activeView()->data();
    TradingApplication::instance().logout();
    advance(1000);
    EXPECT_TRUE(page.expired());

    logIn();
    advance(2000);
    openChart();
    add({"ATR"});
    EXPECT_THAT(running(), ElementsAre(StartsWith("ATR(")));
}

TEST_F(IndicatorPages, AWizardFinishesAcrossALostConnection) {
    beginAdding({"RSI"});
    http.server = [](auto exchange) { exchange->fail("No route"); };
    broker.dropLines();
    advance(12000);
    http.server = broker.server();
    advance(20000);
    submit();
    advance(2000);
    EXPECT_THAT(running(), ElementsAre(StartsWith("RSI(")));
}

}  // namespace
}  // namespace mobile
