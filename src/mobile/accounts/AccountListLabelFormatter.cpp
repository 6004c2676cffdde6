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
    auto value = DefaultListLabelFormatter::format(account, detail);
    if (detail.fieldId != AccountDetails::MarginCall || (value != "Y" && value != "N")) return value;
    return text(value == "Y" ? config::ViewResourceId::BtnYes : config::ViewResourceId::BtnNo);
}

}  // namespace mobile
