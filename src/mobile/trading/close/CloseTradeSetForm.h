// The fields that close all positions of a symbol, or those of one side.
#pragma once

#include "mobile/trading/forms/FormViews.h"

namespace mobile {

class CloseTradeSetForm final : public FieldRows {
public:
    CloseTradeSetForm();
};

namespace phone {
using CloseTradeSetView = FormPage<CloseTradeSetForm>;
}  // namespace phone

namespace tablet {
using CloseTradeSetView = FormDialog<CloseTradeSetForm>;
}  // namespace tablet

}  // namespace mobile
