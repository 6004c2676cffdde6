/*
 * Supplies a RuntimeConfig with the server's document, either from the cache file or by a request
 * whose answer arrives later in onLoaded or onFailed. All these paths end with the change event.
 * With a fresh copy the event is sent inside update, so listeners have to subscribe before calling
 * it. The time of the last write is kept in Options, apart from the file, and decides alone
 * whether the copy is fresh.
 */
#include "config/RuntimeConfigDownloader.h"

#include "base/CrashReport.h"
#include "base/FileStore.h"
#include "base/Json.h"
#include "base/Log.h"
#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "base/UrlText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"

namespace config {

namespace {

constexpr std::string_view cacheName = "server_config.json";
constexpr std::size_t longestPrefixed = 65'535;

// The file holds the document after its length in two bytes; a longer document is stored without the prefix.
std::string prefixedText(const std::string& text) {
    if (text.size() > longestPrefixed) return text;
    // The high byte comes first: a text of 300 bytes gets the bytes 1 and 44, as 1 * 256 + 44 =
    // 300.
    return std::string{static_cast<char>(text.size() >> 8), static_cast<char>(text.size())} + text;
}

std::string_view unprefixedText(std::string_view content) {
    if (content.size() < 2) return content;
    // Plain char may be signed; without the cast, bytes from 128 on would turn into huge sizes.
    const auto byte = [content](std::size_t i) { return std::size_t{static_cast<unsigned char>(content[i])}; };
    // The two bytes count as a prefix only if they match the length of the rest, which is how
    // files stored without one are told apart.
    return (byte(0) << 8 | byte(1)) == content.size() - 2 ? content.substr(2) : content;
}

// Null also for valid JSON that is not an object, such as a list.
RuntimeConfig::Section parseConfig(std::string_view text) {
    const auto document = base::parseJson(text);
    return document ? document->object<base::Record>() : nullptr;
}

// The moment at which the device's clock showed Monday 0:00.
base::Instant startOfWeek(base::Instant now) {
    const auto& zones = base::TimeZoneManager::instance();
    const auto clock = zones.convertUTCToDeviceTime(zones.convertLocalTimeZoneToUTC(now));
    // Shifts a count that starts with Sunday as 0: Monday, 1, gives 0 days and Sunday gives 6.
    const auto daysSinceMonday = std::chrono::days((clock.weekday() + 6) % 7);
    return now - (clock - clock.startOfDay()) - daysSinceMonday;
}

}  // namespace

RuntimeConfigDownloader::RuntimeConfigDownloader(base::HttpClient& http, base::FileStore& files,
                                                 const base::Loop& loop, std::string baseUrl, Cache cache)
    : mFiles(files),
      mLoop(loop),
      mBaseUrl(std::move(baseUrl)),
      mCache(cache),
      mLoader(http),
      mLoaded(mLoader.subscribe(TextUrlLoaderEvent::LOADED, this, &RuntimeConfigDownloader::onLoaded)),
      mFailed(mLoader.subscribe(TextUrlLoaderEvent::FAILED, [this](auto& event) { onFailed(event.error()); })) {}

void RuntimeConfigDownloader::update(RuntimeConfig& config) {
    // Kept for the handlers, which run after this method has returned.
    mConfig = &config;
    config.buildConfig();  // the request names the present language
    // Even with a fresh time the copy can be null, if the file is gone or unreadable or the cache
    // is ignored; then the download goes ahead.
    if (const auto cached = isCopyFresh() ? readCache() : nullptr) {
        config.setServerConfig(cached);
        dispatch(base::Event(change));
        return;
    }
    // This cancels a request still running, so of two updates in quick succession only the second
    // is reported. Encoding keeps an "&" in a name from starting another parameter.
    mLoader.load(mBaseUrl + "?locale=" + base::percentEncode(config.locale()) +
                 "&ib=" + base::percentEncode(config.ib()));
}

void RuntimeConfigDownloader::onLoaded(const TextUrlLoaderEvent& event) {
    const auto document = parseConfig(event.data());
    // Checked before writeCache, so that an unusable answer does not reach the file.
    if (!document) return onFailed("the answer is no configuration");
    writeCache(event.data());
    mConfig->setServerConfig(document);
    dispatch(base::Event(change));
}

void RuntimeConfigDownloader::onFailed(const std::string& reason) {
    base::CrashReport::log("Failed to load the runtime configuration: " + reason);
    // The file is read only if there is no document in memory yet, and its age does not matter
    // here. If it gives null too, the configuration stays at its embedded layers.
    if (!mConfig->serverConfig()) mConfig->setServerConfig(readCache());
    dispatch(base::Event(change));
}

// The limit is the calendar week, not an age: a copy from Sunday 23:00 is stale on Monday at 1:00,
// while one from Monday lasts until Sunday night.
bool RuntimeConfigDownloader::isCopyFresh() const {
    const double written = Options::getNumber(OptionId::ServerConfigUpdateTime);
    const auto now = mLoop.wallClock();
    const auto milliseconds = [](base::Instant time) {
        return static_cast<double>(time.time_since_epoch().count());
    };
    // One from the future was written while the device's clock was wrong.
    return written > 0 && written >= milliseconds(startOfWeek(now)) && written <= milliseconds(now);
}

RuntimeConfig::Section RuntimeConfigDownloader::readCache() const {
    if (mCache == Cache::ignored) return nullptr;
    const auto content = mFiles.read(base::Folder::cache, cacheName);
    return content ? parseConfig(unprefixedText(*content)) : nullptr;
}

void RuntimeConfigDownloader::writeCache(const std::string& document) {
    if (mCache == Cache::ignored) return;
    const auto written = mFiles.write(base::Folder::cache, cacheName, prefixedText(document));
    if (!written) return base::Log::error("Failed to keep the runtime configuration: " + written.error().text);
    // Set only after the file was written; otherwise an old file would pass as fresh.
    Options::setValue(OptionId::ServerConfigUpdateTime,
                      static_cast<double>(mLoop.wallClock().time_since_epoch().count()));
}

}  // namespace config
