// Measures bars and pips between two points while the trader drags. It is never stored or selected.
#pragma once

#include <memory>
#include <string>

#include "chart/elements/ChartElement.h"
#include "chart/elements/SurfaceShape.h"

namespace stage {
class TextField;
}

namespace chart {

class Ruler : public ChartElement {
public:
    Ruler() { mSelectable = false; }

    static int measureHorzDist(double x1, double x2, const IConverter& converter);  // in bars
    static double measureVertDist(double y1, double y2, int digits, bool inPips, const IConverter& converter,
                                  double pip);

    // In the pixels of the area. Call `draw` after a change.
    base::Point start() const { return mStart; }
    void setStart(base::Point start) { mStart = start; }
    base::Point end() const { return mEnd; }
    void setEnd(base::Point end) { mEnd = end; }

    const ElementType& type() const override { return ElementType::RULER; }
    bool trackMouseOver() const override { return false; }
    bool removable() const override { return false; }
    void setSurface(std::shared_ptr<ISurface> surface) override;
    void beforeAdd(IElementArea& area) override;
    void beforeRemove(IElementArea& area) override;
    void draw() override;

protected:
    // Shows the measurement beside the point. A subclass may show it elsewhere.
    virtual void updateText(const std::string& text, base::Point point);
    void onOptionChanged(std::string_view option) override;

private:
    void createTextField();
    void applyTextFormat();
    std::string measurement(const IConverter& converter) const;

    SurfaceShape mShape;
    std::shared_ptr<stage::TextField> mTextField;  // made when it is first needed
    base::Point mStart, mEnd;
    int mRatePrecision = 0;
    bool mPipsDistance = true;
    double mPip = 1;
};

}  // namespace chart
