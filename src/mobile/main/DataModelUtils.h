// Finds an instrument by the name that another program has for it.
#pragma once

#include <string>
#include <string_view>

#include "base/AsciiCase.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"

namespace mobile {

struct DataModelUtils {
    // "EUR/USD", "eur/usd" and "eurusd" all find EUR/USD. Null when no offer matches.
    static model::RowRef findSymbol(const model::FXDataModel& model, std::string_view symbol) {
        const auto wanted = base::toUpper(symbol);
        for (const auto& offer : model.offers()->rows().all()) {
            auto name = base::toUpper(offer->getString("currency"));
            if (name == wanted) return offer;
            if (const auto slash = name.find('/'); slash != std::string::npos && name.erase(slash, 1) == wanted)
                return offer;
        }
        return nullptr;
    }
};

}  // namespace mobile
