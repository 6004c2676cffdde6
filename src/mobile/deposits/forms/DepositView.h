// What the phone's and the tablet's deposit pages share: the scrolling form, and a Back that goes to the wizard.
#pragma once

#include "base/LocalizedText.h"
#include "mobile/deposits/forms/DepositPage.h"
#include "mobile/screens/WizardEvent.h"
#include "ui/controls/SafeScroller.h"

namespace mobile {

template <class DialogViewClass>
class DepositView : public DialogViewClass {
public:
    // The buttons that a busy page ignores are disabled.
    void setBusy(bool busy) override {
        DialogViewClass::setBusy(busy);
        for (const auto& each : this->navigationContent()) each->setEnabled(!busy);
    }

protected:
    DepositView(const DepositPage& page, DepositPage::Back back, double bottomRoom) : mPage(page), mBack(back) {
        this->setTitle(base::localizedText(page.titleId));
        const auto form = stage::make<DepositForm>(page.form, bottomRoom);
        for (const auto& id : form->controlIds()) this->declareMember(id, form->member(id));
        const auto scroller = this->template makeMember<ui::SafeScroller>("content");
        scroller->setPercentWidth(100);
        scroller->setPercentHeight(100);
        scroller->setViewport(form);
        this->addElement(scroller);
    }

    const DepositPage& page() const { return mPage; }

    bool hasBackButton() const override { return mBack == DepositPage::Back::keyAndButton; }
    bool discardsOnBack() const override { return mBack != DepositPage::Back::ignored; }
    void onBack() override {  // a busy page may be waiting for the answer to a payment
        if (mBack != DepositPage::Back::ignored && !this->isBusy()) this->dispatch(WizardEvent(WizardEvent::BACK));
    }

private:
    const DepositPage& mPage;
    const DepositPage::Back mBack;
};

// The view class of one page: `DepositViewOf<phone::DepositsBaseDialogView, depositPages::payment>`.
template <class BaseView, const DepositPage& page>
struct DepositViewOf final : BaseView {
    DepositViewOf() : BaseView(page) {}
};

}  // namespace mobile
