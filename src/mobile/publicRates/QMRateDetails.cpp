/*
 * Adapts a symbol's detail row to the public feed, which lacks the account's figures. The
 * formatter blanks those values and puts the login note in the caption of one of them; the layout
 * then moves that caption. Both parts agree on the place through `placeOfNote`, and
 * `replaceCostsByLoginNote` installs them together.
 */
#include "mobile/publicRates/QMRateDetails.h"

#include <algorithm>

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/DefaultDetailedListSettings.h"
#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListLabelFormatter.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/IListItemLayout.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

// The note borrows the caption of this field, whose own value is blank before login.
constexpr int placeOfNote = RateDetails::RollSell;

// Of the details, the public feed knows only prices.
bool isUnknown(int fieldId) {
    // True for the fields of the details table other than High and Low. A field outside the table
    // is not unknown, so it keeps its normal text: RollSell gives an empty string, High its price.
    return std::ranges::count(RateDetails::table, fieldId, &RowDetail::id) > 0 && fieldId != RateDetails::High &&
           fieldId != RateDetails::Low;
}

class QMRateDetailsLabelFormatter final : public RateListLabelFormatter {
public:
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override {
        return isUnknown(detail.fieldId) ? "" : RateListLabelFormatter::format(row, detail);
    }
    std::string formatCaption(const ui::ListItemDetail& detail, const std::string& text) const override {
        return detail.fieldId == placeOfNote ? mNote : RateListLabelFormatter::formatCaption(detail, text);
    }

private:
    // Looked up once for each formatter, not at each drawing of the row.
    const std::string mNote = base::localizedText(config::ViewResourceId::LbPreLoginSymbolDetails);
};

// Moves the note to the middle of the row on the phone, and to its right end on the tablet.
class QMRateDetailsItemLayout final : public ui::IListItemLayout {
public:
    explicit QMRateDetailsItemLayout(std::shared_ptr<ui::IListItemLayout> wrapped) : mWrapped(std::move(wrapped)) {}

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override {
        // Goes first, because the wrapped layout places all labels and would otherwise overwrite
        // the note's position.
        mWrapped->layoutLabels(row, fullLayout);
        auto* note = row.getLabel(ui::captionOf(placeOfNote));
        // A row without this caption is left as the wrapped layout made it.
        if (!note) return;
        // In a row 400 wide, a note of 100 leaves 300: on the phone it starts at 150, and on the
        // tablet, with a right padding of 10, at 290. Only x changes; the height stays with the
        // wrapped layout.
        const double room = row.width() - note->measuredTextSize().width;
        note->setX(base::DeviceClass::current().isPhone() ? room / 2 : room - row.paddingRight());
    }
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override {
        mWrapped->layoutHeaderLabels(labels, width);
    }
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override {
        mWrapped->layoutFooterLabels(labels, width);
    }
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override { return mWrapped->measureItem(row); }

private:
    const std::shared_ptr<ui::IListItemLayout> mWrapped;
};

}  // namespace

void replaceCostsByLoginNote(RowDetailsController& controller) {
    auto& settings = *controller.settings();
    settings.setLabelFormatter(std::make_shared<QMRateDetailsLabelFormatter>());
    // Wraps the layout that the settings hold at this moment, so a layout set later would displace
    // the note's placement.
    settings.setItemLayout(std::make_shared<QMRateDetailsItemLayout>(settings.sharedItemLayout()));
}

}  // namespace mobile
