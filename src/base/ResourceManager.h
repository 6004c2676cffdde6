// Looks up texts by bundle and id, in the trader's language. Most callers use `LocalizedText.h` instead.
//
// Texts are in `resources/texts/LOCALE/BUNDLE/texts.properties`. A line is "id = text", with "\n" for a line break
// and
// "\s" for a leading or trailing space. A lookup follows the locale chain: a text that German lacks is shown in
// English. To follow a change of language, listen to `change` and fetch the text again.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"

namespace base {

class Resources;

class ResourceManager : public EventDispatcher {
public:
    static constexpr EventType<Event> change{"change"};  // the locale chain has changed
    static constexpr std::string_view fallbackLocale = "en_US";

    static ResourceManager& instance();

    using Texts = std::map<std::string, std::string, std::less<>>;  // by id
    using Bundles = std::map<std::string, Texts, std::less<>>;

    // Finds the texts that are shipped with the client. The chain begins with the shipped locale that is closest to
    // the device's language ("de_AT" takes "de_DE"). Files are read when a text of their bundle is first looked up,
    // so `resources` must exist as long as this object.
    void load(const Resources& resources, std::string_view deviceLanguage = fallbackLocale);
    void load(const Resources&&, std::string_view = {}) = delete;

    // The text with its placeholders filled, or none where no locale of the chain has it.
    std::optional<std::string> getString(std::string_view bundle, std::string_view id,
                                         const std::vector<std::string>& values = {}) const;

    bool hasTexts(std::string_view locale) const { return mLocales.contains(locale); }
    const Bundles& bundlesOf(std::string_view locale) const;

    // For a text that was fetched before: "{0}" becomes the first value, "{1}" the second. All are filled in one
    // pass, so a value that holds "{1}" stays as it is; so does a placeholder without a value.
    static std::string fill(std::string_view text, const std::vector<std::string>& values);

    const std::vector<std::string>& localeChain() const { return mLocaleChain; }
    void setLocaleChain(std::vector<std::string> chain);

    // For this run only. Later lookups see it.
    void setText(std::string_view locale, std::string_view bundle, std::string_view id, std::string_view text);

private:
    struct Locale {
        Bundles bundles;
        std::map<std::string, std::vector<std::string>, std::less<>> unreadFiles;  // paths by bundle
    };

    std::string closestLocale(std::string_view language) const;  // the fallback locale if none is close
    Texts& textsOf(Locale& locale, std::string_view bundle) const;

    const Resources* mResources = nullptr;
    mutable std::map<std::string, Locale, std::less<>> mLocales;
    std::vector<std::string> mLocaleChain{std::string(fallbackLocale)};
};

}  // namespace base
