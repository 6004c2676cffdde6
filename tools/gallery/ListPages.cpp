/*
 * Fills gallery sections with the list controls, fed with made-up rows. Lists that screens show
 * edge to edge go through one helper that cancels the margin of the gallery's column, while the
 * pagers are added directly. Heights are added up from the rows to be seen, so a change to a row's
 * height or to the number of rows has to be repeated in the sum.
 */
#include "base/Record.h"
#include "gallery/Page.h"
#include "gallery/TradingLists.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/PagerControl.h"
#include "ui/lists/PagerControlItemData.h"

namespace gallery {

namespace {

// Over the full width of the screen, as screens show them.
void addWide(stage::Group& column, std::shared_ptr<stage::Component> list) {
    // The list is wider than its parent: its negative sides undo the margin of 20 that makeGallery
    // puts around the column. The two numbers have to change together. The group in between gives
    // the list a parent in which left and right can be set.
    auto place = stage::make<stage::Group>();
    place->setPercentWidth(100);
    list->setLeft(-scaled(20));
    list->setRight(-scaled(20));
    place->addChild(std::move(list));
    column.addChild(place);
}

void addRates(stage::Group& column) {
    const auto rates = stage::make<TradingList>(TradingList::Kind::rates);
    // Room for one part of 56 and five rows. The row heights are already chosen by density, so
    // they must not go through scaled as well.
    rates->setHeight(scaled(56) + 5 * stage::byDensity<double>(52, 80, 100));
    addWide(column, rates);
    // The selection waits until the list has been set up, and the price moves wait for one more
    // turn after it, so they meet a list that already has a selected row.
    rates->callLater([&list = *rates] {
        list.list().setSelectedIndex(3);
        list.callLater([&list] { list.movePrices(8); });  // some up, some down
    });
}

void addPositions(stage::Group& column) {
    const auto positions = stage::make<TradingList>(TradingList::Kind::positions);
    // Two parts of 56 and three rows, whose heights again come by density and stay unscaled.
    positions->setHeight(2 * scaled(56) + 3 * stage::byDensity<double>(47, 70, 93));
    addWide(column, positions);
}

void addGroups(stage::Group& column) {
    auto list = stage::make<ui::AdvancedList>();
    ui::AdvancedListGroups groups;
    for (const char* name : {"Monday", "Tuesday", "Wednesday"}) {
        auto group = std::make_shared<ui::AdvancedListGroup>();
        group->label = name;
        // The group is added to the list only further down, so the size is 1 while the second one
        // is made: Tuesday alone starts expanded.
        group->isExpanded = groups.size() == 1;
        for (const char* event : {"Interest rate decision", "Unemployment", "Retail sales"})
            group->items.push_back(std::make_shared<base::Record>(base::Record{{"label", event}}));
        groups.push_back(group);
    }
    list->setGroupHeight(scaled(66));
    list->setItemHeight(scaled(72));
    list->setGroups(groups);
    // Three group headers and the three rows of the one expanded group: 198 + 216 = 414 at density
    // 320. Expanding another group by default would need 216 more.
    list->setHeight(scaled(3 * 66 + 3 * 72));
    addWide(column, list);
}

void addChoices(stage::Group& column) {
    struct Choice {
        const char *label, *description;
        bool checked, flagged;
    };
    constexpr Choice choices[] = {{"Moving average", "Overlay", true, true},
                                  {"Bollinger bands", "Overlay", false, false},
                                  {"Relative strength index", "Oscillator", true, false}};
    // The same three choices twice: first checked by selecting rows, several at a time, then with
    // descriptions, flags and navigation and a single selection.
    for (const bool bySelection : {true, false}) {
        auto list = stage::make<ui::CheckedList>();
        auto rows = std::make_shared<base::ObservableList>();
        for (const auto& each : choices) {
            auto row = std::make_shared<base::Record>(
                base::Record{{"label", each.label}, {"checked", each.checked}, {"isFlagged", each.flagged}});
            // Left out of the first list altogether, so its rows have no such field.
            if (!bySelection) row->set("description", each.description);
            rows->add(row);
        }
        list->setCheckBySelection(bySelection);
        list->setAllowMultipleSelection(bySelection);
        list->setShowFlag(!bySelection);
        list->setShowNavigation(!bySelection);
        list->setDataProvider(rows);
        // Rows 0 and 2 are those whose checked field is true, so selection and check marks agree
        // in the first list. In the second, the selected row 1 is one that isn't checked.
        list->setSelectedIndices(bySelection ? std::vector{0, 2} : std::vector{1});
        addWide(column, list);
    }
}

void addSteps(stage::Group& column) {
    using ui::PagerControlItemData;
    using State = PagerControlItemData::State;
    // The first pager stands at its first step; the second has one complete step and an incomplete
    // one after it.
    constexpr State states[][3] = {
        {PagerControlItemData::ACTIVE, PagerControlItemData::EMPTY, PagerControlItemData::EMPTY},
        {PagerControlItemData::COMPLETE, PagerControlItemData::INCOMPLETE, PagerControlItemData::EMPTY}};
    for (const auto& each : states) {
        auto steps = std::make_shared<base::ObservableList>();
        // The number comes from the length before the entry is added, so the steps are called "1",
        // "2" and "3".
        for (const State state : each)
            steps->add(std::make_shared<PagerControlItemData>(std::to_string(steps->length() + 1), state));
        auto pager = stage::make<ui::PagerControl>();
        pager->setDataProvider(steps);
        pager->setPercentWidth(100);
        column.addChild(pager);
    }
}

}  // namespace

void addListSections(Sections& sections) {
    sections.insert(sections.end(), {{"Rates", addRates},
                                     {"Positions", addPositions},
                                     {"Groups", addGroups},
                                     {"Choices", addChoices},
                                     {"Steps", addSteps}});
}

}  // namespace gallery
