// The screens that only the tablet has, and those that it reaches by other steps than the phone.
#include "driver/ClientDriver.h"
#include "shot/Scenarios.h"

namespace shot {

const std::vector<Scenario>& tabletScenarios() {
    static const std::vector<Scenario> all{};
    return all;
}

}  // namespace shot
