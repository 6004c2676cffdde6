// The rate of an entry order that is to be changed: it is the order's own until the trader changes it. Then it must
// fit the order's fixed stop and limit as well as the market.
#pragma once

#include "ui/fields/rates/RateEditController.h"

namespace model {
class FXDataModel;
class RowChangeWatcher;
enum class CloseOrderType;
}  // namespace model

namespace ui {

class EntryRateValidator;
class IRowSelectionController;

class OrderRateEditController final : public RateEditController {
public:
    OrderRateEditController(std::shared_ptr<IRowSelectionController> orders, std::shared_ptr<IFXNumberEditBox> edit,
                            const model::FXDataModel& model, std::shared_ptr<RateFormatter> formatter = {});
    ~OrderRateEditController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;

private:
    std::shared_ptr<model::Row> offerOf(const model::Row& order) const;
    void orderChanged();
    FXValidationResult validateAgainst(const model::Row& order, const model::Row& offer,
                                       model::CloseOrderType type);

    const std::shared_ptr<IRowSelectionController> mOrders;
    const model::FXDataModel& mModel;
    const std::unique_ptr<EntryRateValidator> mValidator;
    std::shared_ptr<model::Row> mOrder;
    std::shared_ptr<model::RowChangeWatcher> mWatcher;
    base::Subscription mChange;
};

}  // namespace ui
