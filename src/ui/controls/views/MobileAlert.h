// The message box of the application: a text, perhaps a title, and one to four buttons.
//
// It only reports the pressed button, through its button list. The code that shows it removes it and calls
// `closeHandler`.
#pragma once

#include <map>

#include "stage/text/Label.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/controls/views/IKeyboardPopup.h"
#include "ui/controls/views/TradingDialogView.h"
#include "ui/lists/ButtonList.h"

namespace ui {

class MobileAlert final : public TradingDialogView, public IKeyboardPopup {
public:
    static constexpr std::string_view OK = "okButton", CANCEL = "cancelButton", YES = "yesButton", NO = "noButton";

    // `labelIds` overrides the text ids of buttons.
    static std::shared_ptr<MobileAlert> create(std::string text, AlertResult::Flags buttons = AlertResult::OK,
                                               IAlertFactory::CloseHandler closeHandler = {},
                                               const std::map<AlertResult::Flags, std::string>& labelIds = {});
    static AlertResult::Flags resultOf(std::string_view buttonId);  // 0 for none of these

    MobileAlert() { addStyleType("MobileAlert"); }

    const std::string& text() const { return mText; }
    void setText(std::string text);
    std::string title() const override { return mTitle; }
    void setTitle(std::string title) override;
    const std::vector<ButtonDescription>& buttons() const { return mButtons; }
    void setButtons(std::vector<ButtonDescription> buttons);
    const IAlertFactory::CloseHandler& closeHandler() const { return mCloseHandler; }
    void setCloseHandler(IAlertFactory::CloseHandler handler) { mCloseHandler = std::move(handler); }

    // Unless it is set, this is No, else Cancel, else the only button.
    stage::Button* refusalButton() const override;
    void setRefusal(AlertResult::Flags button) { mRefusal = button; }

    ButtonList* buttonsList() const { return mButtonsList.get(); }  // once it is displayed

protected:
    void partAdded(const stage::SkinPartBase& part) override;

    stage::SkinPart<stage::Label> mLabel{*this, "label", stage::Required};
    stage::SkinPart<stage::Label> mTitleDisplay{*this, "titleDisplay", stage::Optional};
    stage::SkinPart<ButtonList> mButtonsList{*this, "buttonsList", stage::Required};

private:
    std::string mText, mTitle;
    AlertResult::Flags mRefusal = 0;
    std::vector<ButtonDescription> mButtons;
    IAlertFactory::CloseHandler mCloseHandler;
};

}  // namespace ui
