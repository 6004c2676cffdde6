// The steps that lead a trader to each screen of the client.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "base/DeviceClass.h"

namespace broker {
class Broker;
}
namespace driver {
class ClientDriver;
}

namespace shot {

struct Scenario {
    std::string_view screen;
    std::string_view from;  // the screen where it begins; empty for the start of the application
    std::function<void(driver::ClientDriver&)> steps;   // none where that device has no such screen
    std::function<void(broker::Broker&)> prepare = {};  // sets up what the broker does during the steps
};

const std::vector<Scenario>& scenarios();
const std::vector<Scenario>& tabletScenarios();  // on a tablet they take precedence over the others
const Scenario* findScenario(std::string_view screen, base::LayoutKind layout);  // null for an unknown screen

using OnScreen = std::function<void(std::string_view screen)>;

// Both throw for an unknown screen.
void prepare(std::string_view screen, broker::Broker& broker);  // call it before `walkTo`
// From the start of the application. It reports each screen on the way, and the last one.
void walkTo(std::string_view screen, driver::ClientDriver& trader, const OnScreen& onScreen = {});

std::vector<std::string_view> lastScreens(base::LayoutKind layout);  // those that lead to no other

}  // namespace shot
