// Fetches the broker's part of the runtime configuration, at most once in a calendar week, and keeps it in a file.
//
// A failed or unreadable download never replaces the last good document, in memory or in the file, however old that
// is.
#pragma once

#include <optional>
#include <string>

#include "base/EventDispatcher.h"
#include "config/RuntimeConfig.h"
#include "config/TextUrlLoader.h"

namespace base {
class FileStore;
class Loop;
}  // namespace base

namespace config {

class RuntimeConfigDownloader final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> change{"change"};  // the download has ended, successfully or not

    enum class Cache { used, ignored };  // a practice broker's configuration must not be taken for the real one

    RuntimeConfigDownloader(base::HttpClient& http, base::FileStore& files, const base::Loop& loop,
                            std::string baseUrl, Cache cache = Cache::used);

    // The configuration must live until `change`, or until the next update.
    void update(RuntimeConfig& config);

private:
    void onLoaded(const TextUrlLoaderEvent& event);
    void onFailed(const std::string& reason);
    bool isCopyFresh() const;
    RuntimeConfig::Section readCache() const;  // null if there is no readable cache file
    void writeCache(const std::string& document);

    base::FileStore& mFiles;
    const base::Loop& mLoop;
    std::string mBaseUrl;
    const Cache mCache;
    RuntimeConfig* mConfig = nullptr;
    TextUrlLoader mLoader;
    base::Subscription mLoaded;
    base::Subscription mFailed;
};

}  // namespace config
