#include "model/offer/OfferAccessColumnFilter.h"

namespace model {

bool OfferAccessColumnFilter::isVisible(std::string_view column) const {
    const MMRDisplayMode mode = mProperties.displayModeMMR();
    const bool all = mode == MMRDisplayMode::All;
    if (column == "mmr") return all || mode == MMRDisplayMode::MMR || mode == MMRDisplayMode::Undefined;
    if (column == "EMR") return all || mode == MMRDisplayMode::EMR;
    if (column == "LMR") return all || mode == MMRDisplayMode::LMR;
    return AccessBasedColumnFilter::isVisible(column);
}

}  // namespace model
