/*
 * Runs the main screen: it fills the tab control with one controller and view for each table,
 * restores the selection, and reacts to tab changes, account changes and logout. When the
 * application was opened from the partner's, an extra tab stands at index 0 and shifts all others
 * by one. Indexes kept in options or in mSelectedTabIndex leave that tab out, while those passed
 * to selectTab include it, and tabsBefore converts between them. Adding or dropping the partner's
 * tab replaces the whole list, so whatever holds the old list must be renewed too.
 */
#include "mobile/main/MainPortraitViewController.h"

#include "base/CrashReport.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "base/ports/Links.h"
#include "config/ApplicationFeature.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/accounts/AccountBarController.h"
#include "mobile/accounts/AccountRowController.h"
#include "mobile/feeds/news/NewsViewController.h"
#include "mobile/feeds/news/TabletNewsView.h"
#include "mobile/main/SymbolsPortraitViewController.h"
#include "mobile/main/TabBadgesController.h"
#include "mobile/main/TabNavigatorDetailsController.h"
#include "mobile/main/TabletMainView.h"
#include "mobile/main/split/TabletTables.h"
#include "mobile/main/split/TabletTradingView.h"
#include "mobile/menu/SlideOutAccountMenuController.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/GlobalCommandEvent.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "net/session/ITradingSession.h"
#include "stage/Stage.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

// By view id.
constexpr std::pair<std::string_view, std::string_view> trackedNames[] = {
    {TradingViewId::Rates, "Rates"},
    {TradingViewId::OpenPositions, "OpenPositions"},
    {TradingViewId::ClosedPositions, "ClosedPositions"},
    {TradingViewId::Orders, "Orders"},
    {TradingViewId::Summary, "Summary"},
    {TradingViewId::News, "News"},
    {TradingViewId::Actions, "Actions"},
};

}  // namespace

MainPortraitViewController::MainPortraitViewController() : ViewControllerBase(TradingViewId::Main) {}
MainPortraitViewController::~MainPortraitViewController() = default;

// The cast throws if the page is of another class, and it needs a view, so callbacks that may come
// late check view() first.
TabletMainView& MainPortraitViewController::mainView() const { return dynamic_cast<TabletMainView&>(*view()); }

// ---- its life

void MainPortraitViewController::initialize() {
    ViewControllerBase::initialize();
    auto& view = mainView();
    mNavigationTabs = view.navigationTabs;
    mNavigationTabs->setNavigator(view.tradingNavigator);
    // The first tab appears without a transition. The flag makes activateView turn transitions on
    // again once the screen is shown.
    view.tradingNavigator->setTransitionsEnabled(false);
    mTransitionsDue = true;
    // Must exist before selectTab, which updates the badges.
    mBadges = std::make_unique<TabBadgesController>(mNavigationTabs);
    createTabs();
    selectTab(startTab() + tabsBefore());

    registerController(std::make_shared<AccountBarController>(view, view.accountBar, environment()->session(),
                                                              viewConfig(), createAccountRowControllerFactory()));
    registerTabTextController();
    // Follows the first selection, so that a change raised while the tabs are set up isn't stored
    // or logged as the user's choice.
    listenTo(view);
    offerMenu(view);
}

void MainPortraitViewController::offerMenu(TabletMainView& view) {
    // The factory holds a shared pointer to the tab control, which finalize releases by setting an
    // empty factory.
    application().view().setLeftMenuFactory(
        [tabs = mNavigationTabs] { return SlideOutAccountMenuController::createMenu(tabs); });
    mAccountButton = view.accountButton->subscribe(stage::click, [](base::Event&) {
        application().view().setAnimationEnabled(true);
        application().view().openLeftMenu();
    });
}

