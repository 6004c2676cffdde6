// A text of an axis with fixed gaps around it. Subclasses add a background.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "chart/host/StylableElement.h"
#include "stage/text/TextField.h"

namespace chart {

class RuleLabel : public stage::DisplayObject, public StylableElement {
public:
    static constexpr base::Insets VECTOR_GAPS{.left = 9, .top = 2, .right = 12, .bottom = 6};
    static constexpr base::Insets BITMAP_GAPS{.left = 2, .top = 3, .right = 6, .bottom = 8};

    RuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor,
              bool drawInVector = false);

    const std::string& getText() const { return mTextLabel->text(); }
    void setText(const std::string& text);
    virtual void setTextFormat(const base::TextFormat& format, base::Colour textColor);
    void setBgColor(base::Colour colour);

    virtual int getWidth() const;
    int getHeight() const;
    base::Rect figuresBox() const;  // around the figures of its texts, without gaps and leading
    std::optional<double> fixedWidth() const { return mFixedWidth; }
    void setFixedWidth(std::optional<double> width) { mFixedWidth = width; }

protected:
    virtual void draw() {}  // after every change of the text or its format

    std::shared_ptr<stage::TextField> addTextField();  // in the label's format, at its top and left gap
    std::optional<stage::StyleImage> imageFromStyle(std::string_view property) const;
    void drawImage(const std::optional<stage::StyleImage>& image, const base::Rect& target);

    base::Insets mGaps;
    base::TextFormat mTextFormat;
    std::shared_ptr<stage::TextField> mTextLabel;
    base::Colour mBgColor;
    bool mInvalidBackground = true;
    const bool mDrawInVector;

private:
    std::optional<double> mFixedWidth;
    double mLineHeight = 0;
};

}  // namespace chart
