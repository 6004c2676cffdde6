// A small value box that is pinned to an axis: a text on a skin image or on a drawn shape.
//
// Its owner pins it with `IRule::addTag`, and updates it at each of its own paints.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "chart/host/StylableElement.h"
#include "chart/labels/TagType.h"
#include "stage/text/TextField.h"

namespace chart {

class Tag : public StylableElement {
public:
    static constexpr base::Insets VECTOR_GAPS{.left = 9, .top = 2, .right = 12, .bottom = 6};
    static constexpr base::Insets BITMAP_GAPS{.left = 7, .top = 2, .right = 10, .bottom = 9};

    explicit Tag(TagType type);
    Tag(const Tag&) = delete;
    Tag& operator=(const Tag&) = delete;

    static base::TextFormat defaultTextFormat();

    TagType type() const { return mType; }
    TagLevel level() const { return mLevel; }
    void setLevel(TagLevel level) { mLevel = level; }  // before it is pinned; at first that of its type
    const std::shared_ptr<stage::DisplayObject>& displayObject() const { return mBackground; }
    const std::string& text() const { return mTextField->text(); }
    double width() const { return mSize.width; }
    double height() const { return mSize.height; }

    void setVisibility(bool visible);
    void setTextFormat(const base::TextFormat& format);  // shows at the next update
    base::Rect bounds() const;                           // on its axis; empty while it is hidden
    bool hitPoint(base::Point onStage) const;            // never while it is hidden

protected:
    void reloadStyles() override;
    // Sets text and colours, and paints the background again if its colour or size has changed.
    virtual void updateDisplay(base::Colour textColor, base::Colour backgroundColor, const std::string& text);
    virtual void drawVectorBackround(base::Colour colour, double width, double height);
    void invalidateBackground() { mPaintedColor.reset(); }

    void setShown(bool shown);  // every update calls it, so that the axis learns which of its labels are covered
    bool isWanted() const { return mVisible; }  // what the owner said with `setVisibility`

    base::Insets mGaps = VECTOR_GAPS;  // around the text

private:
    void drawSkin(base::Colour colour);

    const TagType mType;
    TagLevel mLevel = levelOf(mType);
    std::shared_ptr<stage::DisplayObject> mBackground, mBackgroundImage;
    std::shared_ptr<stage::TextField> mTextField;
    std::optional<stage::StyleImage> mSkin;
    base::Size mSize;
    std::optional<base::Colour> mPaintedColor;
    bool mVisible = true;
};

}  // namespace chart
