// A painted client that shows a one-minute chart with two indicators on a moving market, and trades now and then.
// The chart is never left, because a chart that is opened again starts afresh and would hide what it has gathered.
#pragma once

#include <chrono>
#include <string_view>

#include "shot/PaintedClient.h"

namespace chart {
class ChartControl;
}

namespace bench {

class LongDay {
public:
    struct Costs {      // milliseconds of processor time
        double frame;   // the median of the frames that paint the whole chart anew
        double second;  // the median of a simulated second: all its ticks, timers and frames, and the broker
    };

    LongDay(base::LayoutKind layout, std::string_view connection);

    // Paints once a second, which keeps the run short. Throws if a trade fails or the chart stops following.
    void passHour();
    // Runs two minutes at the full frame rate.
    Costs measureCosts();

    int bars() const;
    int closedPositions() { return static_cast<int>(mClient.broker.book().closedTrades().size()); }

private:
    void pass(std::chrono::seconds time);
    void trade();
    double timeOfRepaint();
    chart::ChartControl& shownChart() const;

    shot::PaintedClient mClient;
};

}  // namespace bench
