#include "mobile/feeds/lists/NewsListItemLayout.h"

#include "base/DeviceClass.h"
#include "mobile/feeds/lists/FeedRowRenderer.h"
#include "mobile/feeds/lists/NewsLabelFormatter.h"
#include "mobile/tables/LayoutStyle.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

NewsListItemLayout::NewsListItemLayout(bool isTweet)
    : ListItemLayoutBase("newsLayout"),
      mIsTweet(isTweet),
      mTitleLines(base::DeviceClass::current().isPhone() ? 3
                  : isTweet                              ? 2
                                                         : 1),
      mPaddingTopExtra(isTweet ? 0 : LayoutStyle("newsLayout").number("paddingTopExtra")),
      mPaddingRightExtra(LayoutStyle("newsLayout").number("paddingRightExtra")),
      mPaddingBottomExtra(LayoutStyle("newsLayout").number("paddingBottomExtra")) {}

void NewsListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool) {
    auto* row = dynamic_cast<NewsArticleItemRenderer*>(&renderer);
    if (!row || !row->getLabel(NewsDetails::Title)) return;
    layoutTitle(*row, *row->getLabel(NewsDetails::Title));

    auto& date = *row->getLabel(NewsDetails::Date);
    const auto size = date.measuredTextSize();
    date.setPosition(
        {row->paddingLeft(), row->height() - row->paddingBottom() - mPaddingBottomExtra - size.height});
    auto& author = *row->getLabel(NewsDetails::Author);
    author.setPosition({date.x() + size.width, date.y()});
    author.truncateToFit(row->width() - row->paddingRight() - mPaddingRightExtra - author.x());
    author.measuredTextSize();
}

void NewsListItemLayout::layoutTitle(FeedRowRenderer& row, ui::StyleableTextLabel& title) const {
    const double room = row.width() - row.paddingLeft() - row.paddingRight();
    const auto fit = [&](double width) {
        title.setWidth(width);
        title.truncateToFitLines(mTitleLines);
        title.setHeight(title.textHeight() + title.TEXT_HEIGHT_PADDING);
    };
    title.setWordWrap(true);
    title.setPosition({row.paddingLeft(), row.paddingTop() + mPaddingTopExtra});
    fit(mIsTweet ? room : room - mPaddingRightExtra);
    row.setShowArrow(!mIsTweet || title.isTruncated());
    if (mIsTweet && title.isTruncated()) fit(room - row.paddingRight() - row.arrowWidth());
}

}  // namespace mobile
