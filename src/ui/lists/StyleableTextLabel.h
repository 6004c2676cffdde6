// A text of a list, a header or a bar in the look of a named text style. Whoever lays it out reads
// `measuredTextSize`, places it, and shortens it where there is no room.
#pragma once

#include <string>
#include <string_view>

#include "stage/text/TextField.h"

namespace ui {

class TextStyleRegistry;

class StyleableTextLabel final : public stage::TextField {
public:
    static constexpr double TEXT_WIDTH_PADDING = 5, TEXT_HEIGHT_PADDING = 4;

    explicit StyleableTextLabel(TextStyleRegistry& registry) : mRegistry(registry) {}

    const std::string& styleName() const { return mStyleName; }
    void setStyleName(std::string_view name);  // applies from the next commit or measure on
    void commitStyles();

    // `text()` is what is shown, shortened or not.
    void setText(std::string text);

    // The text with its padding; the label takes that size when it has changed.
    const base::Size& measuredTextSize();

    // Both begin with the whole text again, and leave one character at least.
    void truncateToFit(double width, std::string_view suffix = "...");
    void truncateToFitLines(int lines, std::string_view suffix = "...");  // at the label's width, wrapped
    bool isTruncated() const { return mTruncated; }

private:
    template <class Fits>
    void shorten(std::string_view suffix, const Fits& fits);
    void show(std::string text);

    TextStyleRegistry& mRegistry;
    std::string mStyleName, mFullText;
    base::Size mMeasured;
    bool mStyleInvalid = true, mSizeInvalid = true, mTruncated = false;
};

}  // namespace ui
