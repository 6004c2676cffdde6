// Opens a demo account for whoever posts the sign-up form. The new login works at once.
#pragma once

#include <string_view>

#include "broker/Book.h"
#include "broker/Service.h"
#include "broker/Users.h"

namespace broker {

class DemoSignUp final : public Service {
public:
    static constexpr std::string_view path = "/tr-demo/form/service/";

    DemoSignUp(Users& users, Book& book) : mUsers(users), mBook(book) {}

    bool serves(std::string_view asked) const override { return asked == path; }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    const User& openAccount();

    Users& mUsers;
    Book& mBook;
    int mOpened = 0;
};

}  // namespace broker
