// The fields of a pair of OCO orders: one column for each order, and below them what both share.
#pragma once

#include "mobile/trading/forms/FormViews.h"
#include "mobile/trading/forms/SymbolDialogView.h"

namespace mobile {

class SimpleOCOForm final : public FieldRows {
public:
    SimpleOCOForm();

private:
    Part makeOrderColumn(const std::string& number);
};

namespace phone {
using SimpleOCODialogView = FormPage<SimpleOCOForm, SymbolDialogView>;
}  // namespace phone

namespace tablet {
using SimpleOCODialogView = FormDialog<SimpleOCOForm>;
}  // namespace tablet

}  // namespace mobile
