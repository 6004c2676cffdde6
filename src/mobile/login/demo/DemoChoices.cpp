#include "mobile/login/demo/DemoChoices.h"

#include <algorithm>
#include <string_view>
#include <utility>
#include <vector>

#include "base/AsciiCase.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "base/Resources.h"
#include "base/StringUtils.h"
#include "config/RuntimeConfig.h"

namespace mobile {
namespace {

constexpr std::size_t TopCountries = 5;  // the first lines of the list keep their order

constexpr std::pair<std::string_view, std::string_view> countryOfLocale[] = {
    {"it_IT", "italy"},  {"de_DE", "germany"}, {"el_GR", "greece"},
    {"fr_FR", "france"}, {"tr_TR", "turkey"},  {"ru_RU", "russia"}};

// The letters with marks that occur in the translated names, and the letter beside which each is sorted.
constexpr std::pair<std::string_view, std::string_view> plainLetters[] = {
    {"Á", "a"}, {"Ä", "a"}, {"á", "a"}, {"ä", "a"}, {"Ç", "c"}, {"ç", "c"}, {"É", "e"}, {"è", "e"}, {"é", "e"},
    {"ê", "e"}, {"ë", "e"}, {"İ", "i"}, {"ı", "i"}, {"í", "i"}, {"ï", "i"}, {"ñ", "n"}, {"Ö", "o"}, {"ó", "o"},
    {"ö", "o"}, {"Ş", "s"}, {"ş", "s"}, {"Ü", "u"}, {"ù", "u"}, {"ú", "u"}, {"ü", "u"}, {"ά", "α"}, {"έ", "ε"},
    {"ή", "η"}, {"ί", "ι"}, {"ϊ", "ι"}, {"ό", "ο"}, {"ύ", "υ"}, {"ώ", "ω"}};

// In Turkish these are letters of their own. "{" sorts after "z", so each follows all words of the letter before
// it.
constexpr std::pair<std::string_view, std::string_view> turkishLetters[] = {
    {"Ç", "c{"}, {"ç", "c{"}, {"ğ", "g{"}, {"I", "h{"}, {"ı", "h{"}, {"İ", "i"},
    {"Ö", "o{"}, {"ö", "o{"}, {"Ş", "s{"}, {"ş", "s{"}, {"Ü", "u{"}, {"ü", "u{"}};

std::string countrySortKey(std::string label) {
    const auto& locales = base::ResourceManager::instance().localeChain();
    if (!locales.empty() && locales.front() == "tr_TR") {
        for (const auto& [letter, place] : turkishLetters)
            label = base::StringUtils::replaceAll(label, letter, place);
    }
    auto key = base::toLower(label);
    for (const auto& [marked, plain] : plainLetters) key = base::StringUtils::replaceAll(key, marked, plain);
    return key;
}

base::ItemRef makeCountry(const std::string& id) {
    const auto text = [&id](const std::string& kind) {
        return base::localizedTextIn("countryNames", "option.list.demo." + kind + "." + id);
    };
    const auto label = text("country");
    return std::make_shared<base::Record>(base::Record{
        {"id", id}, {"label", label}, {"countrycode", text("countrycode")}, {"sortKey", countrySortKey(label)}});
}

base::ItemRef makeAccountType(const base::Item& entry) {
    return std::make_shared<base::Record>(
        base::Record{{"label", entry.get("name")}, {"db", entry.get("db")}, {"rb", entry.get("rb")}});
}

bool servesCountry(const base::Item& entry, const std::string& countryId) {
    const auto countries = entry.get("countries");
    if (const auto list = countries.object<base::ValueList>())
        return std::ranges::count(list->items, base::Value(countryId)) > 0;
    return !countries.hasValue() || countries.toText() == countryId;
}

std::vector<base::ItemRef> recordsOf(const std::shared_ptr<base::ValueList>& list) {
    std::vector<base::ItemRef> records;
    if (!list) return records;
    for (const auto& value : list->items) {
        if (auto record = value.object<base::Item>()) records.push_back(std::move(record));
    }
    return records;
}

}  // namespace

std::string DemoChoices::preferredCountry(const config::RuntimeConfig& config) {
    if (const auto fixed = config.getDemoDefaultCurrency()) return fixed->get("countries").toText();
    const auto& locales = base::ResourceManager::instance().localeChain();
    for (const auto& [locale, country] : countryOfLocale) {
        if (!locales.empty() && locales.front() == locale) return std::string(country);
    }
    return {};
}

DemoChoices::List DemoChoices::countries(const base::Resources& resources, const config::RuntimeConfig& config) {
    const auto lines = resources.read("countries.txt").value_or("");
    std::vector<base::ItemRef> all;
    for (const auto& line : base::StringUtils::split(lines, '\n')) {
        if (const std::string id(base::StringUtils::trim(line)); !id.empty()) all.push_back(makeCountry(id));
    }
    const auto others = all.begin() + static_cast<std::ptrdiff_t>(std::min(TopCountries, all.size()));
    std::ranges::sort(others, all.end(), {},
                      [](const base::ItemRef& country) { return country->get("sortKey").toText(); });
    std::ranges::stable_partition(all, [preferred = preferredCountry(config)](const base::ItemRef& country) {
        return country->get("id").toText() == preferred;
    });
    return std::make_shared<base::ObservableList>(std::move(all));
}

DemoChoices::List DemoChoices::accountTypes(const config::RuntimeConfig& config, const std::string& countryId) {
    base::ItemRef entry = config.getDemoDefaultCurrency();
    for (const auto& candidate : recordsOf(config.getDemoCurrencies())) {
        if (!entry && servesCountry(*candidate, countryId)) entry = candidate;
    }
    auto types = std::make_shared<base::ObservableList>();
    if (!entry) return types;
    const auto nested = entry->get("currencies").object<base::ValueList>();
    for (const auto& type : nested ? recordsOf(nested) : std::vector{entry}) types->add(makeAccountType(*type));
    return types;
}

}  // namespace mobile
