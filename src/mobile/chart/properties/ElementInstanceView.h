// A page that the list of drawings fills.
#pragma once

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/lists/EditableListViewBase.h"

namespace mobile {

class ElementInstanceView : public EditableListViewBase {
public:
    ElementInstanceView() { setTitle(base::localizedText(config::ViewResourceId::LbLineElements)); }
};

}  // namespace mobile
