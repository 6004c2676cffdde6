#include "mobile/shell/AlertsInTurn.h"

#include <deque>

#include "base/Context.h"
#include "base/StringUtils.h"
#include "mobile/shell/MobileAlertFactory.h"

namespace mobile {

namespace {

using Show = void (MobileAlertFactory::*)(std::string, ui::IAlertFactory::CloseHandler);

// Outlives the session, like the messages.
struct Turns {
    struct Alert {
        Show show;
        std::string text;
        ui::IAlertFactory::CloseHandler closed;
    };
    std::deque<Alert> waiting;
    bool isOneOpen = false;
};

void showNext() {
    auto& turns = base::Context::current().get<Turns>();
    if (turns.isOneOpen || turns.waiting.empty()) return;
    auto next = std::move(turns.waiting.front());
    turns.waiting.pop_front();
    turns.isOneOpen = true;
    MobileAlertFactory alerts;
    (alerts.*next.show)(std::move(next.text), [closed = std::move(next.closed)](auto pressed) {
        base::Context::current().get<Turns>().isOneOpen = false;
        if (closed) closed(pressed);
        showNext();
    });
}

void add(Show show, std::string text, ui::IAlertFactory::CloseHandler closed) {
    if (base::StringUtils::trim(text).empty()) return;
    base::Context::current().get<Turns>().waiting.push_back({show, std::move(text), std::move(closed)});
    showNext();
}

}  // namespace

void AlertsInTurn::error(std::string text, CloseHandler closed) {
    add(&MobileAlertFactory::error, std::move(text), std::move(closed));
}

void AlertsInTurn::information(std::string text, CloseHandler closed) {
    add(&MobileAlertFactory::information, std::move(text), std::move(closed));
}

void AlertsInTurn::confirmation(std::string text, CloseHandler closed) {
    MobileAlertFactory().confirmation(std::move(text), std::move(closed));
}

}  // namespace mobile
