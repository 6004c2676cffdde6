// Shows a billing address as a summary with an Edit button, or expanded into one input for each field.
//
// It dispatches "change" for every edit; the owner then calls `apply`. It validates nothing.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/DepositAccountType.h"
#include "stage/Group.h"

namespace stage {
class Label;
class TextInput;
}  // namespace stage
namespace ui {
class FXComboBox;
}

namespace mobile {

class BillingAddressControl final : public stage::Group {
public:
    static constexpr base::EventType<base::Event> EVENT_EXPAND{"eventExpand"};  // after a tap on Edit

    explicit BillingAddressControl(bool isPhoneRequired = false);

    // Up to three lines: name; street; city, state, country and postal code.
    static std::string formatAddress(const BillingAddress& address, std::string_view accountType);

    // The address must outlive this control. Its country is selected if it is among `enabledCountries`; an address
    // without a country gets the first of them.
    void setAddress(BillingAddress& address, std::string accountType,
                    std::vector<LocalizedCountry> enabledCountries);
    void apply();  // copies the inputs into the address, as typed
    void expand(bool expanded);

private:
    struct Input {
        std::string BillingAddress::* member;
        stage::TextInput* edit;
    };

    std::shared_ptr<Component> makeSummary();
    std::shared_ptr<Component> makeInputs(bool isPhoneRequired);
    std::shared_ptr<Component> makeInput(std::string_view id, std::string BillingAddress::* member,
                                         std::size_t maxChars);
    void showCountries();
    void showSummary();

    BillingAddress* mAddress = nullptr;
    std::string mAccountType{DepositAccountType::Individual};
    std::vector<LocalizedCountry> mCountries;
    std::vector<Input> mInputs;
    std::shared_ptr<Component> mCollapsed, mExpanded, mFirstNameField;
    std::shared_ptr<stage::Label> mEmailValue, mAddressValue, mLastNameCaption;
    std::shared_ptr<ui::FXComboBox> mCountryCombo;
};

}  // namespace mobile
