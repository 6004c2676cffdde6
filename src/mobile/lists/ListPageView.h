// A titled page that one list fills.
#pragma once

#include <string_view>

#include "base/LocalizedText.h"
#include "mobile/pages/TitledChildView.h"
#include "stage/controls/List.h"

namespace mobile {

// A derived page passes the text id of its title, the list's id and the row factory, and then only
// has to fill the list.
class ListPageView : public TitledChildView {
public:
    const std::shared_ptr<stage::List> list = stage::make<stage::List>();

protected:
    ListPageView(std::string_view titleId, std::string_view listId, stage::Factory row) {
        setTitle(base::localizedText(titleId));
        list->setId(std::string(listId));
        list->setItemRenderer(row);
        list->setPercentWidth(100);
        list->setPercentHeight(100);
        // Uses the same id as the list itself, so each page's list can be looked up by its own
        // name.
        declareMember(listId, list.get());
        addElement(list);
    }
};

}  // namespace mobile
