// The amount field of the order dialogs: a combo box of ready amounts into which the trader may also type, with
// keys for thousands and millions, or a plain number where amounts are money for each pip.
//
// It holds no amount itself. Its controller fills the current child control, steps it, reads it at each "change"
// and normalizes its text at "NumberEditCommit".
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Subscriptions.h"
#include "ui/contracts/IFXAmountInput.h"
#include "ui/controls/FXControl.h"
#include "ui/controls/numbers/INumpadTarget.h"
#include "ui/format/AmountMode.h"

namespace ui {

class FXComboBox;
class FXNumberEditBox;
class NumericPadView;

class FXAmountInput : public FXControl<stage::Component, IFXAmountInput>, public INumpadTarget {
public:
    FXAmountInput();
    ~FXAmountInput() override;

    std::shared_ptr<IFXComboBox> comboBox() const override;
    std::shared_ptr<IFXNumberEditBox> inputBox() const override;
    std::optional<AmountMode> mode() const override { return mMode; }
    void setMode(AmountMode mode) override;
    void setCountsThousands(bool counts) override { mCountsThousands = counts; }

    void setEnabled(bool enabled) override;
    void setStyleName(std::string name);  // its children's, too

    stage::TextInput* textInput() const override;
    void setupNumpad(NumpadControl& numpad) override;
    void detachNumpad(NumpadControl& numpad) override;
    bool accepts(std::string_view typed) const override;

protected:
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    stage::Component* child() const;
    void showComboBox();
    void showInputBox();
    void removeChildren();
    void childChanged();
    void commit();
    void restore();
    void openPad();

    std::optional<AmountMode> mMode;
    std::shared_ptr<FXComboBox> mComboBox;
    std::shared_ptr<FXNumberEditBox> mInputBox;
    std::shared_ptr<NumericPadView> mPad;
    bool mPadAttached = false, mCountsThousands = true;
    std::string mTextBefore;  // the pad came
    std::string mTextAtPick;  // what the list's entry replaced
    base::Subscription mCommit, mCancel, mRemoved, mPadComplete, mTouch;
    base::Subscriptions mChildEvents;
};

}  // namespace ui
