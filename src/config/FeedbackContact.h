// The address for feedback mail, by the current language.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace config {

// Holds three independent texts, each with its own overrides, so a language can replace the email
// and still use the default subject. The getters consult the locale chain each time, so nothing
// has to be told here when the language changes.
class FeedbackContact {
public:
    explicit FeedbackContact(std::string subject = {}, std::string email = {}, std::string emailBCC = {})
        : mSubject{std::move(subject), {}}, mEmail{std::move(email), {}}, mEmailBCC{std::move(emailBCC), {}} {}

    void setSubjectForLocale(std::string_view locale, std::string subject) {
        mSubject.set(locale, std::move(subject));
    }
    void setEmailForLocale(std::string_view locale, std::string address) { mEmail.set(locale, std::move(address)); }
    void setEmailBCCForLocale(std::string_view locale, std::string address) {
        mEmailBCC.set(locale, std::move(address));
    }

    const std::string& subject() const { return mSubject.current(); }
    const std::string& email() const { return mEmail.current(); }
    const std::string& emailBCC() const { return mEmailBCC.current(); }

private:
    // A default text, and overrides for some languages.
    struct ByLocale {
        std::string text;
        // The transparent comparison lets a lookup use other string types without building a
        // std::string first.
        std::map<std::string, std::string, std::less<>> others;

        // A second call for the same locale replaces the first, and an empty text brings the
        // default back.
        void set(std::string_view locale, std::string other) {
            others.insert_or_assign(std::string(locale), std::move(other));
        }
        const std::string& current() const;
    };

    ByLocale mSubject;
    ByLocale mEmail;
    ByLocale mEmailBCC;
};

}  // namespace config
