// The page for a pair of OCO orders: one column for each order, and below them what both share.
#pragma once

#include <memory>
#include <string>

#include "mobile/trading/SymbolDialogView.h"

namespace mobile::phone {

class SimpleOCODialogView final : public SymbolDialogView {
public:
    SimpleOCODialogView();

private:
    std::shared_ptr<Component> makeOrderColumn(const std::string& number);
    std::shared_ptr<Component> makeFigures();
};

}  // namespace mobile::phone
