// One row of an indicator's properties page: the parameter's name and its editor, and its description below them.
#pragma once

#include <memory>

#include "mobile/chart/indicators/pages/IndicatorParameterEditor.h"

namespace stage {
class Label;
}

namespace mobile {

class IndicatorParameterControl final : public stage::Component {
public:
    // The editor gets the parameter's id. The value must outlive every call of `commitValue`.
    IndicatorParameterControl(const indicators::ParameterMetaData& paramMetaData,
                              indicators::ParameterValue& value);

    void commitValue();  // the only call that changes the value

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    double bandHeight() const;  // of the name and the editor

    indicators::ParameterValue& mValue;
    const IndicatorParameterEditor mEditor;
    const std::shared_ptr<stage::Label> mName, mDescription;
    const base::Insets mPadding;
    const double mGap;
};

}  // namespace mobile
