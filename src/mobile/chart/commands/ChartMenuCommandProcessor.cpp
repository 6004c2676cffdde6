/*
 * Carries out chart commands that arrive by two routes, which meet in run(). execute() passes a
 * toolbar command on directly, while the menu route goes from menuOpened() through
 * executeFromMenu() to executePendingCommand(), with mPending holding the work in between.
 * Multi-step commands go to openScreen() instead, and the selection and template screens report
 * back through the single mScreenResult subscription. bind() has to come first, because the
 * queries and commands read the chart through mChart.
 */
#include "mobile/chart/commands/ChartMenuCommandProcessor.h"

#include "base/DeviceClass.h"
#include "chart/control/ChartControl.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/commands/IChartPage.h"
#include "mobile/chart/commands/ToolSelection.h"
#include "mobile/chart/highlow/HighLowHistoryDialogController.h"
#include "mobile/chart/indicators/IndicatorScreens.h"
#include "mobile/chart/properties/ElementDialogs.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/templates/LoadChartTemplateViewController.h"
#include "mobile/chart/templates/SaveChartTemplateViewController.h"
#include "mobile/pages/SingleSelectionListViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

using config::OptionId;
using config::Options;
using enum ChartMenuCommand;

namespace {

// A stored code that matches no display kind counts as Candle.
chart::DisplayKind currentDisplayKind() {
    return chart::displayKindFromCode(Options::getInt(OptionId::ChartMode)).value_or(chart::DisplayKind::Candle);
}

}  // namespace

void ChartMenuCommandProcessor::bind(std::shared_ptr<ChartViewController> chart, IChartPage& page) {
    mChart = std::move(chart);
    mPage = &page;
}

void ChartMenuCommandProcessor::pageCovered() {
    // The size must be copied before mPage is cleared, because chartSize() asks the page only
    // while that pointer is set.
    mSizeWhenCovered = chartSize();
    mPage = nullptr;
}

// ---- the chart as it is

ChartMenuCommandProcessor::ChartSize ChartMenuCommandProcessor::chartSize() const {
    return mPage ? ChartSize{mPage->isChartMaximized(), mPage->isChartExpanded()} : mSizeWhenCovered;
}

chart::ChartState ChartMenuCommandProcessor::tool() const {
    // Pending work carries the tool to restore, which takes precedence over the control's present
    // state.
    return mPending ? mPending->tool : mChart->control().getState();
}

bool ChartMenuCommandProcessor::isSelected(ChartMenuCommand command) const {
    if (command == ViewMaximize) return chartSize().maximized;
    if (command == ViewExpand) return chartSize().expanded;
    // An empty optional never equals a value, so only the table that knows the command can match.
    // PriceBid, for example, is decided by the price type alone. ViewRestore and ViewCollapse are
    // in no table and are never shown as selected.
    return displayKindOf(command) == currentDisplayKind() || priceTypeOf(command) == mChart->priceType() ||
           toolOf(command) == tool();
}

bool ChartMenuCommandProcessor::isAvailable(ChartMenuCommand command) const {
    switch (command) {
        case ElementsList:
            return !drawings().empty();
        case InfoHighLowHistory:
            return application().session() && !symbol().empty();
        case TemplatesSave:
            return mChart->elementsConfig() != nullptr;
        case TemplatesLoad:
            return mChart->elementsConfig() && !ChartTemplateSerializer(ports().files).getTemplateFiles().empty();
        default:
            return true;
    }
}

std::string ChartMenuCommandProcessor::symbol() const {
    const auto& instrument = mChart->control().instrument();
    return instrument ? instrument->getName() : "";
}

ChartElementRecords ChartMenuCommandProcessor::drawings() const {
    const auto stored = mChart->elementsConfig();
    return stored ? stored->getElementsForSymbol(symbol()) : ChartElementRecords();
}

ChartTemplate ChartMenuCommandProcessor::currentTemplate() const {
    // Needs a non-null elementsConfig(), the same condition under which isAvailable() offers
    // TemplatesSave.
    return {.instrument = symbol(),
            .indicators = mChart->elementsConfig()->indicators,
            .elements = drawings(),
            .priceMode = mChart->priceType(),
            .displayMode = currentDisplayKind(),
            .maximized = chartSize().maximized,
            .expanded = chartSize().expanded,
            .autoScaleEnabled = Options::getBoolean(OptionId::ChartAutoScale),
            .colorScheme = Options::getString(OptionId::ChartColorScheme)};
}

// ---- where commands come from

void ChartMenuCommandProcessor::execute(ChartMenuCommand command) {
    // A second tap can arrive before the page that the first one opened has covered the toolbar.
    if (!mPage || application().view().navigator().isAskedToChange()) return;
    // Must precede the availability check: ElementsList depends on drawings(), which reads the
    // stored elements and not the control.
    if (isMultiStepCommand(command)) mChart->saveElements();
    if (!isAvailable(command)) return mChart->dispatchChartChanged();
    // Pending::tool defaults to DEFAULT, so PriceBid ends an active ruler, whereas ToolRuler
    // selects it. For a multi-step command this step only resets the tool and announces the
    // change.
    run({.command = command});
    if (isMultiStepCommand(command)) openScreen(command, nullptr);
}

void ChartMenuCommandProcessor::menuOpened() {
    // tool() is evaluated before the assignment, so work still pending passes on its tool, while
    // its command is dropped.
    mPending = Pending{.tool = tool()};
    mChart->saveElements();
}

void ChartMenuCommandProcessor::executeFromMenu(ChartMenuCommand command, stage::ViewNavigator& menu) {
    // Choices count only after menuOpened() and while the chart is attached. A later simple
    // command replaces an earlier one.
    if (!mPending || !mChart->isAttached()) return;
    if (isMultiStepCommand(command))
        openScreen(command, std::static_pointer_cast<stage::ViewNavigator>(menu.shared_from_this()));
    else
        mPending->command = command;
}

