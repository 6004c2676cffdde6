// The view of a small dialog over the application: a title, its content, and a row of buttons beneath.
//
// The content is added after the dialog's controller is initialized, so that it is measured with its texts. The
// skin positions the three parts.
#pragma once

#include "stage/SkinnableContainer.h"
#include "stage/text/Label.h"
#include "ui/controls/views/BusyOverlay.h"

namespace ui {

class PopupDialogView : public stage::SkinnableContainer {
public:
    PopupDialogView();

    // If it is empty when the skin is created, there is no title line.
    const std::string& title() const { return mTitle; }
    virtual void setTitle(std::string title);
    bool isModal() const { return mModal; }
    void setModal(bool modal) { mModal = modal; }

    const std::shared_ptr<Component>& content() const { return mContent; }
    virtual void setContent(std::shared_ptr<Component> content) { mContent = std::move(content); }
    const std::shared_ptr<Component>& actionContent() const { return mActionContent; }
    virtual void setActionContent(std::shared_ptr<Component> content);

    bool isBusy() const { return mBusy.shown(); }
    void setBusy(bool busy) { mBusy.show(busy); }  // the popup stays enabled

    double maxLineWidth() const;  // of a text or a row of controls, on this screen
    virtual void onControllerInitialized();

protected:
    struct Measures {
        double buttonGap, labelRightGap, labelTopGap, labelBottomGap, columnGap;
        double actionGap, actionPadding;  // of the row of buttons; left and right
        double rowPadding;
    };
    const Measures& measures() const { return mMeasures; }

    void partAdded(const stage::SkinPartBase& part) override;
    void updateDisplayList(double width, double height) override;

    stage::SkinPart<stage::Label> mTitleLabel{*this, "titleLabel", stage::Optional};

private:
    static Measures measuresOfScreen();

    const Measures mMeasures = measuresOfScreen();
    std::string mTitle;
    bool mModal = true, mControllerInitialized = false;
    std::shared_ptr<Component> mContent, mActionContent;
    BusyOverlay mBusy{*this};
};

}  // namespace ui
