// Loads the broker's document of production versions.
//
//     <versions><app id="phone-app" version="1.0.010114">
//         <app-build config="phone" version="1.1.010114"><app-build config="iOS" version="1.2.010114"/></app-build>
//     </app></versions>
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "config/TextUrlLoader.h"

namespace base {
class XmlNode;
}

namespace mobile {

class VersionLoader final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> complete{"complete"};  // loaded or failed

    explicit VersionLoader(base::HttpClient& http);

    void load(const std::string& address);

    // The version of the innermost build that these tags lead to; nullopt if no document is loaded or it lacks the
    // application.
    std::optional<std::string> getProductionVersion(std::string_view appId, const std::vector<std::string>& tags,
                                                    std::string_view defaultVersion) const;

private:
    void finish(std::string_view document);

    config::TextUrlLoader mLoader;
    std::shared_ptr<base::XmlNode> mVersionsData;
    base::Subscription mLoaded, mFailed;
};

}  // namespace mobile
