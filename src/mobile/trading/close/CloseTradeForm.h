// The fields that close a position, or a part of it. Closing by an opposite order needs the same ones; there the
// server chooses the positions, and the page says so.
#pragma once

#include "mobile/trading/forms/FormViews.h"

namespace mobile {

class CloseTradeForm final : public FieldRows {
public:
    CloseTradeForm();
};

class CloseByOpenForm final : public FieldRows {
public:
    CloseByOpenForm();
};

namespace phone {
using CloseTradeView = FormPage<CloseTradeForm>;
using CloseByOpenView = FormPage<CloseByOpenForm>;
}  // namespace phone

namespace tablet {
using CloseTradeView = FormDialog<CloseTradeForm>;
using CloseByOpenView = FormDialog<CloseByOpenForm>;
}  // namespace tablet

}  // namespace mobile
