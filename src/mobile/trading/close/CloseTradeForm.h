// The fields that close a position, or a part of it. Closing by an opposite order needs the same ones.
#pragma once

#include "mobile/trading/forms/FormViews.h"

namespace mobile {

class CloseTradeForm final : public FieldRows {
public:
    CloseTradeForm();
};

namespace phone {
using CloseTradeView = FormPage<CloseTradeForm>;
using CloseByOpenView = FormPage<CloseTradeForm>;
}  // namespace phone

namespace tablet {
using CloseTradeView = FormDialog<CloseTradeForm>;
using CloseByOpenView = FormDialog<CloseTradeForm>;
}  // namespace tablet

}  // namespace mobile
