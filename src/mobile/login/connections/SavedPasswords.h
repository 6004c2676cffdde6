// The saved passwords, each for one login name of one connection.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/Subscription.h"

namespace base {
class SecretStore;
}

namespace mobile {

class SavedPasswords {
public:
    explicit SavedPasswords(base::SecretStore& store);

    bool isAvailable() const;  // or not known yet; if not, nothing is saved

    bool contains(std::string_view connectionId, std::string_view login) const;  // also while they can't be read
    // The callback never runs inside this call, and only once the key ring is unlocked. It gets an empty text if no
    // password is saved or it is damaged.
    [[nodiscard]] base::Subscription read(std::string_view connectionId, std::string_view login,
                                          std::function<void(const std::string&)> answer);
    void save(std::string_view connectionId, std::string_view login, const std::string& password);
    void clear(std::string_view connectionId, std::string_view login);
    void clearConnection(std::string_view connectionId);
    void clearAll();  // of all connections

private:
    static std::string keyPrefix(std::string_view connectionId);
    static std::string key(std::string_view connectionId, std::string_view login);

    base::SecretStore& mStore;
};

}  // namespace mobile
