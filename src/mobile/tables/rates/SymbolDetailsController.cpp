/*
 * Sets up how a single instrument is painted: the layout for the device, the texts with their
 * styles, and the source of the price moves. createViewSettings() joins layout, texts and
 * controller through rateSettings(), whose style function asks flashController() for the moves.
 * These come from an external controller if one was set before initialize(), or else from a
 * tracker over a view of the offers that this class creates, suspends, resumes and removes itself.
 */
#include "mobile/tables/rates/SymbolDetailsController.h"

#include "base/DeviceClass.h"
#include "mobile/tables/DefaultDetailedListSettings.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/RowDetailsLayout.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/rates/RateColumns.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemLayout.h"
#include "mobile/tables/rates/RateListLabelFormatter.h"
#include "mobile/tables/rates/RateStyles.h"
#include "mobile/tables/rates/RatesDetailedListController.h"
#include "model/FXDataModel.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "stage/styles/ByDevice.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/RowDetailsSeparator.h"

namespace mobile {

namespace {

constexpr std::string_view rateLayout = "instrumentLayout", sidePanelLayout = "instrumentLandscapeLayout";

// In landscape the tablet has the row in a side panel, which is as wide as the details need.
class RatePaneLayout final : public RowDetailsLayout {
public:
    RatePaneLayout()
        : RowDetailsLayout(std::make_shared<RateListItemLayout>(rateLayout), LayoutStyle(rateLayout),
                           RateDetails::table) {}

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override {
        // The orientation is tested at each call, here and in measureItem(), so turning the device
        // needs no new layout object. Both tests must agree, or the row would be measured for one
        // layout and filled by the other.
        if (base::DeviceClass::current().isPortrait()) return RowDetailsLayout::layoutLabels(row, fullLayout);
        mInSidePanel.layoutLabels(row, fullLayout);
    }
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override {
        if (base::DeviceClass::current().isPortrait()) return RowDetailsLayout::measureItem(row);
        // The width of the details is known only after their labels have been laid out, and
        // measuring may come first.
        if (mInSidePanel.detailsWidth() == 0) mInSidePanel.layoutLabels(row, true);
        const double texts = mInSidePanel.detailsWidth() + row.paddingLeft() + row.paddingRight();
        // Where the least width is 307, details of 300 with paddings of 10 on both sides give 320,
        // while details of 280 give 300 and are raised to 307.
        return {std::max(texts, stage::byDensity(307.0, 307.0, 590.0)), mInSidePanel.measureItem(row).height};
    }

private:
    RowDetailsLayout mInSidePanel{std::make_shared<RateListItemLayout>(sidePanelLayout),
                                  LayoutStyle(sidePanelLayout), RateDetails::table, Lines::inSidePanel};
};

// With a line that separates it from the fields of the dialog.
class SymbolDialogRowLayout final : public ExtendedRateListItemLayout {
public:
    using ExtendedRateListItemLayout::ExtendedRateListItemLayout;

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override {
        ExtendedRateListItemLayout::layoutLabels(row, fullLayout);
        constexpr double thickness = 2;
        auto& line = row.getSeparator(1);
        // The lower edge of the line meets the lower edge of the row: with a measured height of 80
        // it starts at 78.
        line.setPosition({row.paddingLeft(), measureItem(row).height - thickness});
        line.setSize(row.width() - row.paddingLeft() - row.paddingRight(), thickness);
    }
};

std::shared_ptr<ui::IListItemLayout> layoutWithDetails() {
    if (!base::DeviceClass::current().isPhone()) return std::make_shared<RatePaneLayout>();
    return std::make_shared<RowDetailsLayout>(std::make_shared<ExtendedRateListItemLayout>(rateLayout),
                                              LayoutStyle(rateLayout), RateDetails::table);
}

std::unique_ptr<DefaultDetailedListSettings> rateSettings(stage::Component& view, IRateListController& controller,
                                                          std::shared_ptr<ui::IListItemLayout> layout,
                                                          std::span<const RowDetail> details) {
    auto settings = std::make_unique<DefaultDetailedListSettings>(view);
    // The style function holds a reference to the controller and asks it for the moves each time,
    // so it follows a change from one source to another and gets null when there is none. The
    // controller must therefore live as long as these settings are in use.
    settings->setTexts(
        RatesDetailedListController::listDetails(),
        [&controller](auto& offer, int fieldId) {
            return rateTextStyle(offer, fieldId, controller.flashController());
        },
        details);
    settings->setLabelFormatter(std::make_shared<RateListLabelFormatter>());
    settings->setItemLayout(std::move(layout));
    settings->setController(&controller);
    return settings;
}

}  // namespace

SymbolDetailsController::SymbolDetailsController(model::FXDataModel& dataModel,
                                                 std::shared_ptr<ui::DetailedListHeader> header)
    : RowDetailsController(std::move(header)), mDataModel(dataModel) {}

SymbolDetailsController::~SymbolDetailsController() = default;

std::unique_ptr<DefaultDetailedListSettings> SymbolDetailsController::createViewSettings(stage::Component& view) {
    return rateSettings(view, *this, layoutWithDetails(), RateDetails::table);
}

// The empty list of details and the layout without RowDetailsLayout belong together: only the
// texts of the list's row remain.
std::unique_ptr<DefaultDetailedListSettings> SymbolDialogDetailsPhoneController::createViewSettings(
    stage::Component& view) {
    return rateSettings(view, *this, std::make_shared<SymbolDialogRowLayout>(rateLayout), {});
}

std::shared_ptr<RowListHeaderController> SymbolDetailsController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<RowListHeaderController>(
        std::move(header), std::vector(std::begin(rateColumns), std::end(rateColumns)), nullptr);
}

// The row asks for the moves while it is bound.
void SymbolDetailsController::initialize() {
    // An external controller has to be set before this point to spare the view and the tracker.
    // One set later takes precedence in flashController(), but the own tracker keeps running until
    // finalize().
    if (!mExternalMoves) {
        mOffers = mDataModel.viewManager().createDefaultView(*mDataModel.offers());
        mOffers->setUpdatePeriod(updatePeriod());
        // The tracker works on the rows of the view, so the view is created first and removed
        // last. Both use the same update period.
        mMoves = std::make_shared<ui::TableUpDownController>(mOffers->rows(), mDataModel.loop(), updatePeriod());
        mMoves->setFlashStatesEnabled(false);  // a price looks the same during its flash and after it
        mMoves->initialize();
    }
    RowDetailsController::initialize();
}

void SymbolDetailsController::finalize() {
    // The row goes first, as it asks for the moves while it is bound.
    RowDetailsController::finalize();
    // The member is emptied before the call, so flashController() no longer hands out a tracker
    // that is being shut down, and a second finalize() finds nothing to do here.
    if (const auto moves = std::exchange(mMoves, nullptr)) moves->finalize();
    if (const auto offers = std::exchange(mOffers, nullptr)) mDataModel.viewManager().removeView(offers);
    // Only the reference is given up, as the list beside it may still use that controller. It has
    // to be set again before another initialize().
    mExternalMoves.reset();
}

void SymbolDetailsController::activate() {
    RowDetailsController::activate();
    // There is no view when the moves come from an external controller.
    if (mOffers) mOffers->resumeUpdates();
}

void SymbolDetailsController::deactivate() {
    RowDetailsController::deactivate();
    if (mOffers) mOffers->suspendUpdates();
}

}  // namespace mobile
