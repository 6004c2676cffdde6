// A trader, and the broker behind him: a test can act on his account as another device does, or as the market does.
// The market stands still otherwise.
#pragma once

#include <gmock/gmock.h>

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "mobile/Families.h"
#include "mobile/ReadingTrader.h"
#include "mobile/SilentNetwork.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ToggleRadioGroup.h"

namespace mobile {

class SharedAccount : public ReadingTrader {
public:
    using Order = broker::Order;

    static constexpr int eurUsd = 1;
    SilentNetwork network{*this};

    explicit SharedAccount(const Family& family, std::string_view brokerAddress = usualBroker)
        : ReadingTrader(family.onTablet, brokerAddress), family(family) {
        broker.market().setMoving(false);
        market(1.1);
    }
    const Family family;
    bool onTablet() const { return family.onTablet; }

    void begin(std::string_view login) {
        start();
        acceptAgreement();
        chooseConnection(family.connection);
        logIn(login);
        advance(5000);
    }
    // What another device or the market does. The client learns of it within 8 seconds on every family.
    void market(double middle) { broker.market().setMiddle(eurUsd, middle); }
    static const std::string& accountId() {
        return TradingApplication::instance().viewConfig().selectedAccountId();
    }
    void loseTheLine() {
        if (family.isQuil())
            broker.endSessions("ORA-20176: Please log in again");
        else
            broker.dropLines();
        EXPECT_EQ(messagesDuring(10'000), "");
    }
    std::string position(int amount = 10'000) {
        return *broker.book().openTrade(accountId(), eurUsd, true, amount);
    }
    std::string entry(double rate = 1.05, int trailingStep = 0) {
        const Order order{.accountId = accountId(),
                          .offerId = eurUsd,
                          .buy = true,
                          .amount = 10'000,
                          .rate = rate,
                          .trailingStep = trailingStep};
        return *broker.waiting().enter(order);
    }
    std::string netStop(double rate, int trailingStep = 0) {
        const Order order{.accountId = accountId(),
                          .offerId = eurUsd,
                          .buy = false,
                          .closing = true,
                          .net = true,
                          .rate = rate,
                          .trailingStep = trailingStep};
        return *broker.waiting().enter(order);
    }
    const broker::Trade& trade() { return broker.book().trades().back(); }
    const Order& order(Order::Kind kind, bool closing) {
        return *std::ranges::find_if(broker.book().orders(),
                                     [&](auto& each) { return each.kind == kind && each.closing == closing; });
    }
    void protect(Order::Kind kind, double rate, int trailingStep = 0) {
        const auto& tradeId = broker.book().trades().empty() ? broker.book().orders().back().tradeId : trade().id;
        ASSERT_TRUE(broker.waiting().protect(std::string(tradeId), kind, {rate, {}, trailingStep}).ok());
    }

    // ---- the trader

    void openRow(std::string_view tab, std::string_view text = "EUR/USD") {
        advance(8000);
        if (!onTablet()) showTab(tab);
        tapText(tab);
        if (!onTablet()) tapText(text);
    }
    void open(std::string_view tab, std::string_view commandId) {
        openRow(tab);
        tapControl(commandId);
    }
    // In the chart of the row that is open.
    void dragLine(double from, double to) {
        advance(2000);
        auto& area = *driver::DirectChart::controller(**this).control().getPriceArea();
        auto scale = *area.saveScale();
        scale.minValue = 1.06;
        scale.maxValue = 1.13;
        area.applyScale(scale);
        advance(300);
        const auto pointAt = [&canvas = area.getCanvas()](double rate) {
            return canvas.localToGlobal({canvas.width() * 0.7, canvas.converter()->toScreenY(rate)});
        };
        press(pointAt(from));
        advance(1000);
        for (int step = 1; step <= 4; ++step) {
            moveTo(pointAt(from + (to - from) * step / 4));
            advance(16);
        }
        release();
        advance(1000);
    }
    void chooseSide(bool buy) {
        const auto& sides = control<ui::ToggleRadioGroup>("sideToggle");
        tap(sides.localToGlobal({sides.width() * (buy ? 0.75 : 0.25), sides.height() / 2}));
    }
    void openList(std::string_view combo) {
        const auto& box = control(combo);
        tap(box.localToGlobal({box.width() - 20, box.height() / 2}));
        advance(300);
    }
    void tapItem(std::string_view item) {
        std::vector<stage::Label*> items;
        collect(*(*this)->popups().popups().back(), items);
        const auto found = std::ranges::find(items, item, &stage::Label::text);
        if (found == items.end()) throwMissing(std::string(item));
        tapAt(**found);
        advance(300);
    }
    void pick(std::string_view combo, std::string_view item) {
        openList(combo);
        tapItem(item);
    }
    void submit() {
        tap(control<ui::FXButton>("FXOKButton"));
        advance(3000);
    }
    void leavePages() {
        for (const auto& text : {"BtnOk"_text, "BtnCancel"_text}) {
            if (auto* button = findText(text)) tap(*button);
            advance(1000);
        }
        if (!onTablet() && find<stage::Component>("backButton")) back();
        advance(1000);
    }
    std::string screen() const {
        std::string texts;
        for (const auto& text : everything()) texts += text + " | ";
        return texts;
    }

    // "Buy 10K; stop 1.09000 trailing 20; entry 4K at 1.05000"
    std::string book() {
        std::string all;
        const auto add = [&](const std::string& each) { all += (all.empty() ? "" : "; ") + each; };
        for (const auto& each : broker.book().trades())
            add((each.buy ? "Buy " : "Sell ") + std::to_string(each.amount / 1000) + "K");
        for (const auto& each : broker.book().orders()) {
            const auto what =
                !each.closing && !each.net
                    ? "entry " + std::to_string(each.amount / 1000) + "K at "
                    : std::string(each.net ? "net " : "") + (each.kind == Order::Kind::stop ? "stop " : "limit ");
            add(what + base::toFixed(each.rate, 5) +
                (each.trailingStep ? " trailing " + std::to_string(each.trailingStep) : ""));
        }
        return all;
    }

    void clearBook() {
        while (!broker.book().orders().empty())
            broker.book().eraseOrder(std::string(broker.book().orders().back().id));
        while (!broker.book().trades().empty()) (void)broker.book().closeTrade(trade().id, trade().amount);
        advance(8000);
        leavePages();
    }
};

}  // namespace mobile
