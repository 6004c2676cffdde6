// A table's list, shown over a client that is logged in at the practice broker.
#pragma once

#include <memory>

#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/Table.h"
#include "net/session/ITradingSession.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class ListOnPhone : public testing::Test {
protected:
    ListOnPhone() {
        phone.startWithSession();
        list->setWidth(640);
        list->setHeight(856);
        show();
    }

    // The screen comes, or comes back.
    void show() {
        phone->popups().add(list, nullptr, false);
        phone.frame();
    }
    void hide() {
        phone->popups().remove(*list);
        phone.frame();
    }

    static model::FXDataModel& model() { return TradingApplication::instance().session()->dataModel(); }
    static ViewConfig& view() { return TradingApplication::instance().viewConfig(); }

    ui::DetailedListItemRenderer* rowAt(std::size_t index) const {  // null outside the view
        return dynamic_cast<ui::DetailedListItemRenderer*>(list->rendererAt(index));
    }
    static std::string textOf(const ui::DetailedListItemRenderer& row, int fieldId) {
        auto* label = row.getLabel(fieldId);
        return label && label->visible() ? label->text() : "";
    }

    // Texts of lists let taps through to what they stand on.
    void tapText(const stage::DisplayObject& text) { phone.tap(text.localToGlobal(text.paintedBounds().center())); }
    void tapText(std::string_view text) { tapText(*phone.findText(text)); }

    ClientOnPhone phone;
    std::shared_ptr<ui::DetailedList> list = stage::make<ui::DetailedList>();
};

}  // namespace mobile
