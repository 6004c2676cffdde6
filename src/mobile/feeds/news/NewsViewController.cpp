/*
 * Runs the news page: a selector offers the feeds, the calendar and the videos, and one list
 * controller at a time fills the shared list. bindFeeds subscribes to the sources, builds the
 * entries and shows the stored one; unbindFeeds undoes this when the feeds are renewed or the page
 * ends. The chosen position ties the parts together: it picks the kind of entry, the feed and the
 * stored search. Finished loads pass through onLoaded, which ends the refresh header and the busy
 * state, and update the text for an empty list.
 */
#include "mobile/feeds/news/NewsViewController.h"

#include "base/CrashReport.h"
#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "base/Record.h"
#include "base/ports/Ports.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/feeds/calendar/CalendarDetailedListController.h"
#include "mobile/feeds/calendar/CalendarFilterCalloutController.h"
#include "mobile/feeds/lists/NewsTweetListController.h"
#include "mobile/feeds/lists/VideoDetailedListController.h"
#include "mobile/feeds/news/TabletNewsView.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/lists/PullDownRefreshScroller.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

// By position in the selector, not by kind of entry.
constexpr std::string_view searchOptions[] = {OptionId::NewsSearchTokenFeeds, OptionId::NewsSearchTokenArticles,
                                              OptionId::NewsSearchTokenCalendar, OptionId::NewsSearchTokenVideo};

// By kind of entry.
constexpr struct {
    std::string_view tracked, logged;
} feedWords[] = {{"Real Time News", "Display Real Time News"},
                 {"Articles", "Display Articles"},
                 {"Calendar", "Display calendar"},
                 {"Videos", "Display video feed"}};

}  // namespace

NewsViewController::NewsViewController() : ViewControllerBase(TradingViewId::News) {}

TabletNewsView& NewsViewController::newsView() const { return dynamic_cast<TabletNewsView&>(*view()); }

void NewsViewController::initialize() {
    ViewControllerBase::initialize();
    auto& page = newsView();
    mControls += page.searchInput->subscribe(stage::change, [this, &page](base::Event&) {
        // There is no list once the feeds are unbound or where binding was declined.
        if (!mList) return;
        mList->setFilterText(page.searchInput->text());
        // Comes after the filter, since the text depends on the rows that are left.
        updateEmptyText();
        // Kept for each position, so show can bring it back when the trader returns to the entry.
        Options::setValue(searchOptions[mPosition], page.searchInput->text());
    });
    if (base::DeviceClass::current().isPhone()) {
        mControls += page.filterButton->subscribe(
            stage::click, [](base::Event&) { viewFactory().openDialog(Screen::calendarFilter); });
    } else {
        mFilterCallout = std::make_shared<CalendarFilterCalloutController>(page.filterButton);
        mFilterCallout->initialize();
    }
    mControls += page.detailedList->subscribe(ui::RefreshEvent::REFRESH, [this](base::Event&) {
        if (!mList) return;
        // Noted before the load begins, because onLoaded measures from it how long the header has
        // been shown.
        mRefreshStart = ports().loop.now();
        reload();
    });
    mControls += Feeds::instance().subscribe(Feeds::RENEWED, [this](base::Event&) {
        // The old list must let go of the shared view and the old subscriptions must end before
        // binding adds new ones.
        unbindFeeds();
        bindFeeds();
    });
    bindFeeds();
}

void NewsViewController::activate() {
    ViewControllerBase::activate();
    if (!mList) return;
    const auto kind = mEntries[mPosition];
    // The comparison covers tweets and articles, so Kind must keep both ahead of the calendar and
    // the videos.
    if (kind <= Kind::articles) reload();
    if (kind == Kind::calendar && Feeds::instance().updateCalendar()) setBusy(true);
}

void NewsViewController::finalize() {
    if (const auto filter = std::exchange(mFilterCallout, nullptr)) filter->finalize();
    mControls.clear();
    // Must precede the base's finalize, as ending the update and the list still uses the view.
    unbindFeeds();
    ViewControllerBase::finalize();
}

