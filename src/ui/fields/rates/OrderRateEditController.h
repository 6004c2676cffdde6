// The rate of an entry order that is to be changed: it starts at the order's, and must fit the order's own fixed
// stop and limit as well as the market.
#pragma once

#include "ui/fields/rates/RateEditController.h"

namespace model {
class FXDataModel;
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
    base::Subscription mChange;
};

}  // namespace ui
