// The chart library's dialog of a rectangle, and the window that it is shown in.
#include "mobile/chart/dialogs/ChartDialogs.h"

#include "base/ResourceManager.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/PropertiesDialogsManager.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "chart/elements/shapes/RectangleElement.h"
#include "mobile/ChartOnPhone.h"
#include "mobile/chart/dialogs/Dialog.h"
#include "mobile/chart/dialogs/TimeDateField.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

// Puts one rectangle with known settings on an open chart. The tests open its dialog, work on it
// through the controls, and compare with settings(), which reads the shape itself and not the
// dialog.
class ChartDialogs : public ChartOnPhone {
protected:
    ChartDialogs() {
        openChart();
        installChartDialogs(phone->styles());

        const auto settings = std::make_shared<chart::RectangleSettings>();
        settings->loadDefaults();
        settings->name = "Box";
        // The quarter of a second cannot be seen in the date field, which ends at seconds. It
        // reveals whether OK rewrites a date that nobody has edited.
        settings->startDate = shownChart().getHistory()->getDate(10) + 250ms;
        settings->endDate = shownChart().getHistory()->getDate(30);
        settings->startRate = 1.2;
        settings->endRate = 1.1;
        rectangle->setSettings(settings);
        shownChart().elementsManager().addElement(*shownChart().getPriceArea(), rectangle);
    }

    Dialog& open(bool creation = false) {
        chart::PropertiesDialogsManager::showPropertiesDialog(*rectangle, shownChart().getPriceArea()->getCanvas(),
                                                              creation);
        advance(100);
        // The newest dialog is the last in the list. The reference is valid only as long as that
        // dialog stays open.
        return *Dialog::openDialogs().back();
    }
    const chart::RectangleSettings& settings() const {
        return dynamic_cast<const chart::RectangleSettings&>(*rectangle->settings());
    }
    // Lists the enabled buttons in a fixed order with a space after each, hence the space at the
    // end of expected texts such as "reset apply ok ".
    std::string enabledButtons() const {
        std::string enabled;
        for (const std::string name : {"setDefault", "reset", "apply", "ok"})
            enabled += control(name + "Button").enabled() ? name + " " : "";
        return enabled;
    }
    void answer(std::string_view buttonId, std::string_view answer) {
        tapControl(buttonId);
        advance(200);
        tapText(answer);
    }
    void dragFrom(stage::Point from, stage::Point offset) {
        press(from);
        moveTo({from.x + offset.x, from.y + offset.y});
        release();
        frame();
    }

    // Initialised before the constructor's body runs, which already gives it settings and adds it
    // to the chart.
    const std::shared_ptr<chart::RectangleElement> rectangle = std::make_shared<chart::RectangleElement>();
};

TEST_F(ChartDialogs, EditsReachTheShapeAtApplyAndOKOnly) {
    const auto start = settings().startDate;
    open();
    EXPECT_EQ(enabledButtons(), "ok ");
    check("showLabelCheck");
    EXPECT_EQ(enabledButtons(), "setDefault reset apply ok ");
    // The tick has changed the dialog's state only; the shape follows at Apply.
    EXPECT_FALSE(settings().showLabel);
    tapControl("applyButton");
    EXPECT_TRUE(settings().showLabel);

    tapText("TabTitlePosition"_text);
    typeNumber("endRateEdit", "1.15");
    enter("endDateEdit", "12/31/2030 09:30:15");
    tapText("TabTitlePosition"_text);  // inside a text field, the application takes Enter for itself
    key(stage::Key::enter);
    EXPECT_TRUE(Dialog::openDialogs().empty());
    EXPECT_EQ(settings().endRate, 1.15);
    EXPECT_EQ(settings().endDate.fields().second, 15);
    // Holds only if the untouched start date kept its 250 milliseconds.
    EXPECT_EQ(settings().startDate, start);

    open();
    tapControl("resetNameButton");
    EXPECT_EQ(control<stage::TextInput>("nameEdit").text(), "Rectangle 1");
    // Escape drops the edit, so the shape is still called "Box" although the field already showed
    // the default name.
    key(stage::Key::escape);
    EXPECT_TRUE(Dialog::openDialogs().empty());
    EXPECT_EQ(settings().name, "Box");
}

TEST_F(ChartDialogs, ADateIsTypedInTheOrderOfTheLanguage) {
    // With German first in the chain, the day comes before the month: 05.12. is the 5th of
    // December, where the American order would give the 12th of May.
    base::ResourceManager::instance().setLocaleChain({"de_DE", "en_US"});
    open();
    tapText("TabTitlePosition"_text);
    enter("endDateEdit", "05.12.2030 19:30:15");
    key(stage::Key::enter);
    tapControl("okButton");
    const auto end = settings().endDate.fields();
    EXPECT_EQ(std::pair(end.month, end.day), std::pair(12, 5));
}

