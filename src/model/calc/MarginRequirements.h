// The margins that one trading unit of an instrument needs: to hold it, to enter it, to keep it from liquidation.
#pragma once

namespace model {

struct MarginRequirements {
    double MMR = 0;
    double EMR = 0;
    double LMR = 0;
};

}  // namespace model
