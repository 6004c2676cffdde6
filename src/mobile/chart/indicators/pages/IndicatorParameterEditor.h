// Chooses the control that edits one parameter of an indicator.
#pragma once

#include <functional>
#include <memory>

#include "indicators/parameters/ParameterMetaData.h"
#include "stage/Component.h"

namespace mobile {

struct IndicatorParameterEditor {
    // Both members are empty for a parameter that cannot be edited.
    static IndicatorParameterEditor create(const indicators::ParameterMetaData& description,
                                           const indicators::ParameterValue& value);

    std::shared_ptr<stage::Component> control;
    std::function<void(indicators::ParameterValue&)> commit;  // writes what the control shows
    bool keepsWidth = false;                                  // else it is stretched
};

}  // namespace mobile
