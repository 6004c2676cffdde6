// The page that sets up one indicator: a scrolling column with one row for each parameter.
#pragma once

#include <memory>
#include <vector>

#include "indicators/parameters/ParameterMetaData.h"
#include "mobile/chart/indicators/pages/BasicWizardView.h"

namespace mobile {

class IndicatorParameterControl;

class IndicatorPropertiesView : public BasicWizardView {
public:
    IndicatorPropertiesView();

    // The value must outlive every call of `commitValues`.
    void addParameter(const indicators::ParameterMetaData& description, indicators::ParameterValue& value);
    void clearParameters();
    void commitValues();

private:
    const std::shared_ptr<stage::Group> mColumn;
    std::vector<std::shared_ptr<IndicatorParameterControl>> mRows;
};

// Has Submit in place of Next on the last page.
class IndicatorPropertiesPhoneView final : public IndicatorPropertiesView {
protected:
    void commitActionButtons() override;
};

}  // namespace mobile
