// Steps that use the tools of the chart that is shown. Those that hold something leave the finger down.
#pragma once

namespace driver {
class ClientDriver;
}

namespace shot {

void showCrosshair(driver::ClientDriver& trader);
void holdRuler(driver::ClientDriver& trader);
void holdRetracement(driver::ClientDriver& trader);  // both draw a retracement and a trend line first
void holdTrendLine(driver::ClientDriver& trader);
void showHighAndLow(driver::ClientDriver& trader);

}  // namespace shot
