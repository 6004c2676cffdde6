#include "mobile/shell/AlertsInTurn.h"

#include <deque>

#include "base/Context.h"
#include "base/StringUtils.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"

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
        // The box closes after this call, and gives the focus back in the next frame. Only then can the next box
        // know what is beneath it.
        auto& application = TradingApplication::instance().view();
        application.callLater([&application] {
            application.callLater([] {
                base::Context::current().get<Turns>().isOneOpen = false;
                showNext();
            });
        });
        if (closed) closed(pressed);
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
