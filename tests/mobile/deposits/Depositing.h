// The fixture of the deposit tests: a logged-in trader, and a network on which each request of a wizard can be held
// back or answered by the test. After every test it searches all that the client wrote for card and bank data.
#pragma once

#include <gmock/gmock.h>

#include <map>
#include <string>

#include "base/CrashReport.h"
#include "base/Log.h"
#include "base/Subscriptions.h"
#include "broker/deposits/Soap.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/Scroller.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"
#include "ui/controls/views/MobileAlert.h"

namespace mobile {

// The constructor puts serve() in front of the broker, so the hooks and records below see each
// request of a wizard before the broker does. A test picks heldStep or answers first, walks the
// pages with the trader methods, and then delivers or loses what was held.
class Depositing : public testing::Test, public ClientOnPhone {
protected:
    using Exchange = std::shared_ptr<base::FakeHttpClient::Exchange>;

    static constexpr const char *goodCard = "4111111111111111", *securityCode = "0737";
    static constexpr const char *routingNumber = "011000015", *goodBankAccount = "000123456789";

    // Both log sinks append to mLog, so expectNoLeak() can search errors as well as ordinary
    // lines.
    explicit Depositing(base::LayoutKind layout = base::LayoutKind::phone)
        : ClientOnPhone(160, layout, loopbackBroker) {
        broker.market().setMoving(false);  // so that waiting is cheap
        const auto record = [this](std::string_view line) { mLog.append(line).append("\n"); };
        base::Log::setSink(record);
        base::Log::setErrorSink(record);
        http.server = [this](Exchange exchange) { serve(std::move(exchange)); };
    }

    // The logout has to come before the search, because the options it saves land in the files
    // that expectNoLeak() reads. A derived fixture with its own TearDown must call this one, or
    // nothing is searched.
    void TearDown() override {
        TradingApplication::instance().logout();  // saves the options
        advance(100);
        expectNoLeak();
    }

    // ---- the network. A step is "wsdl", "gateway" or the name of a command.

    std::string heldStep;                               // the broker carries it out, but its answer waits
    // An entry here wins over heldStep, and the broker never sees the request, so nothing is
    // booked for it.
    std::map<std::string, base::HttpResponse> answers;  // by step, in place of the broker's
    // Filled before the answer is chosen, so held, replaced and timed-out requests are recorded
    // too, oldest first.
    std::map<std::string, std::vector<base::HttpRequest>> requests;

    // Clearing heldStep lets later requests of the same step pass. mHeld is emptied before the
    // answer goes out, so a second call does nothing.
    void deliverHeldAnswer() {
        heldStep.clear();
        if (const auto held = std::exchange(mHeld, nullptr)) held->answer(mHeldAnswer);
    }
    // The broker has already carried out the step, so this loses the answer and not the payment.
    // heldStep stays set, so another request of that step would be held again.
    void loseHeldAnswer() {
        if (const auto held = std::exchange(mHeld, nullptr)) held->fail("No route to " + held->request.url);
    }
    // Throws if the step was never requested, because at() finds no entry for it.
    broker::deposits::Command lastCommand(const std::string& name) const {
        return broker::deposits::Command::read(requests.at(name).back().body).value();
    }
    broker::Cents balance(std::string_view accountId = "1000101") {
        return broker.book().account(accountId)->balance;
    }

    // ---- the trader

