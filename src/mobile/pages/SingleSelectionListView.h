// The page of SingleSelectionListViewController: nothing but the list.
#pragma once

#include "mobile/pages/TitledChildView.h"
#include "stage/controls/List.h"
#include "ui/controls/pickers/ComboListItemRenderer.h"

namespace mobile {

// Creates the list together with the page and declares it as "list", the id under which
// SingleSelectionListViewController fetches it to fill it and follow its selection.
class SingleSelectionListView final : public TitledChildView {
public:
    SingleSelectionListView() {
        list->setId("list");
        list->setItemRenderer(stage::factory<ui::ComboListItemRenderer>());
        list->setPercentWidth(100);
        list->setPercentHeight(100);
        declareMember("list", list.get());
        addElement(list);
    }

    // Made by its initializer before the constructor body runs, which already configures it.
    const std::shared_ptr<stage::List> list = stage::make<stage::List>();
};

}  // namespace mobile
