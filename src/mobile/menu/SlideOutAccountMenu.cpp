/*
 * Builds the view of the account menu and leaves its contents to the controller. The constructor
 * makes the lists, so they exist before createChildren stacks them in one column inside a
 * scroller. updateDisplayList then paints the background and places the scroller, the edge shadow
 * and the busy overlay.
 */
#include "mobile/menu/SlideOutAccountMenu.h"

#include <string>
#include <string_view>

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/menu/AccountInfoHeaderLayout.h"
#include "stage/Bitmap.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/SafeScroller.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {
namespace {

class SlideOutMenuItemRenderer final : public ui::CheckedListItemRenderer {
public:
    SlideOutMenuItemRenderer() { addStyleType("SlideOutMenuItemRenderer"); }
};

// The outer scroller moves the whole column, so a section neither scrolls by itself nor uses a
// virtual layout, which would create only the rows in view.
template <class List>
std::shared_ptr<List> makeMenuSection(std::string id) {
    auto list = stage::make<List>();
    list->setId(std::move(id));
    list->setPercentWidth(100);
    list->setScrollingEnabled(false);
    list->setUseVirtualLayout(false);
    return list;
}

std::shared_ptr<ui::CheckedList> makeMenuList(std::string id, std::string_view headingId) {
    auto list = makeMenuSection<ui::CheckedList>(std::move(id));
    list->setStyleName("accountMenuList");
    list->setItemRenderer(stage::factory<SlideOutMenuItemRenderer>());
    list->setAllowMultipleSelection(false);
    list->setShowNavigation(true);
    list->setShowCheckMark(false);
    list->setHasHeader(true);
    list->setHeaderLabels({base::localizedText(headingId)});
    list->setHeaderLayout(std::make_shared<AccountInfoHeaderLayout>());
    return list;
}

// Read once, while the menu is constructed. Since viewMenu is const, turning the device later
// neither adds nor removes that section.
bool areMainTabsHidden() {
    return base::DeviceClass::current().isPhone() && !base::DeviceClass::current().isPortrait();
}

}  // namespace

SlideOutAccountMenu::SlideOutAccountMenu()
    : accountList(makeMenuSection<ui::DetailedList>("accountList")),
      viewMenu(areMainTabsHidden() ? makeMenuList("viewMenu", config::ViewResourceId::LbViewMenu) : nullptr),
      accountMenu(makeMenuList("accountMenu", config::ViewResourceId::LbAccountInfo)) {
    addStyleType("SlideOutAccountMenu");
}

void SlideOutAccountMenu::createChildren() {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    auto column = stage::make<stage::Group>();
    column->setLayout(std::move(layout));
    column->addChild(accountList);
    // Children are stacked in the order they are added, so the tabs stand between the accounts and
    // the commands.
    if (viewMenu) column->addChild(viewMenu);
    column->addChild(accountMenu);

    mScroller = stage::make<ui::SafeScroller>();
    mScroller->setViewport(std::move(column));
    addChild(mScroller);
    // The style may yield no bitmap, so both this method and updateDisplayList test the pointer.
    mRightShadow = stage::Bitmap::of(getStyle("skinRightShadow"));
    // Added after the scroller, so that the shadow is drawn over it.
    if (mRightShadow) addChild(mRightShadow);
}

void SlideOutAccountMenu::updateDisplayList(double width, double height) {
    // Without this, each new layout would draw another rectangle on top of the earlier ones.
    graphics().clear();
    graphics().fill(getStyle("backgroundColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
    mScroller->setLayoutBounds({0, 0, width, height});
    if (mRightShadow) {
        // The shadow keeps its own width and ends at the right edge: in a menu 390 wide, a shadow
        // of 10 starts at 380.
        const double shadow = mRightShadow->preferredWidth();
        mRightShadow->setLayoutBounds({width - shadow, 0, shadow, height});
    }
    SlideOutMenuBase::updateDisplayList(width, height);
}

}  // namespace mobile
