#include "mobile/accounts/AccountListLabelFormatter.h"

#include <cmath>

#include "base/NumberText.h"
#include "mobile/shell/AccountDetails.h"

namespace mobile {

AccountListLabelFormatter::AccountListLabelFormatter() {
    for (const auto& section : accountSections) mCaptions[section.nameLabel] = text(section.captionId);
}

std::string AccountListLabelFormatter::format(const base::ItemRef& account, const ui::ListItemDetail& detail) {
    if (const auto caption = mCaptions.find(detail.fieldId); caption != mCaptions.end()) return caption->second;
    if (const auto* section = findAccountSection(detail.fieldId); section && section->percentage) {
        const double percent = rowOf(account).getNumber(detail.dataField);
        return std::to_string(base::toInt32(std::floor(percent + 0.5))) + "%";
    }
    return DefaultListLabelFormatter::format(account, detail);
}

bool AccountListLabelFormatter::isStaticFormat(const base::ItemRef&, const ui::ListItemDetail& detail) const {
    using Id = AccountDetails;
    switch (detail.fieldId) {
        case Id::Id:
        case Id::Type:
        case Id::BalanceLabel:
        case Id::EquityLabel:
        case Id::UsableMarginLabel:
        case Id::GrossPLLabel:
        case Id::DayPLLabel:
            return true;
        default:
            return false;
    }
}

}  // namespace mobile