TEST_F(ChartDialogs, AnInvalidPageBlocksOKUntilThatPageIsCorrected) {
    open(true);
    tapText("TabTitlePosition"_text);
    enter("startDateEdit", "yesterday");
    key(stage::Key::enter);
    EXPECT_TRUE(sees("MsgInvalidDate"_text));
    tapText("TabTitleParameters"_text);
    check("showLabelCheck");
    // The edit on this page is valid, yet the wrong date on the other one keeps OK and the storing
    // of defaults disabled.
    EXPECT_EQ(enabledButtons(), "reset ");

    tapText("TabTitlePosition"_text);
    enter("startDateEdit", "01/02/2020 10:00:00");
    // The date is right now, but the page stays invalid because 100.5 is not accepted as a rate.
    // Both fields must be correct before the buttons return.
    typeNumber("startRateEdit", "100.5");
    EXPECT_EQ(enabledButtons(), "reset ");
    typeNumber("startRateEdit", "1.5");
    EXPECT_EQ(enabledButtons(), "setDefault reset ok ");  // a new shape has no Apply
}

TEST_F(ChartDialogs, DefaultsAreStoredAndResetAfterAConfirmation) {
    // Loads the stored defaults into new settings, so the result does not depend on the rectangle
    // or on the open dialog.
    const auto labelIsDefault = [] {
        chart::RectangleSettings fresh;
        fresh.loadDefaults();
        return fresh.showLabel;
    };
    open();
    check("showLabelCheck");
    answer("setDefaultButton", "BtnNo"_text);
    EXPECT_FALSE(labelIsDefault());
    answer("setDefaultButton", "BtnYes"_text);
    EXPECT_EQ(enabledButtons(), "reset apply ok ");
    answer("resetButton", "BtnYes"_text);
    // Reset returns to the shape's own values, without the label. Nothing is left to reset or
    // apply, but the values now differ from the defaults just stored, so these could be set again.
    EXPECT_EQ(enabledButtons(), "setDefault ok ");
    tapControl("closeBox");
    EXPECT_TRUE(labelIsDefault());
    EXPECT_FALSE(settings().showLabel);
}

TEST_F(ChartDialogs, AWindowIsMovedAndResizedAndOpensWhereItWasLeft) {
    const auto openWindow = [this] {
        auto window = stage::make<Dialog>();
        window->setId("sample");
        window->isResizable = true;
        window->setWidth(300);
        window->setHeight(200);
        window->setMinWidth(250);
        window->open(shownChart(), true);
        advance(100);
        return window;
    };
    const auto window = openWindow();
    // The window opens around the point (320, 568): 320 - 150 = 170 and 568 - 100 = 468.
    EXPECT_EQ(window->bounds(), (stage::Rect{170, 468, 300, 200}));
    dragFrom({176, 490}, {-70, -68});  // just inside the band that resizes
    EXPECT_EQ(window->bounds(), (stage::Rect{100, 400, 300, 200}));
    // Grips the lower left corner. Moving it 120 to the right would leave a width of 180, so the
    // minimum of 250 stops the left edge at 400 - 250 = 150. The height grows by the full 40.
    dragFrom({105, 598}, {120, 40});
    EXPECT_EQ(window->bounds(), (stage::Rect{150, 400, 250, 240}));

    tapControl("closeBox");
    // This is a new window, set to 300 by 200 again, yet it takes over both the place and the size
    // of the one just closed.
    EXPECT_EQ(openWindow()->bounds(), (stage::Rect{150, 400, 250, 240}));
    Dialog::closeOpenDialogs();
    EXPECT_EQ(phone->popups().modalCount(), 0);
}

TEST(ExtendedDateFormatter, ReadsATextByItsPattern) {
    using base::CivilTime;
    // An empty date means that the text is refused. Doubled letters demand two digits, while a
    // single J takes one or two. A month of 13 or an hour of 24 is refused, but a day past the end
    // of its month runs on: February 2024 has 29 days, so the 31st becomes March 2. Without a date
    // in the pattern the result falls on January 1, 1900, and a year of two digits counts from
    // 1900.
    const struct {
        std::string_view pattern, text;
        std::optional<CivilTime> date;
    } cases[] = {
        {"MM/DD/YYYY JJ:NN", "03/15/2024 09:30", CivilTime::of(2024, 3, 15, 9, 30)},
        {"MM/DD/YYYY JJ:NN", "03/15/2024 9:30", {}},
        {"MM/DD/YYYY JJ:NN", "03/15/2024 24:00", {}},
        {"J:NN", "9:30", CivilTime::of(1900, 1, 1, 9, 30)},
        {"J:NN", "12:30", CivilTime::of(1900, 1, 1, 12, 30)},
        {"YYYY-MM-DD", "2024-3-15", {}},
        {"YYYY-MM-DD", "2024-03-15x", {}},
        {"YYYY-MM-DD", "2024-13-01", {}},
        {"YYYY-MM-DD", "", {}},
        {"YYYY-MM-DD", "2024-02-31", CivilTime::of(2024, 3, 2)},
        {"DD.MM.YY", "05.06.24", CivilTime::of(1924, 6, 5)},
    };
    for (const auto& [pattern, text, date] : cases)
        EXPECT_EQ(ExtendedDateFormatter(pattern).parseDateString(text), date) << text;
}

}  // namespace
}  // namespace mobile