void NewsViewController::bindFeeds() {
    if (!viewConfig().dateConverter) return;  // the session has ended, and this page is about to be finalized
    auto& feeds = Feeds::instance();
    const auto loaded = [this](base::Event&) {
        updateEmptyText();
        onLoaded();
    };
    mSources += feeds.newsAggrigator().subscribe(NewsAggrigator::COMPLETE, loaded);
    mSources += feeds.calendarTransport()->subscribe(CalendarRSSLoader::COMPLETE, loaded);
    mSources += feeds.videoFeedTransport().subscribe(VideoFeedXMLTransport::COMPLETE, loaded);

    const auto names = std::make_shared<base::ObservableList>();
    const auto offer = [&](Kind kind, const std::string& name) {
        mEntries.push_back(kind);
        names->add(std::make_shared<base::Record>(base::Record{{"label", name}}));
    };
    for (std::size_t i = 0; i < feeds.config().feeds.size(); ++i)
        mSources += feeds.newsAggrigator().feed(i).articles()->subscribe(
            base::collectionChange, [this](base::Event&) { updateEmptyText(); });
    // Binding happens again whenever the feeds are renewed, so the entries of the last time go
    // first.
    mEntries.clear();
    // The feeds come first, so that an entry's position is also its index in the aggregator. With
    // two feeds the calendar is at 2 and the videos, if offered, at 3.
    for (const auto& feed : feeds.config().feeds)
        offer(feed.isTweetFeed ? Kind::tweets : Kind::articles, feed.name);
    offer(Kind::calendar, base::localizedText("LbEventsCalendar"));
    if (!feeds.config().videoFeedURL.empty()) offer(Kind::videos, base::localizedText("LbVideos"));

    const auto stored = static_cast<std::size_t>(Options::getInt(OptionId::SelectedFeed));
    // A stored position may no longer exist, for instance that of the videos when their address is
    // gone. A negative one becomes huge by the cast, and so also falls back to the first entry.
    show(stored < mEntries.size() ? stored : 0);
    auto& selector = *newsView().feedCombo;
    selector.setItems(names);
    // Set before the subscription below, so that this selection is not handled as a choice of the
    // trader.
    selector.setSelectedItem(names->at(mPosition));
    mSources += selector.subscribe(stage::change, [this, &selector, names](base::Event&) {
        const auto chosen = static_cast<std::size_t>(names->indexOf(selector.selectedItem()));
        // Drops a selection without a valid position, and a repeated one, which would needlessly
        // rebuild the list and lose the scroll position.
        if (chosen >= mEntries.size() || chosen == mPosition) return;
        Options::setValue(OptionId::SelectedFeed, static_cast<int>(chosen));
        show(chosen);
    });
}

void NewsViewController::unbindFeeds() {
    // The list also tells whether anything is bound, which makes a second call harmless.
    if (!mList) return;
    mSources.clear();
    // Also cancels a delayed end of the refresh, which would otherwise fire after the unbinding.
    endUpdate();
    Feeds::instance().videoFeedUpdates().stop();
    // The member is null before the list finalizes, so handlers that test it do nothing meanwhile.
    std::exchange(mList, nullptr)->finalize();
}

void NewsViewController::show(std::size_t position) {
    auto& feeds = Feeds::instance();
    feeds.videoFeedUpdates().stop();
    // Both controllers drive the same list, and finalize clears its rows and controller. Run after
    // the new one's initialize, it would detach the new one.
    if (mList) mList->finalize();
    if (auto* rows = newsView().detailedList->dataGroup()) rows->setVerticalScrollPosition(0);
    // createList and reload read the position from the member, so it is set before them.
    mPosition = position;
    mList = createList();
    mList->initialize();

    auto& page = newsView();
    const auto kind = mEntries[position];
    page.searchInput->setText(Options::getString(searchOptions[position]));
    // Follows initialize, since applying the filter works on a controller that is already set up.
    mList->setFilterText(page.searchInput->text());
    page.setShowFilter(kind == Kind::calendar);
    feeds.newsAggrigator().setSelectedFeed(position);
    if (kind == Kind::videos)
        feeds.videoFeedUpdates().start(feeds.config().videoFeedURL, feeds.config().videoFeedUpdateTime);
    if (kind == Kind::calendar && feeds.updateCalendar()) setBusy(true);
    // Videos are fetched at once if none have been loaded; otherwise the loaded ones show while
    // the timed updates go on.
    if (kind == Kind::videos && !feeds.videoFeedTransport().loadedFeed()) {
        reload();
        setBusy(true);
    }
    updateEmptyText();

    const auto& words = feedWords[static_cast<int>(kind)];
    base::CrashReport::log(words.logged);
    Analytics::instance().logEvent(TrackedEvent::TidewireComboBox,
                                   {{TrackedParameter::Feed, std::string(words.tracked)}});
}

