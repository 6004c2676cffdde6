// One line of text, or several that wrap, in the format of its styles. What doesn't fit is shortened with "...".
#pragma once

#include "stage/Component.h"
#include "stage/TextLines.h"
#include "stage/text/TextDisplay.h"

namespace stage {

class Label : public Component, public TextDisplay {
public:
    Label();
    explicit Label(std::string text);

    const std::string& text() const override { return mText; }
    void setText(std::string text) override;

    // 1 (the default): a single line. More: it wraps up to that many lines. 0: as many as it needs.
    int maxDisplayedLines() const { return mMaxLines; }
    void setMaxDisplayedLines(int count);

    bool isTruncated() const { return mTruncated; }  // after the layout
    double baseline() const;                         // of its first line, from its top

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(Point point) const override { return !mText.empty() && backgroundBox().contains(point); }

private:
    static constexpr double inset = 2;

    bool wraps() const { return mMaxLines != 1; }
    TextLines lines(std::optional<double> room) const;

    std::string mText;
    int mMaxLines = 1;
    bool mTruncated = false;
    std::optional<double> mWrapWidth;  // of the last layout: wrapped text is as high as its width makes it
};

}  // namespace stage
