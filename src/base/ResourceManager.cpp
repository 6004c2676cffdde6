/*
 * Serves texts by locale, bundle and id, and reads their files only on demand. `load` just sorts
 * the paths by locale and bundle and chooses the locale chain. The first lookup in a bundle goes
 * through `textsOf`, which moves the paths out of `unreadFiles` and parses them into `bundles`,
 * where later lookups find them. Even const lookups can therefore change `mLocales`, and the
 * `Resources` object is needed long after `load`.
 */
#include "base/ResourceManager.h"

#include <algorithm>
#include <utility>

#include "base/Context.h"
#include "base/Log.h"
#include "base/Resources.h"
#include "base/StringUtils.h"

namespace base {

namespace {

constexpr std::string_view textFolder = "texts";

std::string unescapeText(std::string_view text) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        // A backslash at the very end has nothing to escape and is kept. Apart from "n" and "s",
        // an escaped character stands for itself, so two backslashes give one.
        if (text[at] != '\\' || at + 1 == text.size()) {
            result.push_back(text[at]);
        } else {
            ++at;
            result.push_back(text[at] == 'n' ? '\n' : text[at] == 's' ? ' ' : text[at]);
        }
    }
    return result;
}

// Calls `take(id, text)` for each line "id = text". "#" begins a comment, a line that ends in "\" goes on in the
// next.
template <class Take>
void readProperties(std::string_view content, std::string_view path, Take take) {
    std::string joined;
    for (std::size_t at = 0; at < content.size();) {
        const auto end = std::min(content.find('\n', at), content.size());
        auto line = StringUtils::trim(content.substr(at, end - at));
        at = end + 1;
        // Skipped only between entries: within a continued entry "#" is ordinary text, and a blank
        // line ends the entry.
        if (joined.empty() && (line.empty() || line.starts_with('#'))) continue;
        const bool goesOn = line.ends_with('\\') && !line.ends_with("\\\\");
        if (goesOn) line.remove_suffix(1);
        joined += line;
        if (goesOn && at < content.size()) continue;
        const auto equals = joined.find('=');
        if (equals == std::string::npos) {
            Log::debug("No text in " + std::string(path) + ": " + joined);
        } else {
            const std::string_view whole = joined;
            // Trimming comes before unescaping, so a "\s" at either end survives as a space. The
            // id is a view into `joined`, which is cleared next, so `take` must copy what it
            // keeps.
            take(StringUtils::trim(whole.substr(0, equals)),
                 unescapeText(StringUtils::trim(whole.substr(equals + 1))));
        }
        joined.clear();
    }
}

std::vector<std::string_view> splitPath(std::string_view path) {
    std::vector<std::string_view> parts;
    for (std::size_t at = 0; at <= path.size();) {
        const auto end = std::min(path.find('/', at), path.size());
        parts.push_back(path.substr(at, end - at));
        at = end + 1;
    }
    return parts;
}

}  // namespace

ResourceManager& ResourceManager::instance() { return Context::current().get<ResourceManager>(); }

void ResourceManager::load(const Resources& resources, std::string_view deviceLanguage) {
    mResources = &resources;
    for (auto& path : resources.list(textFolder)) {
        const auto parts = splitPath(path);  // texts, locale, bundle, file
        if (parts.size() == 4 && path.ends_with(".properties"))
            mLocales[std::string(parts[1])].unreadFiles[std::string(parts[2])].push_back(path);
    }
    std::vector chain{closestLocale(deviceLanguage)};
    if (chain.front() != fallbackLocale) chain.emplace_back(fallbackLocale);
    setLocaleChain(std::move(chain));
}

std::string ResourceManager::closestLocale(std::string_view language) const {
    if (language == "zh_HK" || language == "zh_MO") language = "zh_TW";  // the traditional script
    if (hasTexts(language)) return std::string(language);
    // The map is sorted, so the alphabetically first locale with the same two letters wins. That
    // is why "zh_HK" is replaced above: it would otherwise take "zh_CN" before "zh_TW" if both are
    // present.
    const auto related = std::ranges::find_if(
        mLocales, [&](const auto& entry) { return entry.first.substr(0, 2) == language.substr(0, 2); });
    return related == mLocales.end() ? std::string(fallbackLocale) : related->first;
}

