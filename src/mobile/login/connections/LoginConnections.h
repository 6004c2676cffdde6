// The connections that the trader may log in to: those in the options, and the practice broker of this run. Each
// entry has a "label", an "id", its name in the hosts descriptor, and the last login name.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Item.h"

namespace base {
class ObservableList;
}  // namespace base

namespace mobile {

class LoginConnections {
public:
    static LoginConnections& instance();

    struct Hosts {
        std::string url, alternate;  // of the hosts descriptor; the second may be empty
        bool isBrokers = false;      // those of a connection that comes with the client
    };

    std::shared_ptr<base::ObservableList> list() const;
    std::string usualId() const;  // the one that was used last
    std::string demoId() const;   // where a new demo account logs in
    // The id of the connection that another program names: a stored one by its id, the practice broker by its
    // label.
    std::optional<std::string> findId(const std::string& name) const;
    static std::string idForNew(const std::string& label);  // that of the connection which it replaces, if any
    static bool isBuiltIn(std::string_view id);             // it comes with the client and cannot be removed
    static void remove(const std::string& id);              // with its saved passwords
    static void forgetPasswords(const std::string& id);
    static Hosts hostsOf(const base::Item& connection);

    // A login has succeeded. Of a practice connection only the login names are stored.
    void remember(base::Item& connection, const std::string& login);
    void forgetLoginNames(base::Item& connection);

private:
    void storeLoginNames(const base::Item& connection) const;

    std::vector<base::ItemRef> mPractice = makePractice();  // one for each protocol family
    const base::Item* mUsedPractice = mPractice.empty() ? nullptr : mPractice.front().get();

    static std::vector<base::ItemRef> makePractice();
};

// The names that have logged in through a connection: the last one, then the others in their order.
std::vector<std::string> loginNamesOf(const base::Item& connection);

}  // namespace mobile