// Makes a new controller for each showing. Only tweets and articles may ask the aggregator for a
// feed by position, so the calendar and the videos are dealt with first.
std::shared_ptr<FilteredListController> NewsViewController::createList() {
    auto& feeds = Feeds::instance();
    auto& list = *newsView().detailedList;
    const auto kind = mEntries[mPosition];
    if (kind == Kind::calendar)
        return std::make_shared<CalendarDetailedListController>(list, feeds.calendarTransport(), ports().loop,
                                                                viewConfig().dateConverter);
    if (kind == Kind::videos)
        return std::make_shared<VideoDetailedListController>(list, feeds.videoFeedTransport());
    const auto& articles = feeds.newsAggrigator().feed(mPosition).articles();
    if (kind == Kind::tweets) return std::make_shared<NewsTweetListController>(list, articles);
    return std::make_shared<NewsDetailedListController>(list, articles);
}

// The calendar and the videos have a busy indicator while they load.
std::string NewsViewController::emptyText() const {
    const auto& feeds = Feeds::instance();
    const auto searchResult = [this] {
        const auto& rows = newsView().detailedList->dataProvider();
        // An empty list counts as a failed search only if a search text is set; without one the
        // text stays empty.
        const bool foundNothing = rows && rows->length() == 0 && !mList->filterText().empty();
        return foundNothing ? base::localizedText(config::ViewResourceId::LbNoResultsFound) : "";
    };
    const auto stateOf = [&](const auto& transport, bool isLoaded) {
        // What is loaded comes before the state of the transport, so a reload or its failure does
        // not replace rows already there with a message.
        if (isLoaded) return searchResult();
        return transport.isLoading() ? "" : base::localizedText("MsgFeedNotLoaded");
    };
    const auto kind = mEntries[mPosition];
    if (kind == Kind::calendar)
        return stateOf(*feeds.calendarTransport(), feeds.calendarTransport()->loadedCalendar() != nullptr);
    if (kind == Kind::videos)
        return stateOf(feeds.videoFeedTransport(), feeds.videoFeedTransport().loadedFeed().has_value());
    const auto& feed = feeds.newsAggrigator().feed(mPosition);
    // The order matters: articles at hand win, then a feed not loaded yet reads as loading, and
    // only after that is an empty answer told from a missing one.
    if (!feed.isEmpty()) return searchResult();
    if (!feed.isLoaded()) return base::localizedText(config::ViewResourceId::LbChartsLoading);
    return base::localizedText(feed.hasAnswer() ? config::ViewResourceId::MsgNewsEmpty : "MsgFeedNotLoaded");
}

void NewsViewController::updateEmptyText() {
    if (mList) newsView().setEmptyText(emptyText());
}

void NewsViewController::reload() {
    auto& feeds = Feeds::instance();
    if (mEntries[mPosition] == Kind::calendar)
        feeds.calendarTransport()->load(feeds.config().calendarURL);
    else if (mEntries[mPosition] == Kind::videos)
        feeds.videoFeedTransport().load(feeds.config().videoFeedURL);
    else
        feeds.newsAggrigator().feed(mPosition).update();
}

void NewsViewController::onLoaded() {
    base::CrashReport::log("News are updated");
    // A load the trader did not pull for has no start time and counts as long enough, so it ends
    // at once.
    const auto elapsed = mRefreshStart ? ports().loop.now() - *mRefreshStart : MINIMUM_REFRESH_TIME;
    if (elapsed >= MINIMUM_REFRESH_TIME) return endUpdate();
    // A quick answer would make the header flash, so the rest of the minimum is waited out: were
    // it 1000 ms, an answer after 300 ms would end the refresh 700 ms later.
    mRefreshEnd = ports().loop.after(MINIMUM_REFRESH_TIME - elapsed, [this] { endUpdate(); });
}

// Reached from a finished load, from the delay and from unbinding, so it must bear being called
// with no refresh under way.
void NewsViewController::endUpdate() {
    mRefreshEnd.end();
    // Taking the start time out as it is tested means that the list is told once for each pull.
    if (std::exchange(mRefreshStart, std::nullopt)) newsView().detailedList->refreshComplete();
    setBusy(false);
}

}  // namespace mobile
