// A page of a wizard. Its Back and Next buttons and the device's back key raise `WizardEvent`s.
#pragma once

#include <memory>
#include <string_view>

#include "mobile/pages/TradingViewBase.h"
#include "mobile/screens/WizardEvent.h"

namespace mobile {

class BasicWizardView : public TradingViewBase {
public:
    BasicWizardView();

    bool hasNextPage() const { return mHasNextPage; }
    bool hasPreviousPage() const { return mHasPreviousPage; }
    void setNeighbours(bool hasPreviousPage, bool hasNextPage);

protected:
    struct ActionButton {
        std::string_view id, textId, styleName;
        base::EventType<WizardEvent> request;
    };
    static const ActionButton nextAction;

    virtual void commitActionButtons();
    void showNavigationButton(const ActionButton& button);  // at the left of the action bar
    void showActionButton(const ActionButton& button);      // at its right
    void setActionEnabled(bool enabled);                    // of that button, if there is one

    void onBackKey(base::Event& event) override;

private:
    std::shared_ptr<Component> createButton(const ActionButton& description);

    bool mHasNextPage = false, mHasPreviousPage = false;
};

}  // namespace mobile
