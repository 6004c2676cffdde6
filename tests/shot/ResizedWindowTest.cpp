// Whatever size the window had before, everything on a screen lies where it would if the screen had been opened in
// the window as it is now. This covers all screens of `script/shot`.
#include <algorithm>
#include <map>
#include <ranges>
#include <set>
#include <sstream>

#include "mobile/chart/screen/ChartContainer.h"
#include "shot/PaintedClient.h"
#include "shot/PaintedTest.h"
#include "shot/Scenarios.h"
#include "stage/FocusManager.h"
#include "stage/Group.h"
#include "ui/controls/tabs/TabControl.h"

namespace {

using base::LayoutKind, base::Rect;
using Client = shot::PaintedClient;
using Places = std::vector<std::string>;  // what is painted where

std::string line(const std::string& name, const Rect& place) {
    std::ostringstream text;
    text << name << " at " << place.x << "," << place.y << ", " << place.width << " x " << place.height;
    return text.str();
}

Rect onStage(const stage::DisplayObject& object, const Rect& rect) {
    const auto corner = object.localToGlobal(rect.origin());
    const auto end = object.localToGlobal({rect.right(), rect.bottom()});
    return {corner.x, corner.y, end.x - corner.x, end.y - corner.y};
}

void addPlaces(stage::DisplayObject& object, Rect room, std::string name, Places& found) {
    if (!object.visible() || object.alpha() == 0) return;
    if (object.asComponent()) name = object.description();
    if (object.clip()) room = room.intersected(onStage(object, *object.clip()));
    const auto painted = onStage(object, object.graphics().bounds()).intersected(room);
    if (!painted.empty()) found.push_back(line(name, painted));
    if (dynamic_cast<mobile::ChartContainer*>(&object)) return;  // it keeps its bars and the heights of its areas
    for (const auto& child : object.children()) addPlaces(*child, room, name, found);
}

// A new size of the window keeps the scroll positions. But a field that is being edited stays in view.
void scrollToStart(stage::DisplayObject& object) {
    const auto* edited = object.stage()->focus().focused();
    if (auto* group = dynamic_cast<stage::Group*>(&object); group && !(edited && edited->isIn(object))) {
        group->setHorizontalScrollPosition(0);
        group->setVerticalScrollPosition(0);
    }
    if (auto* tabs = dynamic_cast<ui::TabControl*>(&object)) tabs->setHorzScrollPosition(0);
    for (const auto& child : object.children()) scrollToStart(*child);
}

Places placesIn(Client& client) {
    scrollToStart(*client);
    client.advance(100);
    Places places;
    addPlaces(*client, {0, 0, client->width(), client->height()}, "", places);
    for (const auto* native : client.window().findChildren<QWidget*>(Qt::FindDirectChildrenOnly)) {
        const QRectF place = native->geometry();
        if (native->isVisible())
            places.push_back(
                line(native->metaObject()->className(), {place.x(), place.y(), place.width(), place.height()}));
    }
    std::ranges::sort(places);  // a list adds its rows in any order
    return places;
}

Places without(const Places& all, const Places& others) {
    Places rest;
    std::ranges::set_difference(all, others, std::back_inserter(rest));
    return rest;
}

class ResizedWindow : public PaintedTest<std::string_view> {
protected:
    // Opens the screen in the first size and then gives the window the others.
    void visit(LayoutKind layout, const std::vector<QSize>& sizes) {
        Client client("resources", *qt::DeviceScreen::find(160, layout));
        client.window().resize(sizes.front());
        client.frame();
        shot::prepare(GetParam(), client.broker);
        client.broker.market().setMoving(false);
        shot::walkTo(GetParam(), client);
        client.cancel();  // some steps leave a finger down

        const auto& popups = client->popups();
        const auto opened = popups.popups().size();
        const auto firstSize = client.window().size();  // some steps turn the device
        mOpened[sizeOf(client)] = placesIn(client);
        for (const auto size : sizes | std::views::drop(1)) {
            client.window().resize(size == sizes.front() ? firstSize : size);
            client.advance(900);  // with the time for a look, a whole number of the cursor's blinks
            if (popups.popups().size() < opened) return;  // a list or a callout has closed
            mResized.emplace_back(sizeOf(client), placesIn(client));
        }
    }

    void compare() const {
        for (const auto& [size, places] : mResized) {
            const auto wanted = mOpened.find(size);
            if (wanted == mOpened.end() || places == wanted->second) continue;
            ADD_FAILURE() << "Resized to " << size.first << " x " << size.second << ", it has "
                          << testing::PrintToString(without(places, wanted->second)) << "\ninstead of "
                          << testing::PrintToString(without(wanted->second, places));
        }
    }

private:
    using Size = std::pair<int, int>;
    static Size sizeOf(Client& client) { return {client.window().width(), client.window().height()}; }

    std::map<Size, Places> mOpened;
    std::vector<std::pair<Size, Places>> mResized;
};

constexpr QSize maximized{1600, 900};

class ResizedPhone : public ResizedWindow {};
class ResizedTablet : public ResizedWindow {};

TEST_P(ResizedPhone, LooksAsIfOpenedInThatSize) {
    constexpr QSize small{320, 480}, large{400, 640};
    visit(LayoutKind::phone, {small, large, maximized, small});
    visit(LayoutKind::phone, {large, small});
    compare();
}

TEST_P(ResizedTablet, LooksAsIfOpenedInThatSize) {
    constexpr QSize landscape{1024, 768}, portrait{768, 1024};
    visit(LayoutKind::tablet, {landscape, portrait, maximized, landscape});
    visit(LayoutKind::tablet, {portrait, landscape});
    compare();
}

std::set<std::string_view> screensOf(LayoutKind layout) {
    std::set<std::string_view> all;
    for (const auto* list : {&shot::scenarios(), &shot::tabletScenarios()}) {
        for (const auto& each : *list)
            if (shot::findScenario(each.screen, layout)) all.insert(each.screen);
    }
    return all;
}

const auto nameOf = [](const auto& info) {
    std::string name(info.param);
    std::ranges::replace(name, '-', '_');
    return name;
};
INSTANTIATE_TEST_SUITE_P(Screens, ResizedPhone, testing::ValuesIn(screensOf(LayoutKind::phone)), nameOf);
INSTANTIATE_TEST_SUITE_P(Screens, ResizedTablet, testing::ValuesIn(screensOf(LayoutKind::tablet)), nameOf);

}  // namespace
