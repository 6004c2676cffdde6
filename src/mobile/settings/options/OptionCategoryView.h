// The view of OptionCategoryViewController: a scrolled column with one row for each option.
#pragma once

#include <string>
#include <vector>

#include "mobile/settings/options/OptionEditControl.h"
#include "mobile/settings/options/ResettablePageView.h"

namespace mobile {

class OptionCategoryView final : public ResettablePageView {
public:
    OptionCategoryView();

    void setOptions(const std::vector<const config::OptionDescriptor*>& options,
                    const std::string& accountCurrency);
    void applyValues();
    void resetValues();

private:
    const std::shared_ptr<stage::Group> mColumn = stage::make<stage::Group>();
    std::vector<std::shared_ptr<OptionEditControl>> mRows;
};

}  // namespace mobile
