/*
 * Fills gallery sections with ready-made controls in fixed states, so that their looks can be
 * compared side by side. Each section function receives an empty column, builds its controls from
 * literal records and adds them; the column then owns them. Most of it is static, but the alert
 * section also opens a real popup on the stage and removes it again when one of its buttons is
 * clicked.
 */
#include "base/ObservableList.h"
#include "base/Record.h"
#include "gallery/Page.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/controls/IconButtonBar.h"
#include "ui/controls/ProgressBar.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/pickers/MobileComboBox.h"
#include "ui/controls/tabs/TabControl.h"
#include "ui/controls/views/MobileAlert.h"

namespace gallery {

namespace {

using stage::make;

// Each inner list holds the fields of one record, and the records keep the order in which they are
// written.
std::shared_ptr<base::ObservableList> entries(std::initializer_list<std::vector<base::Record::Field>> records) {
    auto list = std::make_shared<base::ObservableList>();
    for (const auto& fields : records) list->add(std::make_shared<base::Record>(fields));
    return list;
}

std::shared_ptr<ui::MobileComboBox> combo(std::shared_ptr<base::ObservableList> items, std::string caption) {
    auto result = make<ui::MobileComboBox>();
    result->setCaption(std::move(caption));
    result->setItems(std::move(items));
    // The items have to be set first, as the selection is read back from them. The list must not
    // be empty, because entry 0 is taken.
    result->setSelectedItem(result->items()->at(0));
    result->setPercentWidth(100);
    return result;
}

void addCombos(stage::Group& column) {
    // Both combo boxes below are given this same list, not one each.
    const auto types = entries({{{"label", "Market range"}}, {{"label", "At market"}}, {{"label", "Entry"}}});
    const auto amounts = entries({{{"label", "50K"}}, {{"label", "100K"}}, {{"label", "250K"}}, {{"label", "1M"}}});
    auto lists = row(30);
    lists->addChild(combo(types, "Order type"));
    auto off = combo(types, "Order type");
    off->setEnabled(false);
    lists->addChild(off);
    column.addChild(lists);

    auto fields = row(30);
    auto amount = combo(amounts, "Amount");
    amount->setEditable(true);
    fields->addChild(amount);
    auto edited = combo(amounts, "Amount");
    edited->setEditable(true);
    // The two amount fields differ in this setting alone, so any difference between them on screen
    // comes from it.
    edited->setDisplayFocus(true);
    fields->addChild(edited);
    column.addChild(fields);
}

void addTabs(stage::Group& column) {
    auto tabs = make<ui::TabControl>();
    tabs->setPercentWidth(100);
    // Summary leaves out the enabled field that the other tabs set to true, so the bar also shows
    // a tab without it.
    tabs->setDataProvider(entries({
        {{"label", "Rates"}, {"detailsText", "(42)"}, {"enabled", true}},
        {{"label", "Positions"}, {"detailsText", "(8)"}, {"badgeLabel", "2"}, {"enabled", true}},
        {{"label", "Summary"}, {"detailsText", "(...)"}},
        {{"label", "Closed"}, {"detailsText", "(18)"}, {"enabled", true}},
        {{"label", "Orders"}, {"detailsText", "(3)"}, {"enabled", true}},
        {{"label", "News"}, {"detailsText", "(57)"}, {"enabled", true}},
    }));
    tabs->setSelectedIndex(0);
    column.addChild(tabs);
}

void addBars(stage::Group& column) {
    // Gives two switches, the first with Sell selected and the second with Buy.
    for (const bool sell : {true, false}) {
        auto side = make<ui::ToggleRadioGroup>();
        side->setLeftLabel("Sell");
        side->setRightLabel("Buy");
        side->setLeftSelected(sell);
        side->setPercentWidth(100);
        column.addChild(side);
    }
    auto tools = make<ui::IconButtonBar>();
    tools->setPercentWidth(100);
    // Edit and erase share the selection group "tool", with edit selected at first. Chart names no
    // group, and share turns selection off.
    tools->setDataProvider(entries({
        {{"icon", "icons/edit"}, {"selectionGroup", "tool"}, {"selected", true}},
        {{"icon", "icons/erase"}, {"selectionGroup", "tool"}},
        {{"icon", "icons/chart"}},
        {{"icon", "icons/share"}, {"allowSelection", false}},
    }));
    column.addChild(tools);

    auto progress = row(20);
    for (const double value : {0, 62, 100}) {
        auto bar = make<ui::ProgressBar>();
        bar->setCurrentValue(value);
        bar->setWidth(scaled(100));
        // The cast drops the decimals: std::to_string of the double 62 would give "62.000000%"
        // where "62%" is wanted.
        progress->addChild(captioned(bar, std::to_string(static_cast<int>(value)) + "%"));
    }
    column.addChild(progress);
}

void addAlerts(stage::Group& column) {
    // Makes a new box at each call, so the one lying in the column and those opened by the button
    // are separate objects.
    const auto alert = [] {
        auto box = ui::MobileAlert::create("Delete the entry order on EUR/USD?",
                                           ui::AlertResult::YES | ui::AlertResult::NO);
        box->setTitle("Delete order");
        return box;
    };
    column.addChild(alert());
    auto ask = make<stage::Button>();
    ask->setLabel("Ask");
    // The handler is kept by the button itself, so it holds a raw pointer; a shared one would keep
    // the button alive through its own subscription.
    ask->keep(ask->subscribe(stage::click, [button = ask.get(), alert](stage::PointerEvent&) {
        const auto box = alert();
        auto& popups = button->stage()->popups();
        popups.add(box, nullptr, true);
        popups.center(*box);
        // Either answer closes the box, as the handler doesn't look at which button was clicked.
        // The box keeps this subscription, so it too is captured as a raw pointer.
        box->keep(box->buttonsList()->subscribe(
            ui::ButtonListEvent::CLICK, [&popups, raw = box.get()](ui::ButtonListEvent&) { popups.remove(*raw); }));
    }));
    column.addChild(ask);
}

}  // namespace

void addControlSections(Sections& sections) {
    sections.push_back({"Combo boxes", addCombos});
    sections.push_back({"Tabs", addTabs});
    sections.push_back({"Sides, tools and progress", addBars});
    sections.push_back({"Alert", addAlerts});
}

}  // namespace gallery
