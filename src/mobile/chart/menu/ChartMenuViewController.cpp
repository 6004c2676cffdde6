/*
 * Stands between the menu and the chart's command processor. `initialize` fills the menu from the
 * processor and the options, then listens for choices and for changes of the stage's size. A
 * choice passes the tests in `onCommand`, auto scale is stored, and the processor runs the
 * command; a multi-step command leaves the menu open, any other closes it. `saveSettings` notes
 * the scroll position that the next `initialize` restores.
 */
#include "mobile/chart/menu/ChartMenuViewController.h"

#include "base/DeviceClass.h"
#include "base/ports/Ports.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/commands/ChartMenuCommandProcessor.h"
#include "mobile/chart/menu/ChartMenuContainer.h"
#include "mobile/chart/menu/ChartMenuContainerEvent.h"
#include "mobile/chart/menu/ChartMenuView.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/Stage.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {
namespace {

constexpr std::chrono::milliseconds repeatedCommandTime{5000};

}  // namespace

ChartMenuContainer& ChartMenuViewController::menu() const { return *dynamic_cast<ChartMenuView&>(*view()).menu; }

void ChartMenuViewController::initialize() {
    TitledChildViewController::initialize();
    // First, because the scroll position needs the content and `updateMaximizable` needs the
    // button made here.
    menu().create(*mProcessor);
    menu().setAutoScale(config::Options::getBoolean(config::OptionId::ChartAutoScale));
    menu().setVerticalScrollPosition(mScrollPosition);
    updateMaximizable();
    mSubscriptions += menu().subscribe(ChartMenuContainerEvent::COMMAND,
                                       [this](ChartMenuContainerEvent& event) { onCommand(event.command); });
    mSubscriptions += view()->stage()->subscribe(stage::resize, [this](base::Event&) { updateMaximizable(); });
}

void ChartMenuViewController::saveSettings() {
    // A position below zero is kept as 0: -30 becomes 0, 120 stays 120.
    mScrollPosition = std::max(0.0, menu().verticalScrollPosition());
    apply();
}

void ChartMenuViewController::finalize() {
    mSubscriptions.clear();
    TitledChildViewController::finalize();
}

void ChartMenuViewController::apply() {
    config::Options::setValue(config::OptionId::ChartAutoScale, menu().autoScale());
}

// A phone in landscape always shows the chart alone.
void ChartMenuViewController::updateMaximizable() {
    menu().setMaximizable(!base::DeviceClass::current().isPhone() || base::DeviceClass::current().isPortrait());
}

void ChartMenuViewController::onCommand(ChartMenuCommand command) {
    // `accept` is asked last because it records the command; a tap refused by the earlier tests
    // must not block the next one.
    if (!isActive() || navigator()->isAskedToChange() || !accept(command)) return;
    // Closing the page may release the last other reference to this controller. The navigator is
    // fetched beforehand for the same reason, as it is still needed after the page is gone.
    const auto keepAlive = shared_from_this();
    auto& pages = *navigator();
    apply();  // a template that is saved now includes it
    mProcessor->executeFromMenu(command, pages);
    if (isMultiStepCommand(command)) return;
    popView(viewFactory().closeDialogTransition());
    pages.dispatch(base::Event(ui::complete));
}

// A repeated tap must not open a screen twice.
bool ChartMenuViewController::accept(ChartMenuCommand command) {
    const auto now = ports().loop.now();
    // The same command is refused up to and including 5000 ms after it was last accepted, and a
    // refused tap doesn't extend that time. Just the last command is remembered, so A, B, A in
    // quick succession all pass.
    if (command == mLastCommand && now - mLastCommandTime <= repeatedCommandTime) return false;
    mLastCommand = command;
    mLastCommandTime = now;
    return true;
}

}  // namespace mobile
