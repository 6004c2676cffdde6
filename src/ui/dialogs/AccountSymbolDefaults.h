// The account and the symbol that a dialog is opened for. Set them before the dialog is shown.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

class AccountSymbolDefaults {
public:
    const std::string& defaultAccountId() const { return mDefaultAccountId; }
    void setDefaultAccountId(std::string id) { mDefaultAccountId = std::move(id); }
    const std::string& defaultSymbol() const { return mDefaultSymbol; }
    void setDefaultSymbol(std::string symbol) { mDefaultSymbol = std::move(symbol); }

protected:
    void selectDefaults() const {
        if (!mDefaultAccountId.empty()) mAccountSelector->setAccountId(mDefaultAccountId);
        if (!mDefaultSymbol.empty()) mSymbolSelector->setSymbol(mDefaultSymbol);
    }
    std::int32_t selectedOfferId() const {  // -1 without a symbol
        const auto offer = mSymbolSelector->row();
        return offer ? offer->getInt("offerId") : -1;
    }

    // The concrete dialog creates and registers them in `createControllers`.
    std::shared_ptr<IAccountSelectionController> mAccountSelector;
    std::shared_ptr<ISymbolSelectionController> mSymbolSelector;

private:
    std::string mDefaultAccountId, mDefaultSymbol;
};

}  // namespace ui
