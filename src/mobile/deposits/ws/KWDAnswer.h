// An answer of the back office: a list of records whose values are texts.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "base/XmlNode.h"
#include "mobile/deposits/records/DepositConfig.h"

namespace mobile {

// From the back office's id of a country to its key in the bundle of countries.
using CountryKeys = std::map<std::string, std::string, std::less<>>;
CountryKeys readCountryKeys(std::string_view table);  // lines of "id,name,key"

class KWDAnswer {
public:
    using Values = std::map<std::string, std::string, std::less<>>;

    static std::optional<KWDAnswer> parse(std::string_view text);  // none unless it is well-formed

    // Of the query about the trader.
    BillingAddress billingAddress() const;
    DepositConfig config(const CountryKeys& countries) const;

    Values returned() const;  // of a function; of two values with one name, the later counts

private:
    KWDAnswer(base::XmlNodeRef root, std::string_view space) : mRoot(std::move(root)), mNamespace(space) {}

    std::vector<base::XmlNodeRef> records(std::string_view name) const { return mRoot->elements(mNamespace, name); }
    std::string value(const base::XmlNodeRef& record, std::string_view name) const;  // empty if it is missing

    base::XmlNodeRef mRoot;
    std::string mNamespace;
};

}  // namespace mobile
