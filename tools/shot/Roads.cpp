#include "shot/Roads.h"

#include <algorithm>
#include <stdexcept>

#include "stage/fakes/StageDriver.h"

namespace shot {

namespace {

void tapText(stage::StageDriver& trader, std::string_view text) {
    auto* target = trader.findText(text);
    if (!target) throw std::runtime_error("There is no \"" + std::string(text) + "\" on the screen");
    trader.tap(*target);
    trader.advance(1000);
}

}  // namespace

const std::vector<Road>& roads() {
    static const std::vector<Road> all{
        {"start", "", [](auto& trader) { trader.advance(1000); }},
        {"agreement", "start", [](auto&) {}},
        {"login", "start",
         [](auto& trader) {
             tapText(trader, "I accept");
             tapText(trader, "OK");
             tapText(trader, "OK");
         }},
    };
    return all;
}

bool walkTo(std::string_view screen, stage::StageDriver& trader) {
    const auto& all = roads();
    const auto road = std::find_if(all.begin(), all.end(), [&](auto& each) { return each.screen == screen; });
    if (road == all.end()) return false;
    if (!road->from.empty()) walkTo(road->from, trader);
    road->go(trader);
    return true;
}

}  // namespace shot
