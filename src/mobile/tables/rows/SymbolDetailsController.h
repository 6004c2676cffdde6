// Paints one instrument with its moving prices, on its page or above a dialog.
//
// It takes the directions of the prices from a list shown beside it, or else tracks them itself.
#pragma once

#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/rates/IRateListController.h"
#include "mobile/tables/rows/ItemLayoutFactory.h"

namespace model {
class FXDataModel;
class ITableView;
}  // namespace model
namespace ui {
class DetailedListHeader;
}

namespace mobile {

class SymbolDetailsController : public RowDetailsController, public virtual IRateListController {
public:
    // The data model must outlive it. The header above the row, if there is one, gets its columns' titles and
    // places.
    SymbolDetailsController(model::FXDataModel& dataModel, std::shared_ptr<ui::DetailedListHeader> header,
                            const ItemLayoutFactory& layout);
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
    const std::shared_ptr<ui::IListItemLayout>& itemLayout() const { return mLayout; }

private:
    model::FXDataModel& mDataModel;
    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    const std::shared_ptr<ui::IListItemLayout> mLayout;
    std::shared_ptr<ui::TableUpDownController> mExternalMoves, mMoves;
    std::shared_ptr<model::ITableView> mOffers;  // whose moves are followed
};

// On the page of the phone.
class SymbolDetailsPhoneController final : public SymbolDetailsController {
public:
    SymbolDetailsPhoneController(model::FXDataModel& dataModel, std::shared_ptr<ui::DetailedListHeader> header);

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
};

// In the pane of the tablet.
class SymbolDetailsTabletController final : public SymbolDetailsController {
public:
    explicit SymbolDetailsTabletController(model::FXDataModel& dataModel);

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
};

// Above the order dialogs of the phone:
//
//     auto symbol = std::make_shared<SymbolDialogDetailsPhoneController>(dataModel(), header);
//     symbol->setRenderer(renderer);  // a RateListItemRenderer
//     symbol->setRow(offer);
//     symbol->setView(*renderer);
//     registerController(symbol);
class SymbolDialogDetailsPhoneController final : public SymbolDetailsController {
public:
    SymbolDialogDetailsPhoneController(model::FXDataModel& dataModel,
                                       std::shared_ptr<ui::DetailedListHeader> header);

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
};

}  // namespace mobile
