// Fetches the broker's part of the runtime configuration, at most once in a calendar week, and keeps it in a file.
//
// What cannot be fetched or read never replaces what is known: the last good document stays in force, in memory and
// in the file, however old it is.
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
    static constexpr base::EventType<base::Event> change{"change"};  // the attempt is over, whatever came of it

    enum class Cache { used, ignored };  // a practice broker's configuration must not be taken for the real one

    RuntimeConfigDownloader(base::HttpClient& http, base::FileStore& files, const base::Loop& loop,
                            std::string baseUrl, Cache cache = Cache::used);

    // The configuration must live until `change`, or until the next update.
    void update(RuntimeConfig& config);

private:
    void onLoaded(const TextUrlLoaderEvent& event);
    void onFailed(const std::string& reason);
    bool isCopyFresh() const;
    RuntimeConfig::Section readCache() const;  // null where there is none that can be read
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