void MainPortraitViewController::listenTo(TabletMainView& view) {
    mLogout = view.logoutButton->subscribe(stage::click, [this](stage::PointerEvent&) { confirmLogout(); });
    mCommands = application().view().subscribe(GlobalCommandEvent::COMMAND, [this](GlobalCommandEvent& event) {
        if (event.command == GlobalCommandEvent::COMMAND_LOGOUT) confirmLogout();
        // With the partner's tab already there, nothing has to be rebuilt.
        if (event.command == GlobalCommandEvent::COMMAND_SHOW_SKYVANE && tabsBefore() == 0) rebuildTabs();
    });
    mInvoke = application().subscribe(InvokeActionEvent::INVOKE, [this](InvokeActionEvent&) {
        selectTab(findTableTab(*mTabs, model::TableType::Offers));
    });
    mTabChange = mNavigationTabs->subscribe(stage::change, [this](base::Event&) { onTabChange(); });
    // Lists are paused while a finger moves the tabs.
    mTabTouch =
        mNavigationTabs->subscribe(ui::TabControlEvent::SCROLL_START, [this](base::Event&) { deactivate(); });
    mTabRelease = mNavigationTabs->subscribe(ui::TabControlEvent::SCROLL_END, [this](base::Event&) { activate(); });
    // Once the application goes to the background, the link with the partner's application ends
    // and its tab disappears.
    mBackground = view.stage()->subscribe(stage::deactivate, [this](base::Event&) {
        if (tabsBefore() > 0) disconnectFromSkyvane();
    });
    mGroup = viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) { onTableGroupChange(); });
    // Two things can change whether a chart fills the screen: expanding it, and moving to another
    // page.
    const auto follow = [this](base::Event&) { followChartSize(); };
    mChartSize += view.subscribe(TabletTradingView::EXPANDED_CHANGE, follow);
    mChartSize += view.tradingNavigator->subscribe(stage::viewChangeComplete, follow);
}

void MainPortraitViewController::finalize() {
    // The subscriptions end before the tabs lose their list, or the resulting change could reach
    // onTabChange and overwrite the stored tab.
    for (auto* subscription : {&mLogout, &mCommands, &mTabChange, &mTabTouch, &mTabRelease, &mGroup, &mBackground})
        subscription->end();
    application().view().setLeftMenuFactory({});
    mAccountButton.end();
    mInvoke.end();
    mChartSize.clear();
    mBadges.reset();
    // The control may be missing if initialize hasn't run.
    if (mNavigationTabs) mNavigationTabs->setDataProvider(nullptr);
    mNavigationTabs.reset();
    ViewControllerBase::finalize();
    mTabTextController.reset();
}

void MainPortraitViewController::saveSettings() {
    // With the partner's tab present, index 3 is kept as 2. If that tab itself is selected the
    // result is -1, which selectTab later turns into the offers tab.
    mSelectedTabIndex = mNavigationTabs->selectedIndex() - tabsBefore();
}

void MainPortraitViewController::activateView() {
    activate();  // the screen may have been left while the tabs scrolled, and then no end event comes
    // The rest runs once after each initialize, not at every activation.
    if (!std::exchange(mTransitionsDue, false)) return;
    mainView().tradingNavigator->setTransitionsEnabled(true);
    // The second flag is never cleared, so a customer sees the message once in this controller's
    // life. It is set for customers alone, because the first condition returns before the
    // exchange.
    if (session().userKind() != model::UserKind::Customer || std::exchange(mCustomerAlertDisplayed, true)) return;
    environment()->alerts().information(base::localizedText(config::MessagesResourceId::MsgCustomerMode));
}

// ---- tabs

void MainPortraitViewController::createTabs() {
    // Makes a new list instead of changing the old one. Callers must then select a tab and renew
    // the controller of the tab texts, which was given the former list.
    mTabs = std::make_shared<base::ObservableList>();
    registerTabs(*mTabs);
    // Added after registerTabs, so a subclass can register its tabs without regard to the
    // partner's.
    if (application().openedFromSkyvane()) mTabs->addAt(makePartnerTab(), 0);
    mNavigationTabs->setDataProvider(mTabs);
    onTabsCreated();
}

