// What a logged-in trader can reach over the web: account statements, and the client portal with its login.
#pragma once

#include "broker/Book.h"
#include "broker/Service.h"

namespace broker {

struct User;

class BackOffice final : public Service {
public:
    static constexpr std::string_view reportPath = "/report", portalLoginPath = "/portal/login",
                                      portalPath = "/portal";
    using UserOfSession = std::function<const User*(std::string_view sessionId)>;  // null for an unknown session

    BackOffice(const Book& book, UserOfSession userOf) : mBook(book), mUserOf(std::move(userOf)) {}

    bool serves(std::string_view path) const override {
        return path == reportPath || path == portalLoginPath || path == portalPath;
    }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    base::HttpResponse report(std::string_view url) const;
    base::HttpResponse logInToPortal(const base::HttpRequest& request) const;

    const Book& mBook;
    const UserOfSession mUserOf;
};

}  // namespace broker