ResourceManager::Texts& ResourceManager::textsOf(Locale& locale, std::string_view bundle) const {
    const auto unread = locale.unreadFiles.find(bundle);
    if (unread == locale.unreadFiles.end()) {
        const auto found = locale.bundles.find(bundle);
        return found != locale.bundles.end() ? found->second : locale.bundles[std::string(bundle)];
    }
    // Taking the entry out first means that a bundle is read once. A file that cannot be read
    // counts as empty and is not tried again; where an id repeats, the later line or file wins.
    const auto files = locale.unreadFiles.extract(unread);
    auto& texts = locale.bundles[files.key()];
    for (const auto& path : files.mapped()) {
        readProperties(mResources->read(path).value_or(""), path, [&](std::string_view id, std::string text) {
            texts.insert_or_assign(std::string(id), std::move(text));
        });
    }
    return texts;
}

const ResourceManager::Bundles& ResourceManager::bundlesOf(std::string_view name) const {
    static const Bundles none;
    const auto found = mLocales.find(name);
    if (found == mLocales.end()) return none;
    // Each `textsOf` call below removes one unread bundle, so the loop ends with all of them
    // parsed.
    auto& locale = found->second;
    while (!locale.unreadFiles.empty()) textsOf(locale, std::string(locale.unreadFiles.begin()->first));
    return locale.bundles;
}

std::optional<std::string> ResourceManager::getString(std::string_view bundle, std::string_view id,
                                                      const std::vector<std::string>& values) const {
    for (const auto& name : mLocaleChain) {
        const auto locale = mLocales.find(name);
        if (locale == mLocales.end()) continue;
        // A fallback locale's bundle is read only when the locales before it lack the id.
        const auto& texts = textsOf(locale->second, bundle);
        if (const auto text = texts.find(id); text != texts.end()) return fill(text->second, values);
    }
    return std::nullopt;
}

std::string ResourceManager::fill(std::string_view text, const std::vector<std::string>& values) {
    std::string result;
    for (std::size_t at = 0; at < text.size();) {
        const auto open = std::min(text.find('{', at), text.size());
        result.append(text.substr(at, open - at));
        at = open;
        if (open == text.size()) break;

        std::size_t index = 0;
        auto digit = open + 1;
        // Stopping once the index exceeds the number of values keeps long digit runs from
        // overflowing. With one value, "{123}" stops at 12 before the "3", so it is no placeholder
        // and stays as text.
        for (; digit < text.size() && text[digit] >= '0' && text[digit] <= '9' && index <= values.size(); ++digit) {
            index = index * 10 + static_cast<std::size_t>(text[digit] - '0');
        }
        const bool isPlaceholder = digit > open + 1 && digit < text.size() && text[digit] == '}';
        if (isPlaceholder && index < values.size()) {
            result += values[index];
            at = digit + 1;
        } else {
            // Only the brace is copied here; the next round copies what follows as plain text.
            result.push_back('{');
            ++at;
        }
    }
    return result;
}

void ResourceManager::setLocaleChain(std::vector<std::string> chain) {
    if (chain == mLocaleChain) return;
    // Stored before the event, so listeners that fetch their texts again already get the new
    // language.
    mLocaleChain = std::move(chain);
    dispatch(Event(change));
}

void ResourceManager::setText(std::string_view locale, std::string_view bundle, std::string_view id,
                              std::string_view text) {
    // `textsOf` reads the bundle's pending files first; otherwise a later read would overwrite
    // this text. An unknown locale or bundle is created.
    textsOf(mLocales[std::string(locale)], bundle).insert_or_assign(std::string(id), std::string(text));
}

}  // namespace base
