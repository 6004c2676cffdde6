// The view of PhoneNumberListViewController.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/lists/ListPageView.h"
#include "mobile/settings/information/CategoryListItemRenderer.h"

namespace mobile {

// A list page with arrow rows. Its list must keep the id "listNumbers", by which the controller
// fills it and listens for taps.
class PhoneNumberListView final : public ListPageView {
public:
    PhoneNumberListView()
        : ListPageView(config::ViewResourceId::LbCallUs, "listNumbers",
                       stage::factory<CategoryListItemRenderer>()) {}
};

}  // namespace mobile
