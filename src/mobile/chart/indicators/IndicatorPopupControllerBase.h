// The base of the tablet's popups, which show the indicator pages on a navigator of their own.
#pragma once

#include <functional>
#include <optional>

#include "base/Subscriptions.h"
#include "mobile/chart/indicators/IndicatorTarget.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class IndicatorPopupControllerBase : public ui::DialogControllerBase {
public:
    IndicatorPopupControllerBase() : DialogControllerBase("doneButton", "cancelButton") {}

    void setTarget(IndicatorTarget target) { mTarget = std::move(target); }  // before the popup is shown

protected:
    const IndicatorTarget& target() const { return *mTarget; }
    stage::ViewNavigator& navigator() const;

    // Called when the page or its selection has changed, and after each click of a button given to `onButton`.
    virtual void updateButtons() = 0;
    void onButton(std::string_view id, std::function<void()> handler);

    void initialize() override;
    void finalize() override;

    base::Subscriptions mSubscriptions;

private:
    std::optional<IndicatorTarget> mTarget;
};

}  // namespace mobile
