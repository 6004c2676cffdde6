// The tables of the main screen, as a trader sees them at the practice broker.
#pragma once

#include <memory>

#include "mobile/ClientOnPhone.h"
#include "mobile/main/PhoneMainView.h"
#include "mobile/main/PhoneTradingView.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Skin.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class ListOnPhone : public testing::Test {
protected:
    ListOnPhone() { phone.startWithSession(); }

    void openTab(std::string_view caption) {
        phone.tap(phone.visibleText(caption));
        phone.settle();
    }
    // Covers the main screen with another page for that many milliseconds.
    void cover(int milliseconds) {
        auto& pages = TradingApplication::instance().view().navigator();
        pages.push(stage::viewClass<stage::View>());
        phone.settle();
        phone.advance(milliseconds);
        pages.pop();
        phone.settle();
    }

    static ui::DetailedList& list() {  // of the open tab
        auto& main = dynamic_cast<PhoneMainView&>(*TradingApplication::instance().view().navigator().activeView());
        return *dynamic_cast<PhoneTradingView&>(*main.tradingNavigator->activeView()).detailedList;
    }
    static const base::ItemRef& itemAt(std::size_t index) { return list().dataProvider()->at(index); }
    static ui::DetailedListItemRenderer* rowAt(std::size_t index) {  // null outside the view
        return dynamic_cast<ui::DetailedListItemRenderer*>(list().rendererAt(index));
    }
    static std::string textOf(const ui::DetailedListItemRenderer& row, int fieldId) {
        auto* label = row.getLabel(fieldId);
        return label && label->visible() ? label->text() : "";
    }

    // Texts in lists pass taps on to their row.
    static stage::Point centerOf(const stage::DisplayObject& text) {
        return text.localToGlobal(text.paintedBounds().center());
    }
    void tapHead(std::string_view caption) {
        phone.tap(centerOf(headOf(caption)));
        phone.settle();
    }
    void holdHead(std::string_view caption) {  // opens what can be chosen there
        phone.press(centerOf(headOf(caption)));
        phone.advance(600);
        phone.release();
        phone.settle();
    }

    ClientOnPhone phone;

private:
    static const stage::DisplayObject& headOf(std::string_view caption) {
        for (const auto& part : list().header()->skin()->children()) {
            const auto* text = dynamic_cast<ui::StyleableTextLabel*>(part.get());
            if (text && text->text() == caption) return *text;
        }
        throw std::runtime_error("there is no column " + std::string(caption));
    }
};

}  // namespace mobile
