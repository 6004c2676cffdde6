// Whatever a feed server sends, the decoders give valid texts or refuse the document.
#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "base/Utf8.h"
#include "mobile/feeds/sources/CalendarRSSLoader.h"
#include "mobile/feeds/sources/FeedDates.h"
#include "mobile/feeds/sources/RSSDecoder.h"
#include "mobile/feeds/sources/VideoFeedXMLTransport.h"

// Runs the date reader and three feed decoders over the same bytes, with a refusal counting as a
// valid result. Titles and authors that do come out must be UTF-8.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const base::Context context;
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    mobile::readFeedDate(bytes);
    const auto feed = mobile::RSSDecoder::decodeRSS(bytes);
    for (const auto& news : feed.valueOr({}).items)
        if (!base::isUtf8(news->title) || !base::isUtf8(news->author)) std::abort();
    const auto calendar = mobile::CalendarRSSLoader::decode(bytes);
    // The news and the calendar decoder must agree on which documents they accept, even though
    // they take different things from them.
    if (feed.ok() != (calendar != nullptr)) std::abort();
    for (const auto& video : mobile::VideoFeedXMLTransport::decode(bytes).value_or(mobile::VideoFeed{}).videos)
        if (!base::isUtf8(video->title)) std::abort();
    return 0;
}
