// A symbol of the public price archive, with the contract data and the price streams that the catalog lists for it.
#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "base/CivilTime.h"
#include "prices/Instrument.h"

namespace prices {

struct QuoteManagerPriceStream {
    std::string name;
    bool isDefault = false;
};

class QuoteManagerInstrument final : public Instrument {
public:
    struct Contract {
        std::string contractCurrency;
        int baseUnitSize = 0;
        int instrumentType = 0;
        int contractMultiplier = 0;
        std::optional<base::CivilTime> startDate, endDate;  // of the archive's data, UTC
    };

    QuoteManagerInstrument(std::string name, int precision, double pointSize, Contract contract)
        : Instrument(std::move(name), precision, pointSize), mContract(std::move(contract)) {}

    const Contract& contract() const { return mContract; }
    const std::vector<QuoteManagerPriceStream>& priceStreams() const { return mPriceStreams; }
    void addPriceStream(QuoteManagerPriceStream stream) { mPriceStreams.push_back(std::move(stream)); }

    // The stream whose slices are loaded; null when none is flagged.
    const QuoteManagerPriceStream* defaultPriceStream() const {
        const auto found = std::ranges::find_if(mPriceStreams, &QuoteManagerPriceStream::isDefault);
        return found == mPriceStreams.end() ? nullptr : &*found;
    }

private:
    Contract mContract;
    std::vector<QuoteManagerPriceStream> mPriceStreams;
};

}  // namespace prices
