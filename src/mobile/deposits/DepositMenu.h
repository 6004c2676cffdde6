// The two deposit entries of the account menu.
#pragma once

namespace mobile {

void addDepositMenuEntries();

}  // namespace mobile
