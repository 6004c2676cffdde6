// What differs between the views of the seven deposit pages. The phone's and the tablet's view both read it.
#pragma once

#include <string_view>

#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/forms/DepositForm.h"

namespace mobile {

// The views keep a reference to one of these, and DepositViewOf takes one as a template argument,
// so an instance needs static storage, as the constants below have.
struct DepositPage {
    // With keyOnly the view still sends WizardEvent::BACK but has no button for it; keyAndButton
    // gives both, and ignored sends nothing.
    enum class Back { ignored, keyOnly, keyAndButton };

    DepositForm::Kind form;
    std::string_view titleId, okTextId;
    Back onPhone, onTablet;
    bool hasCancel = true;
};

namespace depositPages {

using enum DepositForm::Kind;
using enum DepositPage::Back;
using Text = config::ViewResourceId;

// The last two values are the phone's Back, then the tablet's: this page has a Back button on the
// phone but answers only the key on the tablet.
inline constexpr DepositPage disclaimer{cardDisclaimer, Text::LbDepositFunds, Text::BtnAccept, keyAndButton,
                                        keyOnly};
inline constexpr DepositPage address{billingAddress, Text::LbDepositFunds, Text::BtnContinue, keyOnly,
                                     keyAndButton};
inline constexpr DepositPage payment{cardPayment, Text::LbDepositFunds, Text::BtnSubmit, keyAndButton,
                                     keyAndButton};
inline constexpr DepositPage receipt{cardReceipt, Text::LbDepositFunds, Text::BtnOK, ignored, ignored, false};
inline constexpr DepositPage achDisclaimer{transferDisclaimer, Text::LbACHDeposit, Text::BtnAccept, keyAndButton,
                                           keyAndButton};
inline constexpr DepositPage achPayment{transferPayment, Text::LbACHDeposit, Text::BtnSubmit, ignored, ignored};
inline constexpr DepositPage achReceipt{transferReceipt, Text::LbACHDeposit, Text::BtnOK, ignored, ignored, false};

}  // namespace depositPages
}  // namespace mobile
