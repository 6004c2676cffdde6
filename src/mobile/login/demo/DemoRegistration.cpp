#include "mobile/login/demo/DemoRegistration.h"

#include <optional>
#include <utility>

#include "base/FormText.h"
#include "base/ResourceManager.h"
#include "base/XmlNode.h"

namespace mobile {
namespace {

constexpr const char* unreadableReply = "Failed to parse response from YELT API";

std::string signUpForm(const DemoRegistration::Application& application) {
    base::FormFields form{{"DB", application.db}, {"format", "xml"}, {"rb", application.rb}};
    if (const auto& locales = base::ResourceManager::instance().localeChain(); !locales.empty())
        form.emplace_back("locale", locales.front());
    form.insert(form.end(), {{"elqFormName", application.rb},
                             {"elqSiteID", application.countryId == "japan" ? "203" : "202"},
                             {"demo.firstname", application.firstName},
                             {"demo.lastname", application.familyName},
                             {"demo.email_address", application.email},
                             {"demo.phone", application.phone},
                             {"demo.country", application.countryId},
                             {"demo.email_me_training_material", application.emailConsent ? "yes" : "no"},
                             {"demo.consent_sms", application.smsConsent ? "yes" : "no"}});
    return base::encodeForm(form);
}

// One line for each error. Empty when the reply reports none.
std::optional<std::string> reportedErrors(const base::XmlNode& reply) {
    const auto errors = reply.child("errors");
    if (!errors) return std::nullopt;
    std::optional<std::string> text;
    for (const auto& error : errors->elements("error"))
        text = (text ? *text + "\n" : "") + error->childText("description");
    return text;
}

}  // namespace

base::Result<void> DemoRegistration::createAccount(std::string serviceUrl, const Application& application) {
    if (mRequest) return base::Error{DemoRegistrationEvent::ERROR_YELT, "Account creation is in process"};
    mRequest = mHttp.send({.method = "POST",
                           .url = std::move(serviceUrl),
                           .headers = {{"Content-Type", "application/x-www-form-urlencoded"}},
                           .body = signUpForm(application),
                           .cookies = false,
                           .maximumBody = 1u << 20},
                          [this](base::Result<base::HttpResponse> reply) {
                              const auto finished = std::exchange(mRequest, {});
                              onReply(reply);
                          });
    return {};
}

void DemoRegistration::onReply(const base::Result<base::HttpResponse>& reply) {
    using Event = DemoRegistrationEvent;
    if (!reply) return fail(Event::ERROR_NETWORK, reply.error().text);
    if (reply.value().status >= 400)
        return fail(Event::ERROR_NETWORK, "HTTP status " + std::to_string(reply.value().status));
    const auto document = base::XmlNode::parse(reply.value().body);
    if (!document) return fail(Event::ERROR_YELT, unreadableReply);
    if (const auto errors = reportedErrors(*document.value())) return fail(Event::ERROR_YELT, *errors);

    Event created(Event::COMPLETE);
    created.login = document.value()->childText("username");
    created.password = document.value()->childText("password");
    if (created.login.empty() || created.password.empty()) return fail(Event::ERROR_YELT, unreadableReply);
    dispatch(created);
}

void DemoRegistration::fail(int code, std::string text) {
    DemoRegistrationEvent failed(DemoRegistrationEvent::FAILED);
    failed.errorCode = code;
    failed.error = std::move(text);
    dispatch(failed);
}

}  // namespace mobile
