// What the public rates screens of both layouts share: it starts the public prices, pauses them with its screen,
// and shows the note that charts are limited. The feed keeps running after `finalize`, for the pages above the
// screen.
#pragma once

#include <functional>
#include <memory>

#include "base/Subscription.h"
#include "mobile/screens/IFXMobileController.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/contracts/BaseController.h"

namespace mobile {

class OptionalMessagePopupController;
class XmlRatesSession;

class PublicRatesController final : public ui::BaseController,
                                    public virtual IFXMobileController,
                                    private ApplicationAccess {
public:
    // Starts the prices at once, so that the screen can build its list on them. The callback is called from
    // `initialize` with whether they are ready, and again when they become ready.
    explicit PublicRatesController(std::function<void(bool ready)> onReadiness);

    const std::shared_ptr<XmlRatesSession>& session() const { return mSession; }

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;

private:
    void checkReadiness();
    void displayChartsWarning();

    const std::function<void(bool)> mOnReadiness;
    const std::shared_ptr<XmlRatesSession> mSession;
    std::shared_ptr<OptionalMessagePopupController> mWarning;  // while it is open
    base::Subscription mPrices, mWarningAnswer;
};

}  // namespace mobile
