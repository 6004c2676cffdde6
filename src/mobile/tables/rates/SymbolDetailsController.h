// Paints one instrument with its moving prices, on its page, in the tablet's pane or above a dialog.
//
// It takes the directions of the prices from a list shown beside it, or else tracks them itself.
#pragma once

#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/rates/IRateListController.h"

namespace model {
class FXDataModel;
class ITableView;
}  // namespace model

namespace mobile {

class SymbolDetailsController : public RowDetailsController, public virtual IRateListController {
public:
    // The data model must outlive it.
    explicit SymbolDetailsController(model::FXDataModel& dataModel,
                                     std::shared_ptr<ui::DetailedListHeader> header = nullptr);
    ~SymbolDetailsController() override;

    void setExternalFlashController(std::shared_ptr<ui::TableUpDownController> moves) {
        mExternalMoves = std::move(moves);
    }
    ui::TableUpDownController* flashController() const override {
        return mExternalMoves ? mExternalMoves.get() : mMoves.get();
    }

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;

private:
    model::FXDataModel& mDataModel;
    std::shared_ptr<ui::TableUpDownController> mExternalMoves, mMoves;
    std::shared_ptr<model::ITableView> mOffers;  // whose moves are followed
};

// Above the order dialogs of the phone, where there is room for the prices only.
class SymbolDialogDetailsPhoneController final : public SymbolDetailsController {
public:
    using SymbolDetailsController::SymbolDetailsController;

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
};

}  // namespace mobile
