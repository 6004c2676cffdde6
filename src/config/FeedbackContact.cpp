/*
 * Looks up the text for the first locale of the chain on every call; the chain's other locales are
 * not tried.
 */
#include "config/FeedbackContact.h"

#include "base/ResourceManager.h"

namespace config {

const std::string& FeedbackContact::ByLocale::current() const {
    const auto& chain = base::ResourceManager::instance().localeChain();
    const auto other = chain.empty() ? others.end() : others.find(chain.front());
    // An override with an empty text counts as none.
    return other == others.end() || other->second.empty() ? text : other->second;
}

}  // namespace config
