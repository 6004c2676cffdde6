/*
 * Answers the posted sign-up form with XML. A complete form creates an account in the book and a
 * user with the same login, and the reply carries the name and password; otherwise it lists what
 * is missing. Both outcomes have status 200, so the client must look for the errors element.
 */
#include "broker/DemoSignUp.h"

#include <string>
#include <vector>

#include "base/XmlNode.h"

namespace broker {
namespace {

std::vector<std::string_view> faultsOfForm(const std::string& form) {
    // The form body has the syntax of a URL's query, so a question mark in front lets queryValue
    // read it.
    const auto field = [query = "?" + form](std::string_view name) { return queryValue(query, name); };
    std::vector<std::string_view> faults;
    if (field("demo.firstname").empty() || field("demo.lastname").empty())
        faults.push_back("Please enter your first and last name.");
    if (field("demo.email_address").find('@') == std::string::npos)
        faults.push_back("Please enter a valid email address.");
    if (field("DB").empty() || field("demo.country").empty()) faults.push_back("Please choose your country.");
    return faults;
}

}  // namespace

void DemoSignUp::answer(const base::HttpRequest& request, Reply reply) {
    if (request.method != "POST") return reply({405, {}, "The form must be posted."});
    const auto document = base::XmlNode::element("response");
    if (const auto faults = faultsOfForm(request.body); !faults.empty()) {
        const auto errors = document->add("errors");
        for (const auto fault : faults) errors->add("error")->add("description")->addText(fault);
    } else {
        const auto& user = openAccount();
        document->add("username")->addText(user.login);
        document->add("password")->addText(user.password);
    }
    reply({200, {{"Content-Type", "text/xml; charset=utf-8"}, {"Cache-Control", "no-store"}}, document->toText()});
}

// The counter makes each login distinct: the first is demo2000001. Account and user must carry the
// same login, which is what links them.
const User& DemoSignUp::openAccount() {
    const int number = 2'000'000 + ++mOpened;
    const auto id = std::to_string(number);
    mBook.addAccount({id, "0" + id, "demo" + id, 50'000'00});
    return mUsers.add({.login = "demo" + id, .id = number, .password = "try" + std::to_string(1000 + mOpened)});
}

}  // namespace broker
