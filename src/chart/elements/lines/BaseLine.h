// A line with a colour, whose thickness follows the display state.
#pragma once

#include "chart/elements/ChartElement.h"

namespace chart {

class BaseLine : public ChartElement {
public:
    base::Colour getColor() const { return mColor; }
    void setColor(base::Colour colour) { mColor = colour; }

protected:
    virtual int thickness() const { return state() == ElementState::COMMON ? 1 : 2; }
    int bulletWidth() const { return state() == ElementState::SELECTED ? 6 : 4; }

private:
    base::Colour mColor = 0;
};

}  // namespace chart
