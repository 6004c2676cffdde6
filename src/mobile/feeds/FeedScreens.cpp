#include "mobile/feeds/FeedScreens.h"

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"
#include "mobile/feeds/calendar/CalendarEventDetailsView.h"
#include "mobile/feeds/calendar/CalendarEventPopupController.h"
#include "mobile/feeds/calendar/CalendarEventsDialogController.h"
#include "mobile/feeds/calendar/CalendarEventsView.h"
#include "mobile/feeds/calendar/CalendarFilterDialogController.h"
#include "mobile/feeds/calendar/CalendarFilterDialogView.h"
#include "mobile/feeds/calendar/CalendarReminderDialogController.h"
#include "mobile/feeds/calendar/CalendarReminderView.h"
#include "mobile/feeds/calendar/CalendarRemindersListView.h"
#include "mobile/feeds/calendar/CalendarRemindersListViewController.h"
#include "mobile/feeds/news/YoutubeVideoPageView.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/shell/Registries.h"
#include "mobile/web/WebPageView.h"
#include "mobile/web/WebPageViewController.h"
#include "stage/styles/Look.h"
#include "ui/skins/views/NavigatorSkins.h"

namespace mobile {

namespace {

namespace look = stage::look;
using stage::image;

constexpr stage::StyleRow feedRows[] = {
    {".buttonCalendarFilter", "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".buttonCalendarFilter", "backgroundColor", look::ground},
    {".buttonCalendarFilter", "icon", image("icons/filter@20#B3BECC"), image("icons/filter@30#B3BECC"),
     image("icons/filter@40#B3BECC")},

    {"RefreshItemRenderer", "directionIcon", image("icons/pull@20#B3BECC"), image("icons/pull@30#B3BECC"),
     image("icons/pull@40#B3BECC")},
    {".refreshStatus", "color", look::text1},
    {".refreshStatus", "fontWeight", "medium"},
    {".refreshStatus", "fontSize", 12, 18, 24},
    {".refreshTime", "color", look::text3},
    {".refreshTime", "fontSize", 10, 15, 20},

    {"FeedRowRenderer", "backgroundColor", look::ground},
    {"FeedRowRenderer", "selectionColor", look::key},
    {"FeedRowRenderer", "borderColor", look::ground},
    {"FeedRowRenderer", "borderShadowColor", look::line},
    {"FeedRowRenderer", "borderWidth", 1, 1, 1},
    {"FeedRowRenderer", "iconPaddingRight", 7, 10, 15},
    {"FeedRowRenderer", "navigationIcon", image("icons/right@15#B3BECC"), image("icons/right@22#B3BECC"),
     image("icons/right@30#B3BECC")},
    {"NewsArticleItemRenderer", "paddingTop", 4, 1, 12},
    {"NewsArticleItemRenderer", "paddingBottom", 4, 1, 11},
    {"CalendarItemRenderer", "iconAlarmOn", image("icons/reminder@14#5AA6FF"), image("icons/reminder@21#5AA6FF"),
     image("icons/reminder@28#5AA6FF")},
    {"CalendarItemRenderer", "borderWidth", 1, 2, 2},
    {"CalendarItemRenderer", "borderShadowColor", look::line, look::key, look::key},
    {"CalendarItemRenderer", "paddingTop", 5, 9, 13},
    {"CalendarItemRenderer", "paddingRight", 30, 46, 61},
    {"CalendarItemRenderer", "paddingBottom", 5, 8, 11},
    {"CalendarShortItemRenderer", "backgroundColorShort", look::ground},
    {"CalendarShortItemRenderer", "paddingTop", 7, 7, 15},
    {"CalendarShortItemRenderer", "paddingRight", 6, 6, 12},
    {"CalendarShortItemRenderer", "paddingBottom", 4, 4, 10},

    {"CurrencyFlags", "flagEUR", image("icons/flag-eur@16"), image("icons/flag-eur@24"), image("icons/flag-eur")},
    {"CurrencyFlags", "flagUSD", image("icons/flag-usd@16"), image("icons/flag-usd@24"), image("icons/flag-usd")},
    {"CurrencyFlags", "flagJPY", image("icons/flag-jpy@16"), image("icons/flag-jpy@24"), image("icons/flag-jpy")},
    {"CurrencyFlags", "flagGBP", image("icons/flag-gbp@16"), image("icons/flag-gbp@24"), image("icons/flag-gbp")},
    {"CurrencyFlags", "flagCHF", image("icons/flag-chf@16"), image("icons/flag-chf@24"), image("icons/flag-chf")},
    {"CurrencyFlags", "flagAUD", image("icons/flag-aud@16"), image("icons/flag-aud@24"), image("icons/flag-aud")},
    {"CurrencyFlags", "flagCAD", image("icons/flag-cad@16"), image("icons/flag-cad@24"), image("icons/flag-cad")},
    {"CurrencyFlags", "flagNZD", image("icons/flag-nzd@16"), image("icons/flag-nzd@24"), image("icons/flag-nzd")},
    {"CurrencyFlags", "flagCNY", image("icons/flag-cny@16"), image("icons/flag-cny@24"), image("icons/flag-cny")},

    {".eventTitle", "color", look::text1},
    {".eventTitle", "fontWeight", "medium"},
    {".eventTitle", "fontSize", 15, 22, 30},
    {".eventComment", "color", look::text2},
    {".eventComment", "fontSize", 13, 20, 26},
};

}  // namespace

void registerFeeds(const Registries& registries) {
    Feeds::followApplication(registries.moments);
    registries.styles.add(feedRows);
    auto& screens = registries.screens;
    screens.addForPhone<WebPageViewController, WebPageView>(Screen::showNewsArticle, "News Article",
                                                            {.slide = ScreenSlide::page, .preset = [](auto& page) {
                                                                 page.title = base::localizedText("TitleShort");
                                                                 page.showsLogo = true;
                                                             }});
    screens.addForTablet<WebPageViewController, WebPageView>(
        Screen::showNewsArticle, "News Article", {.preset = [](auto& page) {
            page.title = base::localizedText("ApplicationTitle");
            page.showsLogo = true;
        }});
    screens.add<WebPageViewController, YoutubeVideoPageView>(
        Screen::showVideo, "Youtube Video Page View",
        {.preset = [](auto& page) { page.title = base::localizedText("LbVideos"); }});
    screens.add<CalendarReminderDialogController, CalendarReminderView>(
        Screen::calendarReminder, "Calendar Reminder", {.viewId = "calendarReminder"});
    screens.add<CalendarRemindersListViewController, CalendarRemindersListView>(Screen::settingsCalendarReminders,
                                                                                "Calendar Reminder Settings");
    screens.addForPhone<CalendarEventsDialogController, CalendarEventsView>(Screen::calendarEventsView,
                                                                            "Calendar Events");
    screens.addForPhone<CalendarFilterDialogController, CalendarFilterDialogView>(
        Screen::calendarFilter, "Calendar Filter", {.viewId = "calendarFilter"});
    screens.addForPhone<CalendarEventDetailsDialogController, CalendarEventDetailsView>(
        Screen::showCalendarEventDetails, "Calendar Event Details", {.viewId = "eventDetails"});
    screens.addForTablet<CalendarEventsDialogController, void>(Screen::calendarEventsView, "Calendar Events");
    screens.addForTablet<CalendarFilterDialogController, void>(Screen::calendarFilter, "Calendar Filter");
    screens.addForTablet<CalendarEventPopupController, CalendarEventPopupView>(Screen::showCalendarEventDetails,
                                                                               "Calendar Event Popup");
    screens.addForTablet<CalendarEventDetailsDialogController, CalendarEventDetailsPage>(
        Screen::calendarEventDetailsPage, "Calendar Event Page", {.viewId = "calendarEventPage"});
}

}  // namespace mobile
