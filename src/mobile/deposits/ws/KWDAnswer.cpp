/*
 * Turns the back office's XML into the records of the wizard. Parsing keeps the tree and one
 * namespace, and the readers look up records and their values by name in that namespace. A missing
 * value reads as an empty text, so callers must decide themselves what an empty one means.
 */
#include "mobile/deposits/ws/KWDAnswer.h"

#include "base/NumberText.h"
#include "base/StringUtils.h"

namespace mobile {
namespace {

// The first default namespace that is declared anywhere in the document.
std::optional<std::string_view> firstDefaultNamespace(const base::XmlNode& element) {
    // An element comes before its children, and an earlier child with all its descendants before
    // the next one.
    if (element.hasAttribute("xmlns")) return element.attribute("xmlns");
    for (const auto& child : element.children()) {
        if (const auto found = firstDefaultNamespace(*child)) return found;
    }
    return std::nullopt;
}

}  // namespace

CountryKeys readCountryKeys(std::string_view table) {
    CountryKeys keys;
    for (const auto line : base::StringUtils::split(table, '\n')) {
        const auto fields = base::StringUtils::split(base::StringUtils::trim(line), ',');
        // A line with fewer than three fields is skipped, and a repeated id keeps its last key.
        if (fields.size() >= 3) keys[std::string(fields[0])] = fields[2];
    }
    return keys;
}

std::optional<KWDAnswer> KWDAnswer::parse(std::string_view text) {
    const auto root = base::XmlNode::parse(base::StringUtils::trim(text));
    if (!root) return std::nullopt;
    // The namespace is a view until the constructor copies it; without any declaration, names are
    // looked up in the empty namespace.
    return KWDAnswer(*root, firstDefaultNamespace(**root).value_or(""));
}

std::string KWDAnswer::value(const base::XmlNodeRef& record, std::string_view name) const {
    const auto element = record->child(mNamespace, name);
    return element ? element->text() : "";
}

BillingAddress KWDAnswer::billingAddress() const {
    const auto persons = records("PERSON");
    if (persons.empty()) return {};
    // The last PERSON counts, as it does in `config`, so the address and the account type come
    // from the same record.
    const auto text = [&](std::string_view name) { return value(persons.back(), name); };
    return {.email = text("EMAIL"),
            .firstName = text("FIRST_NAME"),
            .lastName = text("LAST_NAME"),
            .phoneNumber = text("PHONE"),
            .address = text("ADDRESS"),
            .address2 = text("ADDRESS2"),
            .city = text("CITY"),
            .state = text("STATE"),
            .postalCode = text("ZIP"),
            .country = LocalizedCountry{text("COUNTRY"), text("COUNTRY")}};
}

DepositConfig KWDAnswer::config(const CountryKeys& countries) const {
    DepositConfig config;
    for (const auto& person : records("PERSON")) {
        // Without a PERSON the type stays Individual; a PERSON without ACCOUNT_TYPE makes it
        // empty, which counts as personal.
        config.accountType = value(person, "ACCOUNT_TYPE");
        config.baseCurrency = value(person, "TRADE_CCY");
    }
    for (const auto& currency : records("CURRENCY")) {
        config.enabledCurrencies.push_back({value(currency, "CCY"),
                                            base::lenientNumber(value(currency, "MIN_AMOUNT")),
                                            base::lenientNumber(value(currency, "MAX_AMOUNT"))});
    }
    for (const auto& card : records("CARD_TYPE")) config.enabledCards.push_back(value(card, "TYPE"));
    for (const auto& country : records("COUNTRY")) {
        const auto key = countries.find(value(country, "ID"));
        // A country that the table lacks stays in the list with an empty key, under the back
        // office's name.
        config.enabledCountries.push_back({key == countries.end() ? "" : key->second, value(country, "NAME")});
    }
    return config;
}

KWDAnswer::Values KWDAnswer::returned() const {
    Values values;
    // A record without VALUE still makes an entry, so `contains` finds its name although the text
    // is empty.
    for (const auto& record : records("RETURN")) values[value(record, "NAME")] = value(record, "VALUE");
    return values;
}

}  // namespace mobile