// A swipe changes it as well, and the partner's tab shows nothing.
int MainPortraitViewController::shownTab() const {
    // Gives -1 when the active page is no trading view or has no controller yet.
    const auto* page = dynamic_cast<TradingViewBase*>(mainView().tradingNavigator->activeView());
    return page && page->controller() ? findTabOfView(*mTabs, page->controller()->viewId()) : -1;
}

// The search yields 0 for the partner's tab and -1 for none, so adding one gives the count.
int MainPortraitViewController::tabsBefore() const { return findPartnerTab(*mTabs) + 1; }

void MainPortraitViewController::registerTab(base::ObservableList& tabs, std::string_view captionId,
                                             model::TableType table, stage::ViewClass viewClass,
                                             const std::shared_ptr<ViewControllerBase>& controller) const {
    controller->setEnvironment(environment());
    tabs.add(makeTableTab(captionId, table, viewClass, controller));
}

void MainPortraitViewController::registerTabs(base::ObservableList& tabs) {
    using Text = config::ViewResourceId;
    using model::TableType;
    // The order of these calls sets the index that the options store, so moving a tab changes what
    // a stored index opens. News comes last, and leaving it out shifts no other tab.
    const auto view = stage::viewClass<TabletTradingView>();
    registerTab(tabs, Text::TabRates, TableType::Offers, view, std::make_shared<SymbolsPortraitViewController>());
    registerTab(tabs, Text::TabPositions, TableType::OpenPositions, view,
                std::make_shared<TradesPortraitViewController>());
    registerTab(tabs, Text::TabSummary, TableType::Summary, view,
                std::make_shared<SummaryPortraitViewController>());
    registerTab(tabs, Text::TabClosedPositions, TableType::ClosedPositions, view,
                std::make_shared<ClosedTradesPortraitViewController>());
    registerTab(tabs, Text::TabOrders, TableType::Orders, view, std::make_shared<OrdersPortraitViewController>());
    registerNewsTab(tabs);
}

void MainPortraitViewController::registerNewsTab(base::ObservableList& tabs) const {
    if (application().isFeatureDisabled(config::ApplicationFeature::News)) return;
    const auto news = std::make_shared<NewsViewController>();
    news->setEnvironment(environment());
    const auto tab = makeTab(config::ViewResourceId::TabNews, stage::viewClass<TabletNewsView>(), news);
    tab->set("type", NavigatorTabType::News);
    tabs.add(tab);
}

// Asks the tab's page, so that a tab without a maximized chart always brings the bars back.
void MainPortraitViewController::followChartSize() {
    const auto* tab = dynamic_cast<TabletTradingView*>(mainView().tradingNavigator->activeView());
    mainView().setTradingViewMaximized(tab && tab->isDetailsExpanded());
}

// The options count only once for each login.
int MainPortraitViewController::startTab() {
    // The flag is used up even when an action is running, so the options aren't consulted later in
    // that case either.
    const bool firstTime = !std::exchange(mDefaultSelectionUsed, true);
    // The caller adds tabsBefore to the result, so it is taken off here.
    if (viewConfig().runningAction) return findTableTab(*mTabs, model::TableType::Offers) - tabsBefore();
    if (firstTime) {
        // The option counts from one, and zero means the tab used last. A value of 3 returns 2,
        // the summary in the tablet's order. With six tables and news tabs, 7 is too high and
        // falls through to mSelectedTabIndex.
        const int chosen = Options::getInt(OptionId::DefaultTab);
        if (chosen == 0) return Options::getInt(OptionId::SelectedTab);
        if (chosen > 0 && chosen + tabsBefore() <= static_cast<int>(mTabs->length())) return chosen - 1;
    }
    return mSelectedTabIndex;
}

void MainPortraitViewController::selectTab(int index) {
    // Takes an index that counts the partner's tab. That tab, a negative index or one past the end
    // all lead to the offers tab.
    const bool there = index >= tabsBefore() && index < static_cast<int>(mTabs->length());
    const int shown = there ? index : findTableTab(*mTabs, model::TableType::Offers);
    mNavigationTabs->setSelectedIndex(shown);
    mNavigationTabs->validateNow();
    mBadges->updateTabBadges();
    mNavigationTabs->callLater([tabs = mNavigationTabs.get(), shown] { tabs->ensureVisible(shown); });
}