    void open(std::string_view menuEntry) {
        tapControl("accountButton");
        tapText(menuEntry);
    }
    // The target is clamped to the furthest scroll position. With 1000 of content in a form 400
    // high, end is 600: a field at 300 scrolls to 300, one at 800 to 600. A page shorter than the
    // form gives 0.
    void reveal(std::string_view id) {  // scrolls the page to the control
        auto& field = control(id);
        auto& form = *field.ancestor<stage::Scroller>()->viewport();
        const double end = std::max(0.0, form.contentHeight() - form.height());
        form.setVerticalScrollPosition(std::min(form.globalToLocal(field.localToGlobal({})).y, end));
        frame();
    }
    // The length is read once, so a text of six characters gets six backspaces, even if the field
    // regroups its digits while it shrinks.
    void fillIn(std::string_view id, std::string_view digits) {  // into a number field, by the keyboard
        reveal(id);
        tapControl(id);
        for (auto length = typed(id).size(); length > 0; --length) key(stage::Key::backspace);
        type(digits);
        key(stage::Key::enter);
        advance(300);
    }
    std::string typed(std::string_view id) const { return control<ui::MobileNumberEditBox>(id).text(); }
    void choose(std::string_view comboId, std::string_view item) {
        reveal(comboId);
        tapControl(comboId);
        tapAt(visibleText(item));
        advance(500);
    }
    void proceed(std::string_view button) {
        tapText(button);
        advance(400);
    }
    // The receipt tests look for "USD $250.75", so they depend on this default amount.
    void reachCardPage(std::string_view amount = "250.75") {
        open("LbDepositFunds"_text);
        proceed("BtnAccept"_text);
        fillIn("amountEdit", amount);
        proceed("BtnContinue"_text);
    }
    void typeCard(std::string_view number = goodCard) {
        fillIn("editCardNumber", number);
        fillIn("editCVC", securityCode);
    }
    // There is no amount page on this way: typeTransfer() enters the amount next to the bank data.
    void reachTransferPage() {
        open("LbACHDeposit"_text);
        proceed("BtnAccept"_text);
    }
    void typeTransfer(std::string_view account = goodBankAccount, std::string_view amount = "250.75") {
        fillIn("amountEdit", amount);
        fillIn("editRoutingNumber", routingNumber);
        fillIn("editBankAccountNumber", account);
    }
    // False both when the text is not on the screen and when its button is disabled. The text must
    // belong to a button, because the ancestor is used without a check.
    bool offers(std::string_view button) const {
        const auto* text = findText(button);
        return text && text->ancestor<stage::Button>()->enabled();
    }
    bool isWizardOpen() const { return find<stage::Scroller>("content") != nullptr; }
    // Stops when the topmost popup is not an alert or none is left, so an empty result means no
    // message was waiting. A box titled "Error" adds its text alone, another its title, a line
    // break and its text.
    std::string dismissMessages() {  // returns their titles, except "Error", and texts, the topmost first
        std::string texts;
        while (auto* box = topMessage()) {
            texts +=
                (texts.empty() ? "" : "\n") + (box->title() == "Error" ? "" : box->title() + "\n") + box->text();
            tapText("BtnOk"_text);
        }
        return texts;
    }

    void expectNoLeak() {
        std::string written = base::CrashReport::build() + mLog;
        for (const auto& call : tools.calls) written += call + "\n";
        for (const auto& [name, file] : files.files) written += file.content;
        for (const auto& [name, secret] : secrets.secrets) {
            // The stored bank account key is a secret that may be there; the values under other
            // names are searched.
            if (!name.ends_with(".bankAccountKey")) written += secret;
        }
        for (const auto& exchange : http.exchanges) {
            // Requests to the gateway and the deposit commands have to carry the payment data, so
            // their bodies are left out, and so is the gateway's URL. Whatever else was sent is
            // searched whole.
            written += exchange->request.url.find("/gateway/") == std::string::npos ? exchange->request.url : "";
            if (stepOf(exchange->request).empty()) written += exchange->request.body;
        }
        // The list also holds a card number grouped by spaces and words from the messages
        // themselves, so a raw request in the log is noticed even if its digits were masked.
        for (const auto* secret : {goodCard, "4111 1111", "40000000000", securityCode, "cardtoken", "/gateway/",
                                   routingNumber, goodBankAccount, "DsCommand", "Envelope"})
            EXPECT_EQ(written.find(secret), std::string::npos) << secret << " was written";
    }

private:
    // An empty result means the request belongs to no wizard. serve() then passes it on untouched,
    // and expectNoLeak() searches its body.
    static std::string stepOf(const base::HttpRequest& request) {
        const auto path = broker::pathOf(request.url);
        if (path.starts_with("/gateway/")) return "gateway";
        if (path != "/deposits") return {};
        return request.method == "GET" ? "wsdl" : broker::deposits::Command::read(request.body).value().name;
    }

    // The order matters: record, start the timeout, then a prepared answer, then the broker,
    // unless the step is held. A held request therefore still fails with "Timed out" once the loop
    // passes its timeout.
    void serve(Exchange exchange) {
        const auto step = stepOf(exchange->request);
        if (step.empty()) return broker.server()(exchange);
        requests[step].push_back(exchange->request);
        mTimeouts += loop.after(exchange->request.timeout, [exchange] { exchange->fail("Timed out"); });
        if (answers.contains(step)) return exchange->answer(answers.at(step));
        if (step != heldStep) return broker.server()(exchange);
        // One exchange can be held at a time; a second request of the held step would take its
        // place.
        mHeld = exchange;
        broker.answer(exchange->request, [this](base::HttpResponse response) { mHeldAnswer = response; });
    }

    // The last popup in the list is the topmost. Null for an empty list or another kind of popup,
    // which is what ends dismissMessages().
    ui::MobileAlert* topMessage() const {
        const auto& popups = (*this)->popups().popups();
        return popups.empty() ? nullptr : dynamic_cast<ui::MobileAlert*>(&*popups.back());
    }

    std::string mLog;
    Exchange mHeld;
    base::HttpResponse mHeldAnswer;
    base::Subscriptions mTimeouts;
};

}  // namespace mobile
