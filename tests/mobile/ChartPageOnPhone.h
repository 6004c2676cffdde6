// A client with a session on a quiet market, and the ways to a details page's chart, its menu and its shortcuts.
#pragma once

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "driver/DirectChart.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/settings/SettingsOnPhone.h"
#include "stage/controls/Scroller.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {

// Opens a chart from a list row and works its page through what is on the phone's stage. openRow
// comes first, since the other steps look up the chart, menu entries and button bar afresh on each
// call and keep no pointers between them. showsChart is the one to ask while a chart may be
// absent.
class ChartPageOnPhone : public SettingsOnPhone {
protected:
    using OptionId = config::OptionId;
    using Options = config::Options;

    template <class T>
    std::vector<T*> visible() const {
        std::vector<T*> found;
        collect(*phone, found);
        return found;
    }
    chart::ChartControl& shownChart() const { return driver::DirectChart::controller(*phone).control(); }
    bool showsChart() const { return driver::DirectChart::find(*phone) != nullptr; }
    bool draws(std::string_view command) const { return std::ranges::count(drawing(shownChart()), command) > 0; }

    void openRow(std::string_view tab = "TabRates"_text, std::string_view text = "EUR/USD") {
        showTab(tab);
        tapText(tab);
        tapText(text);
        advance(1500);
    }
    // Puts the object's top edge at the middle of the viewport, as far as the content allows.
    // Scrolled to 100, with the object 500 below the viewport's top and a height of 400, the
    // target is 100 + 500 - 200 = 400; content 700 high limits that to 300.
    void scrollTo(stage::DisplayObject& object) {
        auto& content = *object.ancestor<stage::Scroller>()->viewport();
        const double top = content.verticalScrollPosition() + object.localToGlobal({}).y -
                           content.parent()->localToGlobal({}).y - content.height() / 2;
        content.setVerticalScrollPosition(
            std::clamp(top, 0.0, std::max(0.0, content.contentHeight() - content.height())));
        frame();
    }
    void choose(std::string_view text) {
        ASSERT_TRUE(sees(text)) << text;
        // An entry further down a scrolling list has to be brought into view before the tap; text
        // outside a scroller is tapped where it stands.
        if (visibleText(text).ancestor<stage::Scroller>()) scrollTo(visibleText(text));
        tapAt(visibleText(text));
        advance(1000);
    }
    void chooseInMenu(std::string_view text) {
        tapControl("customizeButton");
        choose(text);
    }

    // With no bar on the stage, at(0) throws instead of handing out a bad reference.
    ui::IconButtonBar& shortcuts() const { return *visible<ui::IconButtonBar>().at(0); }
    void tapShortcut(std::size_t index) {
        tap(shortcuts().rendererAt(index)->component());
        advance(1000);
    }
    // A digit for each button: 1 if it is selected.
    std::string shortcutStates() const {
        std::string states;
        for (std::size_t i = 0; i < shortcuts().dataProvider()->length(); ++i)
            states += shortcuts().rendererAt(i)->selected() ? '1' : '0';
        return states;
    }
};

}  // namespace mobile
