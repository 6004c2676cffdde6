// A popup of the tablet with a navigator of its own above a row of buttons. Its active page gets the back key,
// unless it is a page without a Back button, and the popup has a button that leaves it.
#pragma once

#include "mobile/screens/IFormPopup.h"
#include "ui/controls/views/PopupDialogView.h"

namespace stage {
class ViewNavigator;
}
namespace ui {
class FXButton;
}

namespace mobile {

class PopupWizardView : public ui::PopupDialogView, public IFormPopup {
public:
    PopupWizardView();

    stage::ViewNavigator& navigator() const { return *mNavigator; }  // also the member "navigator"
    stage::Button* leavingButton() const override { return nullptr; }

protected:
    void createChildren() override;

    virtual void buildActionButtons() {}  // calls `addActionButton`; the constructor of a subclass may do so too
    std::shared_ptr<ui::FXButton> addActionButton(std::string_view id, std::string_view textId,
                                                  std::string styleName = "popupButton");

private:
    void onBackKey(base::Event& event);

    const std::shared_ptr<stage::ViewNavigator> mNavigator;
    const void* mSettledPage = nullptr;  // the page that has arrived last; one that still slides gets no back key
    const std::shared_ptr<stage::Group> mButtons = stage::make<stage::Group>();
};

}  // namespace mobile
