// Shows the user agreement above a check box to accept it and a button to continue. It is the first page of a new
// version and has no action or tab bar.
#pragma once

#include "mobile/web/WebPageView.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

class EULAView : public WebPageView {
public:
    EULAView() : EULAView(true) {}

    void setHtmlText(std::string html);  // a whole document

protected:
    explicit EULAView(bool asks);  // without `asks` it only shows the text

    void displayURL() override;
    void onLocationChanging(const std::string& address) override;
    base::Rect getWebViewBounds() const override;
    void createChildren() override;

private:
    void addQuestion();
    void confirmOptOut(const std::string& address);

    const std::shared_ptr<stage::Component> mWebViewContainer;
    std::vector<std::shared_ptr<Component>> mQuestion;  // beneath the text
    std::string mHtmlText;
};

// The same text to read again, beneath the action bar.
class SettingsEULAView final : public EULAView {
public:
    SettingsEULAView() : EULAView(false) { setActionBarVisible(true); }
};

}  // namespace mobile
