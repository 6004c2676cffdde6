// Steps by the finger alone that lead to the same place on a phone and on a tablet. The phone is the smallest one,
// so much has to be scrolled into view; the tablet is used in portrait, where its lists are shown.
#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>

#include "mobile/deposits/Depositing.h"
#include "stage/controls/Scroller.h"

namespace mobile {

class TraderInAnyLayout : public Depositing {
protected:
    explicit TraderInAnyLayout(base::LayoutKind layout) : Depositing(layout) {}

    static bool isPhone() { return base::DeviceClass::current().isPhone(); }
    std::string screen() const { return testing::PrintToString(everything()); }

    void launch() {
        if (!isPhone()) turn();
        start();
    }

    // ---- scrolling

    void dragIntoView(stage::DisplayObject& object) {
        auto* scroller = object.ancestor<stage::Scroller>();
        for (int i = 0; scroller && i < 20; ++i) {
            const double y = scroller->globalToLocal(object.localToGlobal(object.paintedBounds().center())).y;
            const double height = scroller->height();
            if (y > 5 && y < height - 5) return;
            dragSlowly(*scroller, std::clamp(height / 2 - y, -height / 2, height / 2));
        }
    }
    stage::Component& reach(std::string_view id) {
        dragIntoView(control(id));
        return control(id);
    }
    void pick(std::string_view text) {  // in a menu or a list
        auto* found = findText(text);
        if (!found) throw std::runtime_error("There is no " + std::string(text) + " in " + screen());
        dragIntoView(*found);
        tapAt(*found);
        advance(500);
    }
    // For lists that create their rows only when they come into view.
    void pickInList(std::string_view listId, std::string_view start) {
        for (int i = 0; i < 40; ++i) {
            for (const auto& text : visibleTexts(control(listId)))
                if (text.starts_with(start)) return pick(text);
            dragSlowly(control(listId), -control(listId).height() / 2);
        }
        throw std::runtime_error("No row begins with " + std::string(start) + " in " + screen());
    }

    // ---- forms

    void select(std::string_view comboId, std::string_view item) {
        reach(comboId);
        tapControl(comboId);
        pick(item);
    }
    void setNumber(std::string_view id, std::string_view text) {
        reach(id);
        typeNumber(id, text);
    }
    void tickBox(std::string_view id) {
        reach(id);
        check(id);
    }

    // ---- the main screen

    void returnToMainScreen() {
        for (int i = 0; i < 4 && !find<stage::Component>("logoutButton"); ++i) {
            back();
            advance(600);
        }
    }
    void openTab(std::string_view caption) {
        returnToMainScreen();
        showTab(caption);
        tapText(caption);
        mOpenedTab = caption;
    }
    const std::string& openedTab() const { return mOpenedTab; }  // by the last `openTab`
    // Shows the details of the first row: a page on the phone, the pane on the tablet.
    void openFirstRow(std::string_view tab) {
        openTab(tab);
        if (rows().empty()) throw std::runtime_error(std::string(tab) + " is empty: " + screen());
        tap(rows().front()->localToGlobal({isPhone() ? 30.0 : 250.0, 10}));
        advance(1000);
    }
    void chooseInChartMenu(std::string_view entry) {
        tapControl("customizeButton");
        pick(entry);
    }

private:
    // Along the left edge, where no field takes the finger, and with a rest at the end, so that nothing rolls on.
    void dragSlowly(stage::Component& area, double distance) {
        const auto from = area.localToGlobal({3, area.height() / 2 - distance / 2});
        press(from);
        for (int i = 1; i <= 4; ++i) {
            advance(32);
            moveTo({from.x, from.y + distance * i / 4});
        }
        advance(300);
        release();
        advance(500);
    }

    std::string mOpenedTab;
};

}  // namespace mobile
