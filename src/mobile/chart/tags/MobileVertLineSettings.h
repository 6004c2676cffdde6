// The settings of a vertical line whose tag text always has the stored colour.
#pragma once

#include "chart/elements/settings/LineSettings.h"

namespace mobile {

class MobileVertLineSettings final : public chart::VertLineSettings {
public:
    void loadFactoryDefaults() override {
        VertLineSettings::loadFactoryDefaults();
        autoTagTextColor = false;
    }

    void loadDefaults() override {
        VertLineSettings::loadDefaults();
        autoTagTextColor = false;
    }
};

}  // namespace mobile
