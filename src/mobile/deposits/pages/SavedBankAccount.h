// The routing and account number that a trader has asked to keep. They are stored encrypted.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "base/ports/SecretStore.h"
#include "mobile/deposits/records/BankAccount.h"

namespace mobile {

class SavedBankAccount {
public:
    SavedBankAccount(base::SecretStore& store, const std::string& login)
        : mStore(store), mKey(login + ".bankAccountKey") {}

    // `done` is called later, with none if no account is stored.
    [[nodiscard]] base::Subscription read(std::function<void(std::optional<BankAccount>)> done) const;
    void save(const BankAccount& account) const;
    void remove() const;

private:
    base::SecretStore& mStore;
    const std::string mKey;
};

}  // namespace mobile
