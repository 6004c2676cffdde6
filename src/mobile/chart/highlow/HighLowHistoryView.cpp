/*
 * Builds the popup's list: the period on the left of a row and three figures at fixed distances
 * from its right edge. The constructor reads the sizes from the "highLowLayout" style and gives
 * the list its fields, heads, renderer, layout and formatter. The layout places row labels by
 * field id but heads by position, so the order of the heads and that of the layout's columns must
 * agree.
 */
#include "mobile/chart/highlow/HighLowHistoryView.h"

#include <array>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/ListItemLayoutBase.h"
#include "ui/contracts/ControlId.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/IListItemLabelFormatter.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

// These ids tie a field of the list to its label in a row, its column in the layout and its text
// style.
struct HighLowHistoryDetails {
    enum : int { Period, High, Low, Change };
};

class HighLowHistoryLabelFormatter final : public ui::IListItemLabelFormatter {
public:
    // There is nothing to prepare, since the items hold finished texts.
    void cacheValues(const base::ItemRef&) override {}
    std::string format(const base::ItemRef& item, const ui::ListItemDetail& detail) override {
        return item->get(detail.dataField).toText();
    }
};

class HighLowHistoryItemLayout final : public ListItemLayoutBase {
public:
    // The heads are matched to this order by index: change, low, high.
    explicit HighLowHistoryItemLayout(const LayoutStyle& style)
        : ListItemLayoutBase(style),
          mColumns{{{HighLowHistoryDetails::Change, style.number("changePaddingRight")},
                    {HighLowHistoryDetails::Low, style.number("lowPaddingRight")},
                    {HighLowHistoryDetails::High, style.number("headerPaddingRight")}}} {}

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool) override {
        auto* period = row.getLabel(HighLowHistoryDetails::Period);
        if (!period) return;
        // The height of the period text centres the whole row: a row of 40 and a text of 16 put
        // all four labels at 12.
        const double y = (row.height() - period->measuredTextSize().height) / 2;
        for (const auto& column : mColumns)
            LabelPlaces::right(*row.getLabel(column.fieldId), row.width() - column.paddingRight, y);
        period->setPosition({row.paddingLeft(), y});
        // This runs after the loop because it needs the final place of the change label. With that
        // at 120 and a left padding of 10, the period gets 110 and is cut beyond it.
        period->truncateToFit(row.getLabel(HighLowHistoryDetails::Change)->x() - row.paddingLeft());
    }

    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override {
        // Heads that do not match the columns one to one are left where they are, as indexing them
        // would run past an end.
        if (labels.size() != mColumns.size()) return;
        for (std::size_t i = 0; i < labels.size(); ++i)
            LabelPlaces::right(*labels[i], width - mColumns[i].paddingRight, labels[i]->y());
    }

private:
    struct Column {
        int fieldId;
        double paddingRight;
    };

    const std::array<Column, 3> mColumns;
};

class HighLowHistoryItemRenderer final : public ui::DetailedListItemRenderer {
public:
    HighLowHistoryItemRenderer() { addStyleType("HighLowHistoryItemRenderer"); }

protected:
    // No image is supplied, as the background is drawn directly in renderBackground.
    std::shared_ptr<stage::Bitmap> createBackgroundImage() override { return nullptr; }

    void renderBackground(double width, double height) override {
        auto& surface = graphics();
        surface.clear();
        surface.fill(getStyle("backgroundColor").colour(0));
        surface.rect({0, 0, width, height});
        surface.endFill();
        surface.fill(getStyle("borderColor").colour(0));
        // The line along the top edge is drawn after the fill, which would otherwise cover it. It
        // separates a row from the one above.
        surface.rect({0, 0, width, 1});
        surface.endFill();
    }
};

}  // namespace

HighLowHistoryView::HighLowHistoryView() : listHistory(makeMember<ui::DetailedList>("listHistory")) {
    using config::ViewResourceId;
    using Details = HighLowHistoryDetails;
    const LayoutStyle style("highLowLayout");
    auto& list = *listHistory;
    list.setStyleName("highLowList");
    // The second value of a pair is the name under which the formatter looks up the text in the
    // item.
    list.setDetails({{Details::Period, "period"},
                     {Details::High, "high"},
                     {Details::Low, "low"},
                     {Details::Change, "percentChange"}});
    list.setHasHeader(true);
    // The period column has no head, so there are three heads for four fields.
    list.setHeaderLabels({base::localizedText(ViewResourceId::LbHistoryChange),
                          base::localizedText(ViewResourceId::LbHistoryLow),
                          base::localizedText(ViewResourceId::LbHistoryHigh)});
    list.setItemRenderer(stage::factory<HighLowHistoryItemRenderer>());
    list.setItemLayout(std::make_shared<HighLowHistoryItemLayout>(style));
    list.setLabelFormatter(std::make_shared<HighLowHistoryLabelFormatter>());
    // The period has a text style of its own, and the three figures share another.
    list.setItemStyleFunction([](const base::ItemRef&, int fieldId) {
        return std::string_view(fieldId == Details::Period ? "highLowPeriod" : "highLowValue");
    });
    list.setPercentWidth(100);
    list.setMinWidth(style.number("listWidth"));
    list.setHeight(style.number("listHeight"));

    setStyleName("borderlessPopup");
    setTitle(base::localizedText(ViewResourceId::LbHighLowHistory));  // makes room for the symbol
    setContent(listHistory);
    setButtons({{ui::ControlId::CancelButton, ViewResourceId::BtnCloseWindow}});
}

}  // namespace mobile
