// An account's row as sections side by side.
#pragma once

#include <cstddef>

#include "ui/lists/IListItemLayout.h"

namespace mobile {

class IAccountListItemLayout : public ui::IListItemLayout {
public:
    // Sets the label, in the style of the values, that the layout measures with. Call it before each measurement.
    virtual void setValueLabelTemplate(std::shared_ptr<ui::StyleableTextLabel> label) = 0;

    virtual std::size_t sectionCount() const = 0;
    virtual double getSectionWidth(std::size_t index) const = 0;  // after the last layout
};

}  // namespace mobile
