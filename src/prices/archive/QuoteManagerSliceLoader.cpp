#include "prices/archive/QuoteManagerSliceLoader.h"

#include "base/Log.h"
#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/UrlText.h"
#include "prices/PriceText.h"
#include "prices/archive/RatesCsvParser.h"

namespace prices {
namespace {

constexpr std::size_t largestDownload = 4u << 20;

}  // namespace

std::optional<std::string> QuoteManagerSliceLoader::folderOf(const QuoteManagerInstrument& instrument) {
    const auto* stream = instrument.defaultPriceStream();
    if (!stream) return std::nullopt;

    auto name = instrument.getName();
    if (const auto slash = name.find('/'); slash != name.npos) name.erase(slash, 1);
    name += "_" + stream->name;

    std::string folder;
    for (const auto segment : base::StringUtils::split(name, '/')) {
        if (segment.empty() || segment == "." || segment == "..") return std::nullopt;
        folder += "/" + base::percentEncode(segment);
    }
    return folder;
}

base::Subscription QuoteManagerSliceLoader::load(const std::string& url, std::function<void(Bars)> done) const {
    base::Log::debug("Load price history slice: " + url);
    return mHttp.send({.url = url, .maximumBody = largestDownload, .isDownload = true},
                      [this, done = std::move(done)](const auto& answer) { done(barsOf(answer)); });
}

QuoteManagerSliceLoader::Bars QuoteManagerSliceLoader::barsOf(
    const base::Result<base::HttpResponse>& answer) const {
    if (!answer) {
        const auto& [code, text] = answer.error();
        if (code == base::httpError::request) return base::Error{ERROR_IO, "Failed to load the URL"};
        return base::Error{code == base::httpError::security ? ERROR_SECURITY : ERROR_IO, text};
    }
    if (answer->status == 404) return base::Error{ERROR_MISSING, priceText(PriceResourceId::PriceNotAvailable)};
    if (answer->status >= 400) return base::Error{ERROR_IO, "HTTP status " + base::toText(answer->status)};

    const auto text = mDecompressor->decompress(answer->body);
    base::Log::debug("Data unpacked with result: " + (text ? "0" : text.error().text));
    if (text && text->empty()) return std::vector<PriceRecord>();
    if (auto bars = text ? RatesCsvParser::parse(*text) : std::nullopt) return std::move(*bars);
    return base::Error{ERROR_DAMAGED, priceText(PriceResourceId::PriceArchiveDamaged)};
}

}  // namespace prices
