/*
 * Holds the links in a vector and applies the server's textual requests to them. A request is
 * split at commas and its link is looked up by id. The link is then erased, rewritten, or given a
 * rewritten copy for one locale. When the resource manager reports a change, the links load their
 * resources again, which replaces texts that the server had set but keeps its addresses.
 */
#include "mobile/links/ExternalLinkStorage.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"
#include "model/TradingProperties.h"

namespace mobile {
namespace {

struct LinkField {
    enum : std::size_t { operation, id, resourceId, name, description, tooltip, url, language };
};

// The language codes that a request may carry, with the locale under which the copy is stored. The
// comparison is exact, so "RUS" matches nothing.
constexpr std::pair<std::string_view, const char*> linkLocales[] = {
    {"enu", "en_US"}, {"rus", "ru_RU"}, {"cht", "zh_TW"}, {"chs", "zh_CN"}, {"jpn", "ja_JP"},
    {"fra", "fr_FR"}, {"esp", "es_ES"}, {"deu", "de_DE"}, {"kor", "ko_KR"}, {"ita", "it_IT"},
    {"tur", "tr_TR"}, {"gre", "el_GR"}, {"por", "pt_PT"}, {"pol", "pl_PL"},
};

// Folds only the letters A to Z and compares other bytes as they are. Texts of different length
// are unequal.
bool sameIgnoringCase(std::string_view a, std::string_view b) {
    const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c; };
    return std::ranges::equal(a, b, {}, lower, lower);
}

// Reads the fields up to the address without a check, so the caller must have made sure that there
// are at least seven.
void changeLink(ExternalLink& link, const std::vector<std::string_view>& fields,
                const model::TradingProperties& properties) {
    const auto field = [&](std::size_t index) { return std::string(fields[index]); };
    const int number = base::lenientInt(fields[LinkField::resourceId]);
    // A number from 1 to 14 selects bundled resources, and the texts in the request are then
    // ignored. With 20 and the name "News" the three texts of the request are taken. With 20 and
    // no name the link goes back to the texts of its present resources.
    if (number >= ExternalLinkStorage::MinLinkResourceId && number <= ExternalLinkStorage::MaxLinkResourceId)
        link.setResourceId(number);
    else if (fields[LinkField::name].empty())
        link.loadResources();
    else
        link.setTexts({field(LinkField::name), field(LinkField::description), field(LinkField::tooltip)});

    constexpr std::string_view placeholder = "[QOMB_IB]";
    auto url = field(LinkField::url);
    // Only the first placeholder in the address is replaced.
    if (const auto at = url.find(placeholder); at != std::string::npos)
        url.replace(at, placeholder.size(), properties.getPropertyStr("QOMB_IB"));
    link.setServerUrl(std::move(url));
}

void addLocalizedCopy(ExternalLink& link, const std::vector<std::string_view>& fields,
                      const model::TradingProperties& properties) {
    for (const auto& [code, locale] : linkLocales) {
        if (code != fields[LinkField::language]) continue;
        // The copy begins with the link's present address and resource number. The latter matters
        // when the request has neither a usable number nor a name, because changeLink() then loads
        // the resources of that number.
        auto copy = std::make_unique<ExternalLink>(link.linkId(), link.url(), link.resourceId());
        changeLink(*copy, fields, properties);
        link.setLocalizedCopy(locale, std::move(copy));
    }
}

}  // namespace

// The handler captures this, which is why the storage cannot be moved.
ExternalLinkStorage::ExternalLinkStorage()
    : mLocaleChange(
          base::ResourceManager::instance().subscribe(base::ResourceManager::change, [this](base::Event&) {
              for (const auto& link : mLinks) link->loadResources();
          })) {}

// Compares the id exactly, unlike findById(). The caller shares ownership, so a link it has
// obtained outlives a later "hide".
ExternalLinkStorage::Link ExternalLinkStorage::findLink(std::string_view id) const {
    const auto found = std::ranges::find_if(mLinks, [id](const auto& link) { return link->linkId() == id; });
    return found == mLinks.end() ? nullptr : *found;
}

// The index holds only until a link is erased: after the first of three goes, the one at 2 is at
// 1.
int ExternalLinkStorage::findById(std::string_view id) const {
    const auto found =
        std::ranges::find_if(mLinks, [id](const auto& link) { return sameIgnoringCase(link->linkId(), id); });
    return found == mLinks.end() ? -1 : static_cast<int>(found - mLinks.begin());
}

// Doesn't look for duplicates. Both searches return the first match, so a second link with the
// same id would be reached only by its index.
ExternalLinkStorage::Link ExternalLinkStorage::addLink(std::string_view id, std::string defaultUrl,
                                                       int resourceId) {
    return mLinks.emplace_back(std::make_shared<ExternalLink>(std::string(id), std::move(defaultUrl), resourceId));
}

bool ExternalLinkStorage::applyLinkModification(std::string_view text, const model::TradingProperties& properties) {
    const auto fields = base::StringUtils::split(text, ',');
    const int index = fields.size() > LinkField::id ? findById(fields[LinkField::id]) : -1;
    if (index < 0) return false;

    const auto link = mLinks.begin() + index;
    if (sameIgnoringCase(fields[LinkField::operation], "hide")) {
        mLinks.erase(link);
    } else if (sameIgnoringCase(fields[LinkField::operation], "change")) {
        // "change,ID,20,A,B,C,U" has seven fields and changes the link itself. An eighth field,
        // such as "rus", leaves the link's own texts alone and sets its copy for ru_RU.
        if (fields.size() <= LinkField::url) return false;
        if (fields.size() > LinkField::language)
            addLocalizedCopy(**link, fields, properties);
        else
            changeLink(**link, fields, properties);
    }
    // Also reached for an unknown operation or language, which changes nothing once the link has
    // been found.
    return true;
}

}  // namespace mobile
