/*
 * Builds the menu as one column of children from constant tables of entries: bars for choices that
 * exclude one another, buttons for the size, and rows for the rest. `create` asks the processor
 * what is selected, what is available and how large the chart is. A change or click is then turned
 * into a ChartMenuContainerEvent with the entry's command, dispatched from this container. Auto
 * scale takes another path: it raises no command here, and the owner reads and sets it through
 * `autoScale` and `setAutoScale`.
 */
#include "mobile/chart/menu/ChartMenuContainer.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/commands/ChartMenuCommandProcessor.h"
#include "mobile/chart/controls/ChartIcon.h"
#include "mobile/chart/controls/ChartMenuToggleItemRenderer.h"
#include "mobile/chart/menu/ChartMenuContainerEvent.h"
#include "stage/controls/Button.h"
#include "stage/controls/ButtonBar.h"
#include "stage/styles/ByDevice.h"
#include "ui/skins/buttons/StyledIcon.h"

namespace mobile {
namespace {

using enum ChartMenuCommand;
using Text = config::ViewResourceId;

// The order of a bar's table is the order of its buttons, and `addBar` uses the button's index to
// find the command. Its handler keeps a span onto the table, so the table must have static
// storage.
constexpr ChartMenuEntry displayModeEntries[] = {
    {ModeCandlestick, Text::LbChartTypeCandle, ChartIcon::Candles},
    {ModeBar, Text::LbChartTypeBar, ChartIcon::Bars},
    {ModeLine, Text::LbChartTypeOHLC, ChartIcon::Line},
};
constexpr ChartMenuEntry priceEntries[] = {{PriceBid, Text::BtnBid}, {PriceAsk, Text::BtnAsk}};
// Two pairs of opposites. `create` shows the entry that leads away from the present state, such as
// restoreEntry when the chart is maximized.
constexpr ChartMenuEntry maximizeEntry{ViewMaximize, Text::LbMaximize, ChartIcon::Maximize},
    restoreEntry{ViewRestore, Text::LbMinimize, ChartIcon::Minimize},
    expandEntry{ViewExpand, Text::LbStretch, ChartIcon::Stretch},
    collapseEntry{ViewCollapse, Text::LbRestore, ChartIcon::NormalSize};
constexpr ChartMenuEntry toolEntries[] = {
    {ToolDefault, Text::LbDefaultTool, ChartIcon::Move},
    {ToolCrosshair, Text::LbCrosshair, ChartIcon::Crosshair},
    {ToolRuler, Text::LbRulerTool, ChartIcon::Ruler},
};
constexpr ChartMenuEntry elementEntries[] = {
    {ElementsIndicators, Text::LbIndicators, ChartIcon::Indicators},
    {ElementsTrendLines, Text::LbTrendLine, ChartIcon::TrendLine},
    {ElementsFibonacci, Text::LbFibonacci, ChartIcon::Expansion},
    {ElementsShapes, Text::LbShapes, ChartIcon::Shapes},
    {ElementsList, Text::LbLineElements, ChartIcon::Elements},
};
constexpr ChartMenuEntry informationEntries[] = {{InfoHighLowHistory, Text::LbHighLowHistory, ChartIcon::HighLow}};
constexpr ChartMenuEntry templateEntries[] = {
    {TemplatesSave, Text::LbSaveChartTemplate, ChartIcon::SaveTemplate},
    {TemplatesLoad, Text::LbLoadChartTemplate, ChartIcon::LoadTemplate},
};
constexpr ChartMenuEntry shortcutEntries[] = {{Shortcuts, Text::LbChartShortcuts}};

struct MenuGaps {
    double aboveLabel, belowLabel, betweenControls;
};

MenuGaps menuGaps() { return stage::byDensity<MenuGaps>({15, 7, 10}, {22, 10, 15}, {31, 14, 20}); }

}  // namespace

// The toggle is made once and added again by each `create`, so its checked state outlives a
// rebuild and can be set before the first one.
ChartMenuContainer::ChartMenuContainer()
    : mAutoScale(stage::make<ChartMenuToggleItemRenderer>(Text::LbChartAutoScale, ChartIcon::AutoScale)) {}

void ChartMenuContainer::create(const ChartMenuCommandProcessor& chart) {
    // Emptying the menu first lets `create` run again, and lets the first `addSection` see that
    // nothing is above it.
    removeChildren();
    addSection(Text::LbChartOptions);
    addBar(displayModeEntries, chart);
    addGap(menuGaps().betweenControls);
    addBar(priceEntries, chart);
    // Kept because `setMaximizable` needs it later; the expand button below is not kept.
    mMaximize = addButton(chart.chartSize().maximized ? restoreEntry : maximizeEntry);
    if (!base::DeviceClass::current().isPhone())
        addButton(chart.chartSize().expanded ? collapseEntry : expandEntry);
    addGap(menuGaps().betweenControls);
    addChild(mAutoScale);

    addSection(Text::LbChartTools);
    addBar(toolEntries, chart);
    addBlock(Text::LbChartElements, elementEntries, chart);
    addBlock(Text::LbChartInformation, informationEntries, chart);
    addBlock(Text::LbChartTemplates, templateEntries, chart);
    addGap(menuGaps().belowLabel);
    // Without a label no section is opened, so the gap in front of the shortcuts is added by hand.
    addBlock({}, shortcutEntries, chart);
}

// mMaximize is null until `create` has run, and is dereferenced without a test.
void ChartMenuContainer::setMaximizable(bool maximizable) { mMaximize->setEnabled(maximizable); }
bool ChartMenuContainer::autoScale() const { return mAutoScale->checked(); }
void ChartMenuContainer::setAutoScale(bool autoScale) { mAutoScale->setChecked(autoScale); }

void ChartMenuContainer::addGap(double height) {
    auto gap = stage::make<stage::Component>();
    gap->setHeight(height);
    addChild(std::move(gap));
}

void ChartMenuContainer::addSection(std::string_view labelId) {
    // The first label stands at the top edge, without a gap above it.
    if (!children().empty()) addGap(menuGaps().aboveLabel);
    auto label = stage::make<stage::Label>(base::localizedText(labelId));
    label->setStyleName("chartMenuSection");
    addChild(std::move(label));
    addGap(menuGaps().belowLabel);
}

void ChartMenuContainer::addBar(Entries entries, const ChartMenuCommandProcessor& chart) {
    auto items = std::make_shared<base::ObservableList>();
    int selected = -1;  // a drawing tool has no button
    for (const auto& entry : entries) {
        // The length before the item is added is the index it will get: if the second entry is
        // selected, the list holds one item and `selected` becomes 1.
        if (chart.isSelected(entry.command)) selected = static_cast<int>(items->length());
        items->add(std::make_shared<base::Record>(
            base::Record{{"label", base::localizedText(entry.labelId)}, {"icon", std::string(entry.icon)}}));
    }
    const auto bar = stage::make<stage::ButtonBar>();
    bar->setStyleName("iconsButtonBar");
    bar->setPercentWidth(100);
    bar->setRequireSelection(true);
    bar->setDataProvider(std::move(items));
    // Set after the data provider, because the index refers to its items.
    bar->setSelectedIndex(selected);
    // Subscribed after the first selection is set, so that filling the bar is not taken for a
    // choice. The span is copied into the handler and the bar is held by reference, so the handler
    // doesn't own the bar it listens to.
    keep(bar->subscribe(stage::change, [this, entries, &bar = *bar](base::Event&) {
        dispatch(ChartMenuContainerEvent(entries[bar.selectedIndex()].command));
    }));
    addChild(bar);
}

std::shared_ptr<stage::Button> ChartMenuContainer::addButton(const ChartMenuEntry& entry) {
    auto button = stage::make<stage::Button>();
    button->setStyleName("chartMenuButton");
    button->setPercentWidth(100);
    button->setLabel(base::localizedText(entry.labelId));
    raiseOnClick(*button, entry.command);
    addGap(menuGaps().betweenControls);
    addChild(button);
    // The icon comes last because `styledIcon` takes the button too, which by now has its style
    // name and its place in the menu.
    button->setIcon(ui::styledIcon(entry.icon, *button));
    return button;
}

// Only the rows that can do something; without any, no label either.
void ChartMenuContainer::addBlock(std::string_view labelId, Entries entries,
                                  const ChartMenuCommandProcessor& chart) {
    // Works on a copy, since the table is constant and rows are dropped from it.
    std::vector shown(entries.begin(), entries.end());
    std::erase_if(shown, [&chart](const ChartMenuEntry& entry) { return !chart.isAvailable(entry.command); });
    if (!shown.empty() && !labelId.empty()) addSection(labelId);
    for (const auto& entry : shown) {
        auto row = stage::make<ChartMenuItemRenderer>(entry.labelId, entry.icon);
        // The addresses tell the first and last row, which works because `entry` is a reference
        // into `shown`; a copy would match neither. A single remaining row is both first and last.
        row->setPlaceInBlock(&entry == &shown.front(), &entry == &shown.back());
        // Must come before the row is moved into the menu, as `row` is empty afterwards.
        raiseOnClick(*row, entry.command);
        addChild(std::move(row));
    }
}

void ChartMenuContainer::raiseOnClick(stage::Component& control, ChartMenuCommand command) {
    keep(control.subscribe(stage::click,
                           [this, command](base::Event&) { dispatch(ChartMenuContainerEvent(command)); }));
}

}  // namespace mobile
