// Downloads one slice of the public price archive, unpacks it and reads its bars.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "base/ports/HttpClient.h"
#include "prices/PriceRecord.h"
#include "prices/archive/IQuoteHistoryDecompressor.h"
#include "prices/archive/QuoteManagerInstrument.h"

namespace prices {

class QuoteManagerSliceLoader {
public:
    using Bars = base::Result<std::vector<PriceRecord>>;
    enum Failure { ERROR_SECURITY = 1, ERROR_IO, ERROR_MISSING, ERROR_DAMAGED };  // the codes of its errors

    QuoteManagerSliceLoader(base::HttpClient& http, std::shared_ptr<const IQuoteHistoryDecompressor> decompressor)
        : mHttp(http), mDecompressor(std::move(decompressor)) {}

    // "/EURUSD_STREAM". None without a default stream, or when a name from the catalog would lead out of the
    // archive.
    static std::optional<std::string> folderOf(const QuoteManagerInstrument& instrument);

    // `done` is never called inside this call. The loader must outlive the subscription.
    [[nodiscard]] base::Subscription load(const std::string& url, std::function<void(Bars)> done) const;

private:
    Bars barsOf(const base::Result<base::HttpResponse>& answer) const;

    base::HttpClient& mHttp;
    std::shared_ptr<const IQuoteHistoryDecompressor> mDecompressor;
};

}  // namespace prices
