// The ways to the screens of the client, as a trader goes them.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

namespace broker {
class Broker;
}
namespace stage {
class StageDriver;
}

namespace shot {

struct Road {
    std::string_view screen;
    std::string_view from;  // the screen where it begins; empty for the start of the application
    std::function<void(stage::StageDriver&)> go;
    std::function<void(broker::Broker&)> prepare = {};  // what the broker shall do on that way
};

const std::vector<Road>& roads();
const Road* findRoad(std::string_view screen);  // null for one that nobody knows the way to

// Both throw for a screen that nobody knows the way to.
void prepare(std::string_view screen, broker::Broker& broker);     // before the start of the application
void walkTo(std::string_view screen, stage::StageDriver& trader);  // from that start

}  // namespace shot
