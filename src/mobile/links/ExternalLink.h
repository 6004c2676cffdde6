// A link as its storage keeps it: texts and address come from the bundles unless the server has changed them.
#pragma once

#include <map>
#include <memory>
#include <optional>

#include "mobile/links/IExternalLink.h"

namespace mobile {

class ExternalLink final : public IExternalLink {
public:
    struct Texts {
        std::string name, description, tooltip;
    };

    ExternalLink(std::string linkId, std::string defaultUrl, int resourceId);

    const std::string& linkId() const override { return mLinkId; }
    const std::string& name() const override { return localized().mTexts.name; }
    const std::string& description() const override { return localized().mTexts.description; }
    const std::string& tooltip() const override { return localized().mTexts.tooltip; }
    const std::string& url() const override;
    int resourceId() const { return localized().mResourceId; }

    void setResourceId(int id);  // and loads the resources
    void setTexts(Texts texts) { mTexts = std::move(texts); }
    void setServerUrl(std::string url) { mServerUrl = std::move(url); }
    void setLocalizedCopy(const std::string& locale, std::unique_ptr<ExternalLink> copy);
    void loadResources();  // replaces the texts, also those of the copies; the server's address stays

private:
    const ExternalLink& localized() const;  // the copy for the current locale, else this link

    const std::string mLinkId, mDefaultUrl;
    int mResourceId;
    Texts mTexts;
    std::string mBundleUrl;
    std::optional<std::string> mServerUrl;
    std::map<std::string, std::unique_ptr<ExternalLink>> mCopies;  // by locale
};

}  // namespace mobile
