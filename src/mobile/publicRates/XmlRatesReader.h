// Reads a reply of the public rates feed into the offers table of a data model:
//
//     <Rates><Rate><Symbol>EURUSD</Symbol><Bid>1.08437</Bid><Ask>1.08449</Ask>
//                  <Low>1.08214</Low><High>1.08692</High><Last>14:32:07</Last></Rate>...</Rates>
#pragma once

#include <cstddef>
#include <string_view>

namespace model {
class FXDataModel;
}

namespace mobile {

struct XmlRatesReader {
    static constexpr std::size_t MAX_OFFERS = 1000;  // further symbols are ignored

    // All in one server update. Offers are never removed, and a value that cannot be read keeps the one before.
    // False, and no change, for a reply that is not XML.
    static bool apply(std::string_view reply, model::FXDataModel& model);
};

}  // namespace mobile
