// The dialog that edits one element. An implementation is also a stage::Component.
#pragma once

#include <memory>

namespace chart {

class ChartElement;
class IElementCanvas;

class IPropertiesDialog {
public:
    virtual ~IPropertiesDialog() = default;

    virtual void setElement(std::shared_ptr<ChartElement> element) = 0;
    virtual void setCanvas(IElementCanvas& canvas) = 0;
    virtual void setCreation(bool creation = false) = 0;  // the element has just been drawn
};

}  // namespace chart
