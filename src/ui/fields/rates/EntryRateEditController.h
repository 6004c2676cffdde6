// The rate of a new entry order: it follows the market of the chosen symbol and side until the trader changes it.
#pragma once

#include "ui/fields/rates/RateEditController.h"

namespace model {
class FXDataModel;
class RowChangeWatcher;
}  // namespace model

namespace ui {

class EntryRateCalculator;
class EntryRateValidator;
class IMarketSideController;
class IRowSelectionController;

class EntryRateEditController final : public RateEditController {
public:
    EntryRateEditController(std::shared_ptr<IFXNumberEditBox> edit,
                            std::shared_ptr<IRowSelectionController> symbols,
                            std::shared_ptr<IMarketSideController> side, const model::FXDataModel& model,
                            std::shared_ptr<RateFormatter> formatter = {});
    ~EntryRateEditController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;

private:
    void bindOffer();
    void offerDefault();

    const std::shared_ptr<IRowSelectionController> mSymbols;
    const std::shared_ptr<IMarketSideController> mSide;
    const std::unique_ptr<EntryRateCalculator> mCalculator;
    const std::unique_ptr<EntryRateValidator> mValidator;
    std::shared_ptr<model::Row> mOffer;
    std::shared_ptr<model::RowChangeWatcher> mWatcher;
    base::Subscription mSymbolChange, mSideChange;
};

}  // namespace ui
