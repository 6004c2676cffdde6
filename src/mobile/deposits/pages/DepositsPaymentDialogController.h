// The third page of the card wizard. It posts the card to the gateway and hands the gateway's token to the back
// office, which charges the card.
#pragma once

#include <chrono>
#include <optional>

#include "mobile/deposits/pages/DepositsDialogControllerBase.h"
#include "mobile/deposits/ws/VerifiWebService.h"

namespace mobile {

class DepositsPaymentDialogController final : public DepositsDialogControllerBase {
public:
    // The gateway's form is valid for a limited time. The page does not expire while it waits for an answer.
    static constexpr std::chrono::minutes VERIFI_TIMEOUT{12};

    void deactivate() override;

protected:
    void initialize() override;
    void onOK() override;

private:
    void fillFields();
    void listenToServices();
    void updateSubmit();
    void onToken(VerifiWebServiceEvent& event);
    void onGatewayFailed(VerifiWebServiceEvent& event);
    void finish(std::string_view logLine, base::EventType<WizardEvent> next);
    void startOver(std::string_view messageId);

    std::optional<VerifiWebService> mVerifiService;
    int mAttemptIndex = 0;
    bool mExpired = false;
};

}  // namespace mobile
