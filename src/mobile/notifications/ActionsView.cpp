/*
 * Lays out the alerts popup: a title, one list and two buttons. It holds no data, as
 * ActionsDialogController finds the list by name and fills it.
 */
#include "mobile/notifications/ActionsView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/notifications/ActionListPhoneItemRenderer.h"
#include "stage/controls/List.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/skins/lists/ListSkin.h"

namespace mobile {

namespace {

class ActionsListSkin final : public ui::ListSkin {
protected:
    std::shared_ptr<stage::VerticalLayout> createLayout() override {
        auto rows = ListSkin::createLayout();
        // The list asks for room for at most seven rows; further alerts are reached by scrolling.
        rows->setRequestedMaxCount(7);
        return rows;
    }
};

}  // namespace

ActionsView::ActionsView() {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText(Text::TabAlerts));
    setWidth(stage::byDensity(523, 523, 1046));

    // The controller looks up this exact name, so both must change together.
    auto list = makeMember<stage::List>("actionsList");
    list->setStyle("skinClass", stage::factory<ActionsListSkin>());
    list->setItemRenderer(stage::factory<ActionListPhoneItemRenderer>());
    setContent(std::move(list));
    // The OK button carries the "clear all" text because onOK empties the list.
    setButtons({{ui::ControlId::OKButton, Text::BtnClearAll}, {ui::ControlId::CancelButton, Text::BtnCloseWindow}});
}

}  // namespace mobile
