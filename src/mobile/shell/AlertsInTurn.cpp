#include "mobile/shell/AlertsInTurn.h"

#include <algorithm>
#include <deque>

#include "base/Context.h"
#include "base/StringUtils.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

namespace {

using Show = void (MobileAlertFactory::*)(std::string, ui::IAlertFactory::CloseHandler, std::string);

struct Alert {
    Show show;
    std::string text;
    ui::IAlertFactory::CloseHandler closed;
    std::string topic;
};

// Outlives the session, like the messages.
struct Turns {
    std::deque<Alert> waiting;
    bool isOneOpen = false;
    std::string openTopic;
};

void showNext();

void show(Alert alert) {
    auto& turns = base::Context::current().get<Turns>();
    turns.isOneOpen = true;
    turns.openTopic = alert.topic;
    MobileAlertFactory alerts;
    const auto onClosed = [closed = std::move(alert.closed)](auto pressed) {
        base::Context::current().get<Turns>().openTopic.clear();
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
    };
    (alerts.*alert.show)(std::move(alert.text), onClosed, std::move(alert.topic));
}

void showNext() {
    auto& turns = base::Context::current().get<Turns>();
    if (turns.isOneOpen || turns.waiting.empty()) return;
    auto next = std::move(turns.waiting.front());
    turns.waiting.pop_front();
    show(std::move(next));
}

void add(Alert alert) {
    if (base::StringUtils::trim(alert.text).empty()) return;
    auto& turns = base::Context::current().get<Turns>();
    if (!alert.topic.empty() && turns.openTopic == alert.topic) return show(std::move(alert));
    const auto earlier = std::ranges::find(turns.waiting, alert.topic, &Alert::topic);
    if (!alert.topic.empty() && earlier != turns.waiting.end())
        *earlier = std::move(alert);
    else
        turns.waiting.push_back(std::move(alert));
    showNext();
}

}  // namespace

void AlertsInTurn::error(std::string text, CloseHandler closed, std::string topic) {
    add({&MobileAlertFactory::error, std::move(text), std::move(closed), std::move(topic)});
}

void AlertsInTurn::information(std::string text, CloseHandler closed, std::string topic) {
    add({&MobileAlertFactory::information, std::move(text), std::move(closed), std::move(topic)});
}

void AlertsInTurn::confirmation(std::string text, CloseHandler closed) {
    MobileAlertFactory().confirmation(std::move(text), std::move(closed));
}

}  // namespace mobile
