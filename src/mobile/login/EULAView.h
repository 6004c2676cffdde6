// Shows the user agreement above a box to accept it and a button to go on. It is the first page of a new version,
// with no bars around it.
#pragma once

#include "mobile/web/WebPageView.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

class EULAView : public WebPageView {
public:
    EULAView();

    void setHtmlText(std::string html);  // a whole document

    const std::shared_ptr<ui::FXCheckBox> checkAccept;
    const std::shared_ptr<ui::FXButton> okButton;  // from the start disabled

protected:
    void displayURL() override;
    void onLocationChanging(const std::string& address) override;
    base::Rect getWebViewBounds() const override;
    void createChildren() override;

private:
    void confirmOptOut(const std::string& address);

    const std::shared_ptr<stage::Component> mWebViewContainer;
    std::string mHtmlText;
};

}  // namespace mobile
