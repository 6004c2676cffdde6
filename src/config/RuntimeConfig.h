// What the broker configures: news and calendar feeds, demo accounts, services, texts.
//
// It is merged from the shipped defaults (`resources/config/runtime.json`, with changes for some brokers and
// languages) and the document that the broker's server sends, which takes precedence. A key that neither sets reads
// as absent.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/Record.h"

namespace base {
class Resources;
}

namespace config {

class RuntimeConfig {
public:
    // The kinds of news.
    static constexpr std::string_view NEWS_TWEETS = "tweets";
    static constexpr std::string_view NEWS_ARTICLES = "articles";
    static constexpr std::string_view NEWS_CALENDAR = "calendar";
    static constexpr std::string_view NEWS_VIDEO = "video";

    using Section = std::shared_ptr<base::Record>;
    using List = std::shared_ptr<base::ValueList>;

    RuntimeConfig(std::string ib, const base::Resources& resources);

    const std::string& ib() const { return mIb; }
    // The language for which it was built last: the one whose texts `getTextLabels` replaces.
    const std::string& locale() const { return mLocale; }

    const Section& serverConfig() const { return mServer; }
    void setServerConfig(Section document);
    void buildConfig();  // builds it again for the current language

    const Section& currentConfig() const { return mCurrent; }
    Section getNewsConfig(std::string_view kind) const;
    Section getDemoDefaultCurrency() const;
    List getDemoCurrencies() const;
    Section getConnectionsConfig() const;
    List getTextLabels() const;  // records with "label", the id, and "text"
    Section getUserGuideConfig() const;
    std::string connectionTestUrl() const;  // empty where there is none
    std::string pushServiceUrl() const;

private:
    Section section(std::string_view name, std::string_view inner = {}) const;
    bool applies(const base::Record& customization) const;

    std::string mIb;
    std::string mLocale;
    Section mEmbedded;
    Section mServer;
    Section mCurrent;
};

}  // namespace config