void ChartMenuCommandProcessor::executePendingCommand() {
    // Empties mPending before running, so that listeners asking for tool() get the control's real
    // state. While the page is covered, the work is kept for a later call.
    if (mPage && mPending) run(*std::exchange(mPending, std::nullopt));
}

// ---- commands that change the chart

void ChartMenuCommandProcessor::run(const Pending& work) {
    if (work.loadedTemplate) applyTemplate(*work.loadedTemplate);
    if (work.command) changeChart(*work.command);
    // With RULER noted before the menu, ModeBar has no tool of its own and brings RULER back,
    // while ElementsArrow switches to Arrow. A menu closed without a choice also restores RULER.
    mChart->control().setState(work.command ? toolOf(*work.command).value_or(work.tool) : work.tool);
    mChart->dispatchChartChanged();
}

void ChartMenuCommandProcessor::changeChart(ChartMenuCommand command) {
    // Tool commands match no branch, as run() sets the tool afterwards. The history checks
    // availability again because the menu route stores commands unchecked. Callers ensure that
    // mPage is set.
    if (const auto kind = displayKindOf(command))
        Options::setValue(OptionId::ChartMode, code(*kind));
    else if (const auto type = priceTypeOf(command))
        mChart->setPriceType(*type);
    else if (command == ViewMaximize || command == ViewRestore)
        mPage->setChartMaximized(command == ViewMaximize);
    else if (command == ViewExpand || command == ViewCollapse)
        mPage->setChartExpanded(command == ViewExpand);
    else if (command == InfoHighLowHistory && isAvailable(command))
        showHighLowHistory();
}

// The load screen has already stored the template's indicators, drawings and display mode.
void ChartMenuCommandProcessor::applyTemplate(const ChartTemplate& loaded) {
    mChart->setPriceType(loaded.priceMode);
    mPage->setChartMaximized(loaded.maximized);
    mPage->setChartExpanded(loaded.expanded);
    // currentTemplate() reads this option back, so the option and the control must receive the
    // same value.
    Options::setValue(OptionId::ChartAutoScale, loaded.autoScaleEnabled);
    mChart->control().setAutoScaleVertically(loaded.autoScaleEnabled);
}

void ChartMenuCommandProcessor::showHighLowHistory() {
    const auto popup = viewFactory().highLowHistory();
    popup->instrument = symbol();
    popup->priceType = mChart->priceType();
    viewFactory().showDialog(popup);
}

// ---- commands that open a screen

void ChartMenuCommandProcessor::openScreen(ChartMenuCommand command, const Navigator& menu) {
    // A tablet opens its popups over the chart, and closes the menu's callout.
    const auto coveredMenu = base::DeviceClass::current().isPhone() ? menu : nullptr;
    // coveredMenu is null on a tablet and for the toolbar. Trend lines, Fibonacci and shapes reach
    // the default branch, which takes the menu itself because it closes it on every device.
    switch (command) {
        case ElementsIndicators:
            return openIndicatorPages(mChart, coveredMenu ? 1 : 0);
        case ElementsList:
            return showLineElementsList(mChart->control(), mChart->elementsConfig(), coveredMenu ? 2 : 1);
        case TemplatesSave:
            return openSaveTemplate(coveredMenu);
        case TemplatesLoad:
            return openLoadTemplate(coveredMenu);
        case Shortcuts:
            viewFactory().make(Screen::chartShortcuts);
            return;
        default:
            return openToolSelection(command, menu);
    }
}

void ChartMenuCommandProcessor::openToolSelection(ChartMenuCommand command, const Navigator& menu) {
    const auto page = viewFactory().listSelection(menu.get());
    ToolSelection::fill(*page, command);
    // The page belongs to the menu, which may close with it.
    mScreenResult =
        page->subscribe(stage::change, [this, &page = *page, owner = std::weak_ptr(menu)](base::Event&) {
            // Locking keeps the menu alive until its complete event is sent. The choice is read
            // before the pops, which may close the page that holds it.
            const auto menu = owner.lock();
            mScreenResult.end();
            executeFromMenu(ToolSelection::chosenTool(page), *menu);
            menu->pop();  // the selection page
            menu->pop();  // the menu
            menu->dispatch(base::Event(ui::complete));
        });
}

void ChartMenuCommandProcessor::openSaveTemplate(const Navigator& coveredMenu) {
    const auto screen = viewFactory().make(Screen::saveChartTemplate);
    screen->setTemplate(currentTemplate());
    // Holding the shared pointer keeps the menu available to pop when the dialog completes.
    mScreenResult = screen->subscribe(ui::complete, [coveredMenu](base::Event&) {
        if (coveredMenu) coveredMenu->pop();
    });
    viewFactory().showDialog(screen);
}

void ChartMenuCommandProcessor::openLoadTemplate(const Navigator& coveredMenu) {
    const auto screen = viewFactory().make(Screen::loadChartTemplate);
    screen->setTarget(mChart->elementsConfig(), symbol());
    mScreenResult = screen->subscribe(ui::complete, [this, &screen = *screen, coveredMenu](base::Event&) {
        // The right side still sees the old mPending, so the tool noted by menuOpened() survives.
        // If the page is still covered after the pop, the template waits for the next
        // executePendingCommand(); otherwise it is applied at once.
        mPending = Pending{.tool = tool(), .loadedTemplate = screen.loadedTemplate()};
        if (coveredMenu) coveredMenu->pop();
        executePendingCommand();
    });
    viewFactory().showDialog(screen);
}

}  // namespace mobile
