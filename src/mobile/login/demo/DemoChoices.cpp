#include "mobile/login/demo/DemoChoices.h"

#include <unicode/coll.h>

#include <algorithm>
#include <ranges>
#include <string_view>
#include <utility>
#include <vector>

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

base::ItemRef makeCountry(const std::string& id) {
    const auto text = [&id](const std::string& kind) {
        return base::localizedTextIn("countryNames", "option.list.demo." + kind + "." + id);
    };
    return std::make_shared<base::Record>(
        base::Record{{"id", id}, {"label", text("country")}, {"countrycode", text("countrycode")}});
}

// Sorts by the rules of the trader's language. Turkish has letters of its own, and Chinese names are sorted by
// sound or by strokes.
template <class Countries>
void sortByLabel(Countries&& countries) {
    const auto& locale = base::ResourceManager::instance().localeChain().front();
    auto error = U_ZERO_ERROR;
    const std::unique_ptr<icu::Collator> order(icu::Collator::createInstance(icu::Locale(locale.c_str()), error));
    if (!order) return;
    std::ranges::sort(countries, [&](const base::ItemRef& a, const base::ItemRef& b) {
        return order->compareUTF8(a->get("label").toText(), b->get("label").toText(), error) == UCOL_LESS;
    });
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
    sortByLabel(all | std::views::drop(TopCountries));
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
