/*
 * Holds a link's address and texts, read from the resource bundles for its ids. An address from
 * the server goes before the bundle's, and the bundle's before the default. A copy for the current
 * locale replaces the link as a whole.
 */
#include "mobile/links/ExternalLink.h"

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"

namespace mobile {

ExternalLink::ExternalLink(std::string linkId, std::string defaultUrl, int resourceId)
    : mLinkId(std::move(linkId)), mDefaultUrl(std::move(defaultUrl)), mResourceId(resourceId) {
    loadResources();
}

const std::string& ExternalLink::url() const {
    const auto& link = localized();
    return link.mServerUrl ? *link.mServerUrl : link.mBundleUrl;
}

void ExternalLink::setResourceId(int id) {
    mResourceId = id;
    loadResources();
}

// Replaces an earlier copy for the locale. The copy must not be null, as it is used without a
// check.
void ExternalLink::setLocalizedCopy(const std::string& locale, std::unique_ptr<ExternalLink> copy) {
    mCopies[locale] = std::move(copy);
}

void ExternalLink::loadResources() {
    const auto& resources = base::ResourceManager::instance();
    const auto text = [&](const char* prefix) {
        // The id completes the key: 12 reads "TTxtLink12". A missing text becomes empty.
        return resources.getString(base::mainTextBundle, prefix + base::toText(mResourceId)).value_or("");
    };
    mTexts = {text("TTxtLink"), text("TInfoLink"), text("TTipLink")};
    mBundleUrl = resources.getString("fxrvLinkResources", mLinkId).value_or("");
    if (mBundleUrl.empty()) mBundleUrl = mDefaultUrl;
    for (const auto& [locale, copy] : mCopies) copy->loadResources();
}

// Only the first locale of the chain counts. Without a copy for it the link itself is used.
const ExternalLink& ExternalLink::localized() const {
    const auto& locales = base::ResourceManager::instance().localeChain();
    const auto copy = locales.empty() ? mCopies.end() : mCopies.find(locales.front());
    return copy == mCopies.end() ? *this : *copy->second;
}

}  // namespace mobile