void MainPortraitViewController::onTabChange() {
    const auto tab = mNavigationTabs->selectedItem();
    if (!tab) return;
    base::CrashReport::log("Activate " + tab->get("label").toText() + " window");
    mBadges->updateTabBadges();
    // The partner's tab is a way out rather than a page, so it is neither stored as the last tab
    // nor looked up below.
    if (mNavigationTabs->selectedIndex() < tabsBefore()) return confirmSkyvaneExit();
    Options::setValue(OptionId::SelectedTab, mNavigationTabs->selectedIndex() - tabsBefore());
    for (const auto& [viewId, name] : trackedNames) {
        // The names are in another order than the tabs, so the match goes by view id: Summary is
        // fifth in the table but third among the tablet's tabs.
        if (findTabOfView(*mTabs, viewId) != mNavigationTabs->selectedIndex()) continue;
        Analytics::instance().logEvent(TrackedEvent::TabSelection,
                                       {{TrackedParameter::TabName, std::string(name)}});
    }
}

void MainPortraitViewController::registerTabTextController() {
    // The previous controller was made for another account group or tab list, and has to be
    // finalized and unregistered before its successor takes its place.
    if (mTabTextController) {
        mTabTextController->finalize();
        unregisterController(*mTabTextController);
    }
    mTabTextController = std::make_shared<TabNavigatorDetailsController>(environment()->session(),
                                                                         *viewConfig().tableGroup(), mTabs);
    registerController(mTabTextController);
}

void MainPortraitViewController::onTableGroupChange() {
    if (!viewConfig().tableGroup()) return;  // the session ends
    base::CrashReport::log("Adjust main view for the new selected account");
    registerTabTextController();
    // The screen is already running, so a controller registered now is initialized here by hand,
    // as in rebuildTabs.
    mTabTextController->initialize();
}

// ---- logout

void MainPortraitViewController::confirmLogout() {
    environment()->alerts().confirmation(base::localizedText(config::MessagesResourceId::MsgConfirmLogout),
                                         base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                             // The answer comes later, when the page may already
                                             // have lost its view.
                                             if (pressed != ui::AlertResult::YES || !view()) return;
                                             setDestructionPolicy("auto");
                                             application().logout();
                                         }));
}

// ---- the partner's application

// The screen that is shown stays.
void MainPortraitViewController::rebuildTabs() {
    // Read before createTabs replaces the list, and counted without the partner's tab. Orders at
    // index 5 becomes 4, and after that tab is gone, selectTab(4) shows Orders again. If no page
    // was found, the result is negative and the offers tab is selected.
    const int shown = shownTab() - tabsBefore();
    createTabs();
    selectTab(shown + tabsBefore());
    registerTabTextController();
    mTabTextController->initialize();
}

void MainPortraitViewController::disconnectFromSkyvane() {
    // Has to be cleared first, because createTabs reads it to decide about the partner's tab.
    application().setOpenedFromSkyvane(false);
    rebuildTabs();
}

void MainPortraitViewController::confirmSkyvaneExit() {
    Analytics::instance().logEvent(TrackedEvent::TabSelection, {{TrackedParameter::TabName, "Skyvne"}});
    environment()->alerts().confirmation(base::localizedText(config::MessagesResourceId::MsgConfirmSkyvaneExit),
                                         base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                             // The partner's tab may have gone while the question
                                             // was open, for example when the application went to
                                             // the background. Then there is nothing left to
                                             // leave.
                                             if (!view() || tabsBefore() == 0) return;
                                             // Any other answer moves the selection back to the
                                             // page still on display.
                                             if (pressed != ui::AlertResult::YES) return selectTab(shownTab());
                                             disconnectFromSkyvane();
                                             ports().links.open("skyvne://open");
                                         }));
}

AccountRowControllerFactory MainPortraitViewController::createAccountRowControllerFactory() const {
    return AccountRowControllerFactory::of<AccountRowController>();
}

}  // namespace mobile
