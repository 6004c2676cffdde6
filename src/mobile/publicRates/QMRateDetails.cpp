#include "mobile/publicRates/QMRateDetails.h"

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rows/DefaultDetailedListSettings.h"
#include "mobile/tables/rows/RateDetailsLabelFormatter.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/IListItemLayout.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

constexpr int loginNoteField = RateDetails::RollSellLabel;

class QMRateDetailsLabelFormatter final : public RateDetailsLabelFormatter {
public:
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override {
        switch (detail.fieldId) {
            case loginNoteField:
                return mNote;
            case RateDetails::RollSell:
            case RateDetails::RollBuyLabel:
            case RateDetails::RollBuy:
            case RateDetails::MMRLabel:
            case RateDetails::MMR:
            case RateDetails::PipCostLabel:
            case RateDetails::PipCost:
                return {};
            default:
                return RateDetailsLabelFormatter::format(row, detail);
        }
    }

private:
    const std::string mNote = base::localizedText(config::ViewResourceId::LbPreLoginSymbolDetails);
};

// Moves the note to the middle of the row on the phone, and to its right end on the tablet.
class QMRateDetailsItemLayout final : public ui::IListItemLayout {
public:
    explicit QMRateDetailsItemLayout(ui::IListItemLayout& wrapped) : mWrapped(wrapped) {}

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override {
        mWrapped.layoutLabels(row, fullLayout);
        auto* note = row.getLabel(loginNoteField);
        if (!note) return;
        const double room = row.width() - note->measuredTextSize().width;
        note->setX(base::DeviceClass::current().isPhone() ? room / 2 : room - row.paddingRight());
    }
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override {
        mWrapped.layoutHeaderLabels(labels, width);
    }
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override {
        mWrapped.layoutFooterLabels(labels, width);
    }
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override { return mWrapped.measureItem(row); }

private:
    ui::IListItemLayout& mWrapped;  // owned by the row's controller
};

}  // namespace

void replaceCostsByLoginNote(RowDetailsController& controller) {
    auto& settings = dynamic_cast<DefaultDetailedListSettings&>(*controller.settings());
    settings.setLabelFormatter(std::make_shared<QMRateDetailsLabelFormatter>());
    settings.setItemLayout(std::make_shared<QMRateDetailsItemLayout>(*settings.itemLayout()));
}

}  // namespace mobile
