// Selectors for the account and the symbol of a dialog, which the caller sets and the trader cannot change.
#pragma once

#include "ui/fields/selection/StaticRowSelectionController.h"

namespace model {
class FXDataModel;
}

namespace mobile {

class StaticAccountSelectionController final : public ui::StaticRowSelectionController,
                                               public virtual ui::IAccountSelectionController {
public:
    explicit StaticAccountSelectionController(model::FXDataModel& model) : mModel(model) {}

    std::string accountId() const override;
    void setAccountId(std::string_view id) override;  // an unknown id clears the selection

private:
    model::FXDataModel& mModel;
};

class StaticSymbolSelectionController final : public ui::StaticRowSelectionController,
                                              public virtual ui::ISymbolSelectionController {
public:
    explicit StaticSymbolSelectionController(model::FXDataModel& model) : mModel(model) {}

    std::string symbol() const override;
    void setSymbol(std::string_view symbol) override;  // likewise

private:
    model::FXDataModel& mModel;
};

}  // namespace mobile
