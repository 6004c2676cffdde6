// Places the texts of an article, tweet or video on a phone: up to three lines of title over date and author.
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
    const double mPaddingRightExtra;
};

}  // namespace mobile
