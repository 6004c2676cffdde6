// The base of the rows of news and calendar: a plain ground between two border lines, and an arrow at the right.
#pragma once

#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

class FeedRowRenderer : public ui::DetailedListItemRenderer {
public:
    void setShowArrow(bool show);
    bool showArrow() const { return mShowArrow; }
    double arrowWidth() const;

protected:
    FeedRowRenderer() { addStyleType("FeedRowRenderer"); }

    void createChildren() override;
    void updateDisplayList(double width, double height) override;
    std::shared_ptr<stage::Bitmap> createBackgroundImage() override { return nullptr; }
    void renderBackground(double width, double height) override;
    void fillBand(std::string_view colourStyle, const base::Rect& band);

private:
    std::shared_ptr<stage::Bitmap> mArrow;  // null where the style has none
    bool mShowArrow = true;
};

class NewsArticleItemRenderer final : public FeedRowRenderer {
public:
    NewsArticleItemRenderer() { addStyleType("NewsArticleItemRenderer"); }
};

}  // namespace mobile
