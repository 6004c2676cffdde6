#include "shot/Roads.h"

#include <algorithm>
#include <stdexcept>

#include "stage/Component.h"
#include "stage/fakes/StageDriver.h"

namespace shot {

namespace {

void tapText(stage::StageDriver& trader, std::string_view text) {
    auto* target = trader.findText(text);
    if (!target) throw std::runtime_error("There is no \"" + std::string(text) + "\" on the screen");
    trader.tap(*target);
    trader.advance(600);
}

void enter(stage::StageDriver& trader, std::string_view fieldId, std::string_view text) {
    auto* field = trader.find<stage::Component>(fieldId);
    if (!field) throw std::runtime_error("There is no field " + std::string(fieldId));
    trader.tap(*field);
    trader.type(text);
}

}  // namespace

const std::vector<Road>& roads() {
    static const std::vector<Road> all{
        {"agreement", "", [](auto& trader) { trader.advance(1000); }},
        {"login", "agreement",
         [](auto& trader) {
             tapText(trader, "I have read and accept the agreement");
             for (int page = 0; page < 2; ++page) tapText(trader, "Accept");
         }},
        {"login-failed", "login",
         [](auto& trader) {
             enter(trader, "loginEdit", "trader");
             enter(trader, "passwordEdit", "wrong");
             tapText(trader, "Log in");
             trader.advance(2000);
         }},
        {"sessions", "login",
         [](auto& trader) {
             enter(trader, "loginEdit", "several");
             enter(trader, "passwordEdit", "practice");
             tapText(trader, "Log in");
             trader.advance(2000);
         }},
        {"pin", "sessions",
         [](auto& trader) {
             trader.drag(*trader.findText("Polled"), {0, -200});
             trader.advance(1500);
             trader.tap(trader.findText("With PIN")->localToGlobal({5, 5}));
             tapText(trader, "OK");
         }},
        {"main", "login",
         [](auto& trader) {
             enter(trader, "loginEdit", "trader");
             enter(trader, "passwordEdit", "practice");
             tapText(trader, "Log in");
             trader.advance(5000);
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
