#include "mobile/accounts/AccountDetailsListSettings.h"

#include <algorithm>

#include "mobile/accounts/AccountListItemLayout.h"
#include "mobile/accounts/AccountListLabelFormatter.h"

namespace mobile {

namespace {

std::string_view figureStyle(const base::ItemRef&, int fieldId) {
    const auto* section = findAccountSection(fieldId);
    if (!section || section->label != fieldId) return "accountLabelText";
    return section->percentage ? "accountUsableMargin" : "accountLabelValue";
}

}  // namespace

AccountDetailsListSettings::AccountDetailsListSettings(const stage::Component& view,
                                                       const std::vector<int>& figures)
    : DefaultDetailedListSettings(view) {
    std::vector<ui::ListItemDetail> details;
    for (const auto& section : accountSections) {
        if (std::ranges::find(figures, section.label) == figures.end()) continue;
        details.push_back({section.nameLabel});
        details.push_back({section.label, std::string(section.dataField)});
    }
    setDetails(std::move(details));
    setItemStyleFunction(figureStyle);
    setLabelFormatter(std::make_shared<AccountListLabelFormatter>());
    setItemLayout(std::make_shared<AccountListItemLayout>(figures));
}

PhoneAccountDetailsSettings::PhoneAccountDetailsSettings(const stage::Component& view,
                                                         const std::vector<int>& figures)
    : AccountDetailsListSettings(view, figures) {
    setItemLayout(std::make_shared<PhoneAccountRowLayout>(figures));
}

}  // namespace mobile
