#include "mobile/login/connections/ConnectionViews.h"

#include <string>
#include <utility>

#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "mobile/screens/FormColumn.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/views/DialogPaddings.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

EditConnectionsDialogView::EditConnectionsDialogView() {
    setTitle(base::localizedText(config::DialogResourceId::TitleManageConnections));
    // The list ends above the buttons, which would hide its last rows.
    auto column = std::make_shared<stage::VerticalLayout>();
    column->setPadding({0, 0, 0, ui::DialogPaddings::inst().actionHeight});
    auto content = stage::make<stage::Group>();
    content->setId("content");
    content->setLayout(std::move(column));
    auto list = makeMember<ui::CheckedList>("listConnections");
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    content->addChild(std::move(list));
    addElement(std::move(content));
}

std::vector<ui::DialogActionGroup::Item> EditConnectionsDialogView::buildActionButtons() const {
    return {{"buttonAdd", std::string(config::ViewResourceId::BtnAdd)},
            {"buttonDelete", std::string(config::ViewResourceId::BtnDelete)}};
}

ConnectionDialogView::ConnectionDialogView() {
    setTitle(base::localizedText(config::DialogResourceId::TitleConnectionProps));
    auto form = stage::make<FormColumn>();
    for (const auto& [id, captionId] :
         {std::pair("labelEdit", "LbConnectionLabel"), std::pair("connectionEdit", "LbConnectionName"),
          std::pair("urlEdit", "LbURL")}) {
        auto edit = stage::make<ui::FXEditBox>();
        edit->setId(id);
        declareMember(id, edit.get());
        form->addField(captionId, std::move(edit));
    }
    auto scroller = stage::make<ui::SafeScroller>();
    scroller->setId("content");
    scroller->setViewport(std::move(form));
    addElement(std::move(scroller));
}

}  // namespace mobile
