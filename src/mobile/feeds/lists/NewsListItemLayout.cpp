/*
 * Sets the title first, because the date and author are arranged by where it ends. The date is
 * placed up from the bottom edge, and the author follows it on the same line, cut to the width
 * that remains. Spare height between title and date is then used to draw the two together.
 */
#include "mobile/feeds/lists/NewsListItemLayout.h"

#include <algorithm>
#include <cmath>

#include "base/DeviceClass.h"
#include "mobile/feeds/lists/FeedRowRenderer.h"
#include "mobile/feeds/lists/NewsLabelFormatter.h"
#include "mobile/tables/LayoutStyle.h"
#include "stage/styles/ByDevice.h"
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
    auto& title = *row->getLabel(NewsDetails::Title);
    layoutTitle(*row, title);

    auto& date = *row->getLabel(NewsDetails::Date);
    const auto size = date.measuredTextSize();
    const double dateTop = row->height() - row->paddingBottom() - mPaddingBottomExtra - size.height;
    // Small phones have hardly any padding, so under a short title the date would seem to belong to the next row.
    const double mostInset = stage::byDevice<double>({.phone = {12, 14, 0}, .tablet = {0, 14, 0}});
    // With the title ending at 60 and the date at 81, half the gap is 10.5 and the inset 10, if
    // the device allows that much. Where the texts touch or overlap it is 0.
    const double inset = std::clamp(std::floor((dateTop - title.y() - title.height()) / 2), 0.0, mostInset);
    title.setY(title.y() + inset);
    // The date rises by as much as the title sank, so the gap shrinks by twice the inset.
    date.setPosition({row->paddingLeft(), dateTop - inset});
    auto& author = *row->getLabel(NewsDetails::Author);
    const double surplus = stage::byDensity(2, 2, 0);  // the margins of both texts are wider than a blank
    author.setPosition({date.x() + size.width - surplus, date.y()});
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
    // A tweet is first tried at full width, since it needs no space for an arrow unless it is cut.
    fit(mIsTweet ? room : room - mPaddingRightExtra);
    row.setShowArrow(!mIsTweet || title.isTruncated());
    // The arrow now takes part of the line, so the text is fitted again: with a row of 320,
    // paddings of 10 and an arrow of 8, the width falls from 300 to 282.
    if (mIsTweet && title.isTruncated()) fit(room - row.paddingRight() - row.arrowWidth());
}

}  // namespace mobile
