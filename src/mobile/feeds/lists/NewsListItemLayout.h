// Places the texts of an article, tweet or video in its row: the title over date and author. The title has up to
// three lines on the phone; on the tablet one, or two for a tweet.
#pragma once

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class FeedRowRenderer;

class NewsListItemLayout final : public ListItemLayoutBase {
public:
    // The row of a tweet has an arrow only where its text had to be cut.
    explicit NewsListItemLayout(bool isTweet);

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;

private:
    void layoutTitle(FeedRowRenderer& row, ui::StyleableTextLabel& title) const;

    const bool mIsTweet;
    const int mTitleLines;
    const double mPaddingTopExtra, mPaddingRightExtra, mPaddingBottomExtra;
};

}  // namespace mobile
