#include "base/CrashReport.h"
#include "base/Log.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/SettingsOnPhone.h"
#include "mobile/settings/options/OptionCategoryViewController.h"
#include "mobile/settings/options/OptionEditor.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "model/CalculationSettings.h"
#include "stage/controls/List.h"
#include "stage/controls/Scroller.h"
#include "ui/controls/pickers/ColorPicker.h"

namespace mobile {
namespace {

using config::OptionId;
using config::Options;
using testing::HasSubstr;
using testing::StartsWith;

class Settings : public SettingsOnPhone {
protected:
    Settings() { begin(); }

    void scrollToOption(std::string_view name) {
        auto& editor = control(name);
        auto& column = *editor.ancestor<stage::Scroller>()->viewport();
        column.setVerticalScrollPosition(std::min(editor.parent()->y(), column.contentHeight() - column.height()));
        frame();
    }
    void choose(std::string_view option, std::string_view label) {
        scrollToOption(option);
        tapControl(option);
        tapAt(visibleText(label));
        advance(500);
    }
    static model::CalculationSettings& calculation() { return session().dataModel().calculationSettings(); }
};

TEST_F(Settings, EditsTakeEffectAtBackAndSurviveARestart) {
    Options::setValue(OptionId::PLMode, 1);  // not the default
    restartAndLogIn();
    openSettings("OLgeneral"_text);
    EXPECT_TRUE(sees("In units, or as USD that you gain or lose with each pip"));
    choose("plMode", "OLplMode0"_text);
    choose("defaultTab", "TabPositions"_text);
    scrollToOption("historySize");
    typeNumber("historySize", "5000");
    scrollToOption("notifyOfUpdates");
    tapControl("notifyOfUpdates");
    EXPECT_EQ(calculation().plMode(), model::PLMode::Total);

    goBack();
    for (const bool restarted : {false, true}) {
        SCOPED_TRACE(restarted);
        if (restarted) restartAndLogIn();
        EXPECT_EQ(calculation().plMode(), model::PLMode::Lot);
        EXPECT_EQ(calculation().historySize(), 1000);
        EXPECT_FALSE(Options::getBoolean(OptionId::NotifyOfUpdates));
    }
    EXPECT_FALSE(sees("EUR/USD")) << "the first tab is no longer the rates";
}

// A wrong name in the descriptor would leave a row without a control.
TEST_F(Settings, EachOptionHasAnEditorThatShowsItsDefault) {
    const auto& group = *Options::optionsInfo().getGroupByName(OptionGroupId::Mobile);
    int edited = 0;
    for (std::size_t i = 0; i < group.categoryCount(); ++i) {
        const auto& category = *group.getCategory(i);
        for (std::size_t j = 0; category.isVisible() && j < category.optionCount(); ++j) {
            const auto& option = *category.getOption(j);
            if (!option.isVisible()) continue;
            const auto editor = OptionEditor::create(option);
            ASSERT_TRUE(editor) << option.name();
            editor->show(option.defaultValue());
            EXPECT_TRUE(editor->value().looselyEquals(option.defaultValue())) << option.name();
            ++edited;
        }
    }
    EXPECT_GT(edited, 10);
}

TEST_F(Settings, ResetNeedsAYesAndWritesAtOnce) {
    Options::setValue(OptionId::PLMode, 1);
    openSettings("OLgeneral"_text);
    tapText("BtnDefaultOrder"_text);
    tapText("BtnNo"_text);
    EXPECT_EQ(calculation().plMode(), model::PLMode::Total);
    tapText("BtnDefaultOrder"_text);
    tapText("BtnYes"_text);
    EXPECT_EQ(calculation().plMode(), model::PLMode::Lot);
    goBack();
    EXPECT_EQ(calculation().plMode(), model::PLMode::Lot);
}

TEST_F(Settings, ALostLineClosesAnOpenList) {
    openSettings("OLgeneral"_text);
    tapControl("plMode");
    ASSERT_TRUE(sees("BtnCancel"_text));
    session().forceReconnect();
    advance(5000);
    EXPECT_TRUE(phone->popups().popups().empty()) << testing::PrintToString(everything());
}

TEST_F(Settings, AValueThatTheListLacksIsLeftAlone) {
    Options::setValue(OptionId::RefreshRateCell, 1234);
    openSettings("OLgeneral"_text);
    goBack();
    EXPECT_EQ(Options::getInt(OptionId::RefreshRateCell), 1234);
}

TEST_F(Settings, APickedColourIsStored) {
    const auto before = Options::getUint("chartAscColor"), other = Options::getUint("chartDescColor");
    const auto page = TradingApplication::instance().viewFactory().make(Screen::optionCategoryView);
    dynamic_cast<OptionCategoryViewController&>(*page).setCategoryId("chartView");
    advance(1000);
    tapControl("chartAscColor");
    std::vector<ui::ColorButton*> swatches;
    collect(*phone->popups().popups().back(), swatches);
    const auto picked = swatches.at(3)->color();
    ASSERT_NE(picked, before);
    tap(*swatches.at(3));
    advance(500);
    goBack();
    EXPECT_EQ(Options::getUint("chartAscCandleColor"), picked);
    restartAndLogIn();
    EXPECT_EQ(Options::getUint("chartAscColor"), picked);
    EXPECT_EQ(Options::getUint("chartAscCandleColor"), picked) << "the chart keeps its own copy";
    EXPECT_EQ(Options::getUint("chartDescColor"), other);
}

TEST_F(Settings, TheAccountBarShowsTheTickedFiguresAndKeepsOne) {
    Options::setValue(OptionId::AccountLabels, "5,3,99");
    openSettings("LbAccountBar"_text);
    tapAt(visibleText("LbBalance"_text));
    tapAt(visibleText("LbEquity"_text));
    EXPECT_EQ(Options::getString(OptionId::AccountLabels), "5");
    goBack();
    goBack();
    EXPECT_TRUE(sees("LbEquity"_text));
    EXPECT_FALSE(sees("LbBalance"_text));
}

TEST_F(Settings, FeedbackAndCallsGoToTheDevice) {
    openSettings("LbFeedback"_text);
    tapText("LbFeedback"_text);
    ASSERT_EQ(device.opened.size(), 2u) << "the row can be chosen again";
    EXPECT_THAT(device.opened[0],
                StartsWith("mailto:feedback@ambrel.example?subject=Ambrel%20feedback%20for%20Test%201.0"
                           "&body=%0A%0AApp%20Version"));
    EXPECT_THAT(device.opened[0], HasSubstr("640x1136"));
    tapText("LbCallUs"_text);
    tapText("LbCallGermany"_text);
    EXPECT_EQ(device.opened.back(), "tel:0012025550104");

    device.opensLinks = false;  // a desktop without a telephone and a mail program
    tapText("LbCallHongKong"_text);
    EXPECT_TRUE(sees("This device cannot make calls. The number is 0012025550102."));
}

TEST_F(Settings, EachInformationPageLeadsBackToTheList) {
    openSettings();
    EXPECT_TRUE(sees("trader"));
    for (const auto& page : {"LbAbout"_text, "LbCallUs"_text, "TitleEULA"_text}) {
        tapText(page);
        EXPECT_FALSE(sees("LbFeedback"_text)) << page;
        back();
        advance(1000);
        EXPECT_TRUE(sees("LbFeedback"_text)) << page;
    }
    const auto& list = control<stage::List>("listCategories");
    EXPECT_TRUE(list.rendererAt(list.dataProvider()->length() - 1)) << "the last entry is still in view";
}

TEST_F(Settings, AnUncaughtErrorOffersAReportAndEndsTheApplication) {
    base::Log::setErrorSink([](std::string_view) {});
    client().reportError(std::make_exception_ptr(std::runtime_error("a&b=c")));
    advance(500);
    TradingApplication::instance().closePopups();  // as a reconnect does
    tapText("BtnSendReport"_text);
    ASSERT_EQ(device.opened.size(), 1u);
    EXPECT_THAT(device.opened[0], HasSubstr("Crash%20Report&body="));
    EXPECT_THAT(device.opened[0], HasSubstr("a%26b%3Dc"));
    EXPECT_THAT(device.opened[0], testing::Not(HasSubstr(session().sessionId())));
    EXPECT_EQ(device.exitCode, 1);
}

}  // namespace
}  // namespace mobile
