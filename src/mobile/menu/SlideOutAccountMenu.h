// The account menu: one scrolling column with the accounts, the main screen's tabs where they are hidden, and the
// commands.
#pragma once

#include <memory>

#include "mobile/menu/SlideOutMenuBase.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class SlideOutAccountMenu final : public SlideOutMenuBase {
public:
    SlideOutAccountMenu();

    const std::shared_ptr<ui::DetailedList> accountList;
    const std::shared_ptr<ui::CheckedList> viewMenu;  // null except on a phone in landscape
    const std::shared_ptr<ui::CheckedList> accountMenu;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    std::shared_ptr<stage::Scroller> mScroller;
    std::shared_ptr<stage::Bitmap> mRightShadow;
};

}  // namespace mobile
