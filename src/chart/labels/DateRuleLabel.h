// A label of the time axis: one text, or a date and a time side by side.
#pragma once

#include "chart/labels/RuleLabel.h"
#include "chart/labels/TimeString.h"

namespace chart {

class DateRuleLabel : public RuleLabel {
public:
    static constexpr int LABEL_GAP = 4, LABEL_LEFT_PADDING = 5, LABEL_RIGHT_PADDING = 10;

    DateRuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor,
                  bool drawInVector = false);

    const TimeString& dateString() const { return mDateString; }
    void setDateString(TimeString text);
    bool isComposedLabel() const { return mComposed; }  // shows date and time as two texts

    // From the label's left edge to the stroke of its time on the axis. The first label is not centred on it.
    double strokeLocation() const { return mStrokeLocation; }
    void setStrokeLocation(double location);
    bool isFirstLabel() const { return mFirst; }
    void setFirstLabel(bool first);
    virtual double getMinStrokeLocation() const { return 0; }
    virtual double getMaxStrokeLocation() const { return 0; }  // 0 means the label's width

    int getWidth() const override;
    void setTextFormat(const base::TextFormat& format, base::Colour textColor) override;

protected:
    void draw() override;
    virtual double backgroundMinWidth() const { return 0; }
    virtual void moveText();
    virtual void drawBackground() {}  // only after something that it depends on has changed

    std::shared_ptr<stage::TextField> mTimeTextField;

private:
    double textWidth() const;

    TimeString mDateString;
    bool mComposed = false, mFirst = false;
    double mStrokeLocation = 0;
};

}  // namespace chart
