/*
 * Adds a list of calendar events to the tablet's instrument pane and keeps it matched to the row
 * shown. The list lives from initialize to finalize and is rebuilt when the feeds are renewed,
 * since it holds the transport it was built with. Each change of row passes its symbol on through
 * setupRowContent, which startEventList also calls for a new list.
 */
#include "mobile/details/rates/SymbolDetailsTabletViewController.h"

#include "base/ports/Ports.h"
#include "mobile/details/RowDetailsTabletLayoutController.h"
#include "mobile/details/rates/SymbolDetailsView.h"
#include "mobile/feeds/calendar/CalendarShortListController.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/rates/SymbolDetailsController.h"
#include "model/enums/InstrumentType.h"

namespace mobile {

void SymbolDetailsTabletViewController::initialize() {
    SymbolDetailsViewController::initialize();
    startEventList();
    mFeedsRenewed = Feeds::instance().subscribe(Feeds::RENEWED, [this](base::Event&) {
        stopEventList();
        // A pane that is off the stage gets no new list here, and mEvents stays null.
        if (view()->stage()) startEventList();
    });
}

// The pane may have been in view since last week.
void SymbolDetailsTabletViewController::activate() {
    SymbolDetailsViewController::activate();
    if (mEvents) Feeds::instance().updateCalendar();
}

void SymbolDetailsTabletViewController::finalize() {
    // The subscription ends first, so that a renewal can't start another list once this one is
    // stopped.
    mFeedsRenewed.end();
    stopEventList();
    SymbolDetailsViewController::finalize();
}

std::shared_ptr<RowDetailsController> SymbolDetailsTabletViewController::createController() {
    auto controller = std::make_shared<SymbolDetailsController>(dataModel());
    // The flash controller is read once, here; one set later would not reach this controller.
    controller->setExternalFlashController(externalFlashController());
    controller->setView(detailsView());
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> SymbolDetailsTabletViewController::createLayoutController() {
    return std::make_shared<RowDetailsTabletLayoutController>(*this);
}

// ---- calendar events

void SymbolDetailsTabletViewController::startEventList() {
    const auto& feeds = Feeds::instance();
    feeds.updateCalendar();
    mEvents = std::make_shared<CalendarShortListController>(
        *dynamic_cast<SymbolDetailsView&>(detailsView()).eventList, feeds.calendarTransport(), ports().loop,
        viewConfig().dateConverter);
    // The symbol is set before the list is initialized, so that it starts with the right filter.
    setupRowContent();
    mEvents->initialize();
}

void SymbolDetailsTabletViewController::stopEventList() {
    // The member is emptied before finalize runs, so a second stop finds nothing to do.
    if (const auto events = std::exchange(mEvents, nullptr)) events->finalize();
}

void SymbolDetailsTabletViewController::setupRowContent() {
    // There may be no list, before the first start or after a stop; startEventList makes up for
    // the call skipped here.
    if (!mEvents) return;
    // Only a forex row has its symbol passed on; for another instrument type, or with no row, the
    // list gets nullopt.
    const bool isForex = row() && row()->getInt("instrumentType") == model::InstrumentType::Forex;
    mEvents->setSymbol(isForex ? std::optional(row()->getString("currency")) : std::nullopt);
}

}  // namespace mobile
