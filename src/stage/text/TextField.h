// Plain text in a box of its own size, for code that positions each text itself. The text is inset by 2 px.
//
// Its size is known at once, before it is displayed. Texts are never read as markup.
#pragma once

#include "stage/DisplayObject.h"
#include "stage/TextLines.h"

namespace stage {

class TextField : public DisplayObject {
public:
    enum class AutoSize { none, left, center };  // takes the size of its text and keeps its left edge or its centre
    static constexpr double inset = 2;

    const std::string& text() const { return mText; }
    void setText(std::string text);
    void setRuns(std::vector<std::vector<TextRun>> lines);  // lines of coloured runs

    const TextFormat& defaultFormat() const { return mDefaultFormat; }
    void setDefaultFormat(TextFormat format) {
        mDefaultFormat = std::move(format);
    }  // applies from the next setText on
    void applyFormat(TextFormat format);  // applies to the current text

    double width() const { return mSize.width; }
    void setWidth(double width) { setSize({width, mSize.height}); }
    double height() const { return mSize.height; }
    void setHeight(double height) { setSize({mSize.width, height}); }
    void setSize(Size size);
    void setWordWrap(bool wrap);
    void setAutoSize(AutoSize autoSize);
    void setBackground(std::optional<Colour> colour);

    double textWidth() const { return lines().width(); }
    double textHeight() const { return lines().height(); }
    double firstLineWidth() const { return lines().lines().empty() ? 0 : lines().lines().front().width; }
    std::size_t lineCount() const { return lines().lines().size(); }

protected:
    bool isHit(Point point) const override { return backgroundBox().contains(point); }
    Rect backgroundBox() const override { return {0, 0, width(), height()}; }
    void redraw() override;

private:
    const TextLines& lines() const;
    void textChanged();

    std::string mText;
    std::vector<std::vector<TextRun>> mRuns;
    TextFormat mDefaultFormat, mFormat;
    Size mSize{100, 100};
    AutoSize mAutoSize = AutoSize::none;
    bool mWordWrap = false;
    std::optional<Colour> mBackground;
    mutable std::optional<TextLines> mLines;
};

}  // namespace stage
