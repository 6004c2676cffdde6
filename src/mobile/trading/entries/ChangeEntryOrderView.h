// The page that changes an entry order: its rate, its amount, and how it trails.
#pragma once

#include "mobile/trading/entries/OrderRow.h"

namespace mobile::phone {

class ChangeEntryOrderView final : public WithOrderRow<PhoneDialogView> {
public:
    ChangeEntryOrderView();
};

}  // namespace mobile::phone
