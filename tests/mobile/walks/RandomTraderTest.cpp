// A trader on the order pages: he types, steps, picks and ticks in any order, while the rates run, another device
// changes his account and the line drops. The test keeps its own record of what he has entered.
// - Each field that he has edited shows what he entered until he changes it himself.
// - Nothing is sent before Submit. Then the book has what he entered. All else is as the server had it or, on a new
//   order, as the page showed it.
#include <cmath>
#include <map>
#include <optional>
#include <set>
#include <utility>

#include "broker/quil/Server.h"
#include "broker/vorn/Server.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/walks/RandomWalk.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/format/AmountMode.h"

namespace mobile {
namespace {

using Kind = broker::Order::Kind;

// Two records run side by side. mEdited holds what he has entered and is compared with the page
// after his acts. mBefore holds the book as the outside world left it, and is compared with the
// book to catch a command sent too early. At Submit the rows that the book should hold are worked
// out from mBefore and the page, before the button is tapped.
class RandomTrader final : public RandomWalk {
public:
    using RandomWalk::RandomWalk;

    void run() override {
        begin(login);
        if (oneIn(4)) enterMoneyPerPip();
        // The count at the start is the yardstick: as soon as a round adds a failure the walk
        // ends, since a further round would start from a page and a book in an unknown state.
        const int faults = faultsSoFar();
        for (int i = 0; i < length(2, 8) && faultsSoFar() == faults; ++i) {
            forgetSteps();
            if (mEntersMoney) note("with amounts as money per pip");
            // Each round starts at 1.1. The rates in openAnyPage(), dragLineOfRow(), netStopOf()
            // and baseRate() are written with that in mind, so a different start needs changes
            // there, too.
            market(1.1);
            usePage();
            if (faultsSoFar() > faults) return;
            // happen() flips the flag at each turn, so it is set after an odd number of them. One
            // more turn then gives the next round the same orientation as this one had.
            if (std::exchange(mIsTurned, false)) turn();
            for (int i = 0; i < 3; ++i) {  // a lost command makes the client reconnect later
                waitForTheLine();
                readMessages(1000);
            }
            leavePages();
            broker.faults().clear();  // one was meant for a command that the page has not sent
            // The book is emptied after the pages are left, and the messages of the next second
            // are dropped, so that neither rows nor messages of this round turn up in the next.
            clearBook();
            (void)messagesDuring(1000);
        }
    }

private:
    // The page decides which rate fields belong to the order itself, from where pips count and
    // which rows wantedRows() changes. A new page needs a case there and a look at numberFor(),
    // baseRate() and setRate().
    enum class Page { marketOrder, entryOrder, oco, change, stop, netStop, close, closeSet };
    // A copy of the book's rows, so that wantedRows() can alter them without touching the broker.
    struct Rows {
        std::vector<broker::Trade> trades;
        std::vector<Order> orders;
    };

    void enterMoneyPerPip() {
        mEntersMoney = true;
        config::Options::setValue(config::OptionId::AmountMode, static_cast<int>(ui::AmountMode::PointTrade));
    }

    // ---- the page

    void usePage() {
        // The record belongs to one page. Entries left from the last one would be expected in
        // fields of the same name on the new one.
        mEdited.clear();
        openAnyPage();
        // Taken after openAnyPage(), which itself puts the row that the page is about into the
        // book.
        mBefore = bookRows();
        for (int i = 2 + upTo(6); i > 0; --i) {
            act();
            readMessages(600);
            // The page can close by itself, for instance when its row is closed on another device.
            // There is nothing left to compare then.
            if (!isOpen()) break;
            expectFields();
        }
        // Checked also when the page has closed. happen() renews mBefore after each change from
        // outside, so a difference here comes from the page.
        EXPECT_EQ(describe(bookRows()), describe(mBefore)) << "sent without Submit";
        if (isOpen()) submitPage();
    }
    bool isOpen() const { return find<ui::FXButton>("FXOKButton") != nullptr; }
    // This login has no pages for the stop or limit of a single position: openAnyPage() gives it
    // the net ones instead, and closePosition() goes through the trades in the order of the book.
    bool isFifo() const { return login == "fifo"; }

    // Draws a page, first puts into the book the row that it needs, then opens it. New orders need
    // no row, a change or the stop of an entry order needs an entry order, and the others need a
    // position. With the fifo login a draw of 5 falls through to a position and ends at the net
    // stop or limit.
    void openAnyPage() {
        const bool buy = oneIn(2);
        const int amount = 1000 * (2 + upTo(18));
        mRow = {};
        const auto openPage = [this](Page page, std::string_view tab, std::string_view command) {
            mPage = page;
            note("open " + std::string(command));
            mClosed = command == "closeBuyCmd" ? 'B' : command == "closeSellCmd" ? 'S' : 'A';
            open(base::localizedText(tab), command);
        };
        const auto hold = [&] { mRow = *broker.book().openTrade(accountId(), eurUsd, buy, amount); };
        const int trailing = oneIn(2) ? 0 : 20;
        // Puts a stop or limit 100 pips from the base, on the side where it belongs: the stop of a
        // buy and the limit of a sell go below, the others above. For a buy entered at 1.08, the
        // stop is at 1.08 - 0.0100 = 1.07. A base of 1.1 means an open position, which never gets
        // a peg here. On an entry order one in three is pegged in pips.
        const auto protectRow = [&](Kind kind, double base) {
            const int pips = (kind == Kind::stop) == buy ? -100 : 100;
            const double rate = base + 1e-4 * pips;
            const auto peg = base != 1.1 && oneIn(3) ? std::optional(broker::Peg{1. * pips}) : std::nullopt;
            ASSERT_TRUE(broker.waiting().protect(mRow, kind, {rate, peg, kind == Kind::stop ? trailing : 0}).ok());
        };
        // Enters an order 200 pips to either side of 1.1 and returns its rate, from which
        // protectRow() counts.
        const auto enter = [&] {
            const double rate = oneIn(2) ? 1.08 : 1.12;
            const Order order{.accountId = accountId(),
                              .offerId = eurUsd,
                              .buy = buy,
                              .amount = amount,
                              .rate = rate,
                              .trailingStep = trailing};
            const std::string id = *broker.waiting().enter(order);
            // The id of the trade, not of the order: changeOrder(), changeStop() and baseRate()
            // find the order by it, and so does the lookup of the trade once the order has been
            // filled.
            mRow = broker.book().order(id)->tradeId;
            return rate;
        };
        mKind = oneIn(2) ? Kind::stop : Kind::limit;
        const char* kind = mKind == Kind::stop ? "stopCmd" : "limitCmd";
        const int which = upTo(9);
        if (which == 0) return openPage(Page::marketOrder, "TabRates", buy ? "marketBuyCmd" : "marketSellCmd");
        if (which == 1) return openPage(Page::entryOrder, "TabRates", "entryCmd");
        if (which == 2) return openPage(Page::oco, "TabRates", "ocoCmd");
        if (which == 3 || which == 4) {
            enter();
            return openPage(Page::change, "TabOrders", "changeCmd");
        }
        if (which == 5 && !isFifo()) {
            const double base = enter();
            if (oneIn(2)) protectRow(mKind, base);
            return openPage(Page::stop, "TabOrders", kind);
        }
        hold();
        // If one side is to be closed, it is the side that he has just opened, so that there is
        // something to close.
        const char* closing = isFifo() || oneIn(2) ? "closeAllCmd" : buy ? "closeBuyCmd" : "closeSellCmd";
        if (which == 6) return openPage(Page::closeSet, "TabSummary", closing);
        if (which == 7) return openPage(Page::close, "TabPositions", isFifo() ? "closeByOpenCmd" : "closeCmd");
        if (isFifo()) {
            // With a net order already in the book the page changes it, without one it sets a new
            // one. changeStop() handles both.
            if (oneIn(2)) netStopOf(buy, trailing);
            return openPage(Page::netStop, "TabSummary", mKind == Kind::stop ? "netStop" : "netLimit");
        }
        if (oneIn(3)) {
            protectRow(mKind, 1.1);
            return dragLineOfRow((mKind == Kind::stop) == buy ? -1e-4 : 1e-4);
        }
        if (oneIn(2)) protectRow(mKind, 1.1);
        openPage(Page::stop, "TabPositions", kind);
    }
    // The sign of pip gives the side of the line. protectRow() has put it 100 pips from 1.1, so
    // the drag starts there. With pip = -1e-4 and a draw of 30 it goes from 1.09 to 1.1 - 0.0080 =
    // 1.092.
    void dragLineOfRow(double pip) {
        note("drags its line");
        mPage = Page::stop;
        openRow("TabPositions"_text);
        const double to = 1.1 + pip * (50 + upTo(100));
        dragLine(1.1 + pip * 100, to);
        if (!isOpen()) return;  // it was hardly moved
        // A drag hits the rate only to within some pips. So the rate that the page shows goes into
        // the record, not the one aimed at, because expectFields() allows no such difference.
        EXPECT_NEAR(shown("rateEdit"), to, 0.0005);
        record("rateEdit", shown("rateEdit"));
    }
    // The order closes the position, so it has the opposite side. The stop of a buy and the limit
    // of a sell are at 1.09, the other two at 1.11.
    void netStopOf(bool buy, int trailing) {
        const Order order{.accountId = accountId(),
                          .offerId = eurUsd,
                          .buy = !buy,
                          .closing = true,
                          .net = true,
                          .rate = (mKind == Kind::stop) == buy ? 1.09 : 1.11,
                          .trailingStep = mKind == Kind::stop ? trailing : 0};
        (void)*broker.waiting().enter(order);
    }
    bool isNewOrder() const {
        return mPage == Page::marketOrder || mPage == Page::entryOrder || mPage == Page::oco;
    }

    // ---- what he sees

    template <class T = stage::Component>
    T* usable(std::string_view id) const {
        // Being enabled is not enough: the control must also be the one hit at its centre. One
        // that lies under a popup counts as absent, as he could not touch it.
        auto* control = find<T>(id);
        if (!control || !control->enabled()) return nullptr;
        const auto* hit = stage::HitTest::find(**this, centerOf(*control));
        return hit && hit->isIn(*control) ? control : nullptr;
    }
    bool isTicked(std::string_view id) const {
        const auto* box = find<ui::FXCheckBox>(id);
        return box && box->checked();
    }
    bool isInPips() const { return isTicked("inPipsCheck"); }
    // The left half of the toggle is the sell side.
    bool buys(std::string_view toggle = "sideToggle") const {
        return !control<ui::ToggleRadioGroup>(toggle).isLeftSelected();
    }
    // Puts the list and the step field into the one number that the book keeps: the step if the
    // type is fixed, 1 if it is dynamic, 0 if there is no trailing.
    int trailing() const {
        const auto type = control<ui::FXComboBox>("trailingStopCombo").text();
        return type == "StrTrailingFixed"_text ? static_cast<int>(shown("trailingStopStepEdit"))
                                               : type == "StrTrailingDynamic"_text;
    }
    // Reads a field in the unit that the record uses. An amount comes back in units of the
    // currency even while he types money per pip, and "trailing" is no control but the result of
    // trailing().
    double shown(std::string_view field) const {
        if (field == "amountCombo") return enteredAmount(field);
        if (field == "trailing") return trailing();
        return base::toNumber(control<ui::FXNumberEditBox>(field).text());
    }

    // ---- his record

    struct Entry {
        double value;
        bool isInPips = false;
    };
    static bool isStopField(std::string_view field) {
        return field == "stopRateEdit" || field == "limitRateEdit" || field == "rateEdit";
    }
    void record(std::string_view field, double value) {
        // The type list and the step field share one entry, so the later of the two acts replaces
        // what the earlier one left.
        if (field == "trailingStopStepEdit") field = "trailing";
        mEdited.insert_or_assign(std::string(field), Entry{value, isStopField(field) && isInPips()});
    }
    // Two kinds of entry are passed over: those whose field is not on the page now, and those made
    // in the other unit. They stay in the record and count again when the field or the unit is
    // back.
    void expectFields() {
        for (const auto& [field, entry] : mEdited) {
            if (field != "trailing" && !find<stage::Component>(field)) continue;
            if (entry.isInPips != (isStopField(field) && isInPips())) continue;
            EXPECT_NEAR(shown(field), entry.value, 1e-9) << field;
        }
    }

    // ---- what he does

    struct Typed {
        std::string keys;
        double value;
    };
    // Returns the keys to press and the number that the field must show afterwards. The two are
    // made together, so the test does not rely on the page to read its own input.
    Typed numberFor(std::string_view field) {
        if (field == "amountCombo") {
            // On the close page the draw is bounded by the size of the trade. mostToClose() gives
            // 1000 if the trade has gone, which keeps the bound from falling below zero.
            const int thousands = 1 + upTo(mPage == Page::close ? mostToClose() / 1000 - 1 : 20);
            if (mEntersMoney) return {base::toFixed(thousands * moneyPerPip, 1), thousands * 1000.};
            const auto text = std::to_string(thousands);
            // Four ways to enter the same amount: for 7 they are 7, 7K, 7k and 0.007M, and each
            // must give 7000.
            const std::string ways[] = {text, text + "K", text + "k", base::toFixed(thousands / 1000., 3) + "M"};
            return {anyOf(ways), thousands * 1000.};
        }
        if (field == "trailingStopStepEdit") {
            const int step = 10 + upTo(60);
            return {std::to_string(step), 1. * step};
        }
        if (field == "atMarketEdit") {
            const int pips = upTo(9);
            return {std::to_string(pips), 1. * pips};
        }
        // The same id stands for different things. On the stop and net stop pages rateEdit is the
        // rate of the stop or limit, elsewhere it is the rate of the order itself. starts_with
        // also takes in the two rates of an OCO pair.
        const bool isStop = field == "stopRateEdit" || (field == "rateEdit" && mKind == Kind::stop);
        const bool isOrderRate = field.starts_with("rateEdit") && mPage != Page::stop && mPage != Page::netStop;
        const double distance = 50 + upTo(70) + 0.1 * upTo(9);
        if (!isOrderRate && isInPips()) {
            // In pips the side does not matter: a stop is negative and a limit positive for buys
            // and sells alike.
            const double pips = isStop ? -distance : distance;
            return {base::toFixed(pips, 1), pips};
        }
        // An order may be entered on either side of the market, but a stop or limit has one proper
        // side. For the stop of a buy, 63.4 pips from 1.1 give 1.1 - 0.00634 = 1.09366. The result
        // is rounded to five digits so that it equals the text that he types.
        const bool isBelow = isOrderRate ? oneIn(2) : isStop == rowBuys();
        const double rate = std::round((baseRate(isOrderRate) + (isBelow ? -1e-4 : 1e-4) * distance) * 1e5) / 1e5;
        auto text = base::toFixed(rate, 5);
        // A comma must be read as a decimal point: 1,09366 is the same rate as 1.09366. The
        // separator is at index 1 because the rates here have one digit before it.
        if (oneIn(4)) text[1] = ',';
        return {text, rate};
    }
    int mostToClose() {
        const auto* trade = broker.book().trade(mRow);
        return trade ? trade->amount : 1000;
    }
    // The side that the stop or limit protects. An open trade is looked up before an entry order,
    // since the order may have been filled while the page was open. If the row has gone, the
    // answer is true.
    bool rowBuys() {
        if (isNewOrder()) return buys(mPage == Page::oco ? "sideToggle1" : "sideToggle");
        const auto& trades = broker.book().trades();
        if (mPage == Page::netStop) return trades.empty() || trades.front().buy;
        for (const auto& each : broker.book().trades())
            if (each.id == mRow) return each.buy;
        for (const auto& each : broker.book().orders())
            if (!each.closing && each.tradeId == mRow) return each.buy;
        return true;
    }
    // From which the rate of a stop or limit counts.
    double baseRate(bool isOrderRate) {
        if (isOrderRate) return 1.1;
        // On a new entry order the stop and limit count from the rate on the page, which he may
        // have changed already. There is no order in the book yet.
        if (mPage == Page::entryOrder) return shown("rateEdit");
        for (const auto& each : broker.book().orders())
            if (!each.closing && each.tradeId == mRow) return each.rate;
        return 1.1;
    }

    void act() {
        static constexpr std::string_view fields[] = {
            "amountCombo",  "rateEdit",      "rateEdit1",    "rateEdit2",
            "stopRateEdit", "limitRateEdit", "atMarketEdit", "trailingStopStepEdit"};
        static constexpr std::string_view boxes[] = {"stopCheck", "limitCheck", "inPipsCheck", "setAgainCheck",
                                                     "syncRatesCheckBox"};
        static constexpr std::string_view lists[] = {"amountCombo", "trailingStopCombo", "orderTypeCombo",
                                                     "timeInForceCombo"};
        // Gathered anew for each act, because a tick, a pick or a change from outside can add,
        // remove or disable controls.
        std::vector<std::string_view> usableFields, usableBoxes, usableLists;
        const auto collectUsable = [this](auto& from, auto& to) {
            for (const auto& each : from)
                if (usable(each)) to.push_back(each);
        };
        collectUsable(fields, usableFields);
        collectUsable(boxes, usableBoxes);
        collectUsable(lists, usableLists);
        if (mEntersMoney) std::erase(usableLists, "amountCombo");
        // A draw whose controls are missing slips down the chain: a 2 with no usable field picks
        // from a list, and if there is no list or box either, something happens to him instead.
        const int what = upTo(11);
        if (what < 4 && !usableFields.empty())
            edit(anyOf(usableFields));
        else if (what < 6 && !usableLists.empty())
            pickAny(anyOf(usableLists));
        else if (what < 8 && !usableBoxes.empty())
            tick(anyOf(usableBoxes));
        else if (what == 8 && isNewOrder())
            changeSide();
        else
            happen();
    }

    // Something may happen at three points: before the first key, between the halves of the number
    // and before he leaves the pad. When that ends the typing, happensWhileTyping() has already
    // recorded what counts, so edit() returns at once. Some draws type nothing, and the field must
    // then keep its old entry.
    void edit(std::string_view field) {
        note(std::string(field) + " (" + base::toText(shown(field)) + ")");
        tapMaybeTwice(control(field));
        if (!isOpen()) return;  // the row has gone
        if (oneIn(3) && !happensWhileTyping(field, false)) return;
        const int what = upTo(9);
        std::optional<double> entered;
        if (what < 6) {
            const auto typed = numberFor(field);
            note("types " + typed.keys);
            // The number is typed in two parts so that an event can meet it half entered: 0.007M
            // becomes 0.0 and 07M. A single key leaves the first part empty, so half > 0 tells
            // whether anything has been typed yet.
            const auto half = typed.keys.size() / 2;
            type(typed.keys.substr(0, half));
            if (oneIn(3) && !happensWhileTyping(field, half > 0)) return;
            type(typed.keys.substr(half));
            entered = typed.value;
        } else if (what == 6) {
            note("steps");
            const auto from = shown(field);
            key(oneIn(2) ? stage::Key::up : stage::Key::down);
            if (!isOpen()) return;  // the row has gone
            // The size of a step is the page's affair, so the result is read back. A step that
            // leaves the number as it was is no entry.
            if (shown(field) != from) entered = shown(field);
        }
        if (oneIn(4) && !happensWhileTyping(field, entered.has_value())) return;
        if (!leavePad(field, entered.has_value())) entered.reset();
        if (entered && isOpen()) record(field, *entered);
        followLink(field);
    }
    // False if that has ended the typing. What he has typed so far then counts.
    bool happensWhileTyping(std::string_view field, bool isEdited) {
        happen();
        const auto* control = find<stage::Component>(field);
        if (control && !control->enabled()) {  // what it was about has gone
            key(stage::Key::enter);
            return false;
        }
        // Asked for again at each use, since the popups change while the client reconnects.
        const auto popups = [this] { return (*this)->popups().popups(); };
        const auto isPad = [](auto& popup) { return dynamic_cast<ui::NumericPadView*>(popup.get()) != nullptr; };
        // A pad that is open but not on top is covered by another popup, so he waits until it is
        // on top again or has closed.
        while (std::ranges::any_of(popups(), isPad)) {
            if (isPad(popups().back())) return true;
            advance(500);  // while the client reconnects, he cannot type
        }
        // The pad has closed but the page is still there: the field has kept what was typed so
        // far, and that becomes the record.
        if (isOpen() && isEdited) record(field, shown(field));
        return false;
    }
    // Several fields can share the pad, so it is not enough that one is open. The pad writes into
    // the field whose text input it holds.
    bool isTypingInto(std::string_view field) const {
        const auto* box = dynamic_cast<const ui::INumpadTarget*>(find<stage::Component>(field));
        for (const auto& popup : (*this)->popups().popups()) {
            const auto* pad = dynamic_cast<ui::NumericPadView*>(&*popup);
            if (pad && box) return pad->numpad().textInput().get() == box->textInput();
        }
        return false;
    }
    // False if he gives up what he has typed.
    bool leavePad(std::string_view field, bool isEdited) {
        // Escape drops the number, while Done, Next and the back key keep it.
        const int way = upTo(5);
        note(way == 0 ? "Escape" : way == 1 ? "Next" : way == 2 ? "the back key" : "Done");
        if (way == 1) {
            key(stage::Key::tab);
            // Next normally moves the pad to another field. If it is still on this one, there was
            // no other to go to, and the number is not finished yet.
            const bool isOnlyField = isTypingInto(field);
            // If the event ends the typing after the pad has moved on, this field's number had
            // already been taken, hence true. If the pad was still here, happensWhileTyping() has
            // recorded what the field shows, and false keeps edit() from overwriting that with the
            // typed number.
            if (oneIn(2) && !happensWhileTyping(field, isOnlyField && isEdited)) return !isOnlyField;
        }
        if (way == 2)
            back();
        else
            key(way == 0 ? stage::Key::escape : stage::Key::enter);
        advance(300);
        const auto* control = find<stage::Component>(field);
        return way != 0 && (!control || control->enabled());
    }
    // The rates of an OCO pair may move each other.
    void followLink(std::string_view field) {
        if (!isOpen() || mPage != Page::oco || !field.starts_with("rateEdit") || !isTicked("syncRatesCheckBox"))
            return;
        // The other rate is renewed only if he had entered it before. Otherwise there is no entry
        // that the move could contradict.
        for (const char* each : {"rateEdit1", "rateEdit2"})
            if (mEdited.contains(std::string(each)) && each != field) record(each, shown(each));
    }

    void pickAny(std::string_view combo) {
        // Counted before the tap, so that the list is told from a form that is a popup itself: it
        // is open only if there is now one more.
        const auto pages = (*this)->popups().popups().size();  // on the tablet the form is a popup, too
        openList(combo);
        readMessages(200);  // one may have come over the list
        const auto popups = (*this)->popups().popups();
        if (popups.size() <= pages) return note("the list of " + std::string(combo) + " is not open");
        auto items = visibleTexts(*popups.back());
        // The texts of the list include its title and buttons. What remains are the entries that
        // can be picked.
        std::erase_if(items, [](auto& each) {
            return each == "BtnCancel"_text || each == "LbOther"_text || each == "LbAmount"_text ||
                   each == "LbTrailing"_text || each == "LbTrailingRate"_text || each == "LbOrderType"_text ||
                   each == "LbTimeInForce"_text;
        });
        if (items.empty()) return;
        const std::string item = anyOf(items);
        note("picks " + item);
        if (oneIn(3)) happen();
        if (!popups.back()->stage()) return;  // the list has closed
        tapItem(item);
        if (!isOpen()) return;
        // The amount comes from the item that he tapped, so a wrong number in the field is
        // noticed. The trailing is read back, since picking a type also decides which step
        // applies.
        if (combo == "amountCombo") record(combo, amountOf(item));
        if (combo == "trailingStopCombo") record("trailing", trailing());
        if (combo == "orderTypeCombo") mEdited.erase("atMarketEdit");  // each type has its own range
    }
    // A tick does not go into mEdited. Where a box matters, isTicked() reads it from the page.
    void tick(std::string_view box) {
        note("ticks " + std::string(box));
        check(box);
    }
    void changeSide() {
        const std::string toggle = mPage == Page::oco ? oneIn(2) ? "sideToggle1" : "sideToggle2" : "sideToggle";
        note("changes the side of " + toggle);
        const auto& sides = control<ui::ToggleRadioGroup>(toggle);
        // Taps the middle of the half that is not selected: at three quarters of the width if the
        // left one is, else at one quarter. The rates that he has entered must survive the change.
        tap(sides.localToGlobal({sides.width() * (sides.isLeftSelected() ? 0.75 : 0.25), sides.height() / 2}));
    }

    // ---- what happens to him

    void happen() {
        // Must come before the event. mBefore is renewed after a change from outside, and a
        // command sent too early would then vanish into it.
        EXPECT_EQ(describe(bookRows()), describe(mBefore)) << "sent without Submit";
        const int what = upTo(9);
        if (what < 6) {
            // A new order has no row that another device could change, so there only the market
            // moves. Either event can alter the book, for instance by filling an order.
            what < 3 || isNewOrder() ? moveMarket() : actElsewhere();
            mBefore = bookRows();
        } else if (what == 6) {
            dropTheLine();
            if (oneIn(2)) advance(10'000);
        } else if (what == 7) {
            note("turns");
            turn();
            mIsTurned = !mIsTurned;
        } else if (what == 8) {
            note("another application");
            (*this)->activate(false);
            advance(5000);
            (*this)->activate(true);
        } else {
            note("waits");
        }
        readMessages(600 + upTo(4000));
        waitForTheLine();
    }
    // Gives up after 30 steps of a second, so a client that does not come back cannot hang the
    // walk.
    void waitForTheLine() {
        for (int i = 0; i < 30 && sees("MLbLogout"_text); ++i) advance(1000);
    }
    void readMessages(int milliseconds) {
        const auto told = messagesDuring(milliseconds);
        if (!told.empty()) note("reads \"" + told + "\"");
    }

    // ---- Submit

    void submitPage() {
        readMessages(9000);
        if (!isOpen()) return;
        expectFields();
        mBefore = bookRows();
        const auto wanted = wantedRows();
        const bool mayBeRefused = !isValid(wanted), isUncertain = disturbCommand();
        note("Submit");
        // A second tap must not send the command again: it would leave an extra row, which the
        // comparison of the sets shows.
        tapMaybeTwice(control("FXOKButton"));
        std::string told;
        for (int i = 0; i < 10; ++i) {
            told += messagesDuring(1000);
            const auto answer = sees("BtnAccept"_text) ? "BtnAccept"_text : "BtnReject"_text;
            if (sees(answer)) tapText(answer);  // one family can't accept
        }
        note("reads \"" + told + "\"");
        const auto after = describe(bookRows());
        const bool isRefused = mayBeRefused && !told.empty() && told != "confirmed";
        // An unchanged book is accepted if the command was disturbed or if he was told of a
        // refusal that the values explain. A silent failure is not accepted. Once the book has
        // changed, it must match the wanted rows in full, even after a lost answer.
        if (after == describe(mBefore) && (isUncertain || isRefused)) return;
        EXPECT_EQ(after, describe(wanted));
    }
    // Whether the command may remain without effect.
    bool disturbCommand() {
        using Fault = broker::Faults::Kind;
        // A draw of 11 reaches the last branch, so closing a set is never disturbed.
        const int what = mPage == Page::closeSet ? 11 : upTo(11);  // several commands may have several outcomes
        const bool isAtMarket = mPage == Page::marketOrder || mPage == Page::close;
        if (what == 0 && isAtMarket && !isInPips()) {
            askTheDealer();
        } else if (what == 1) {
            note("its answer is lost");
            broker.faults().next(Fault::lostAnswer);
        } else if (what == 2) {
            note("it is lost");
            broker.faults().next(Fault::lostRequest);
        } else {
            return false;
        }
        return true;
    }

    Rows bookRows() { return {broker.book().trades(), broker.book().orders()}; }

    // What the book should hold after Submit.
    Rows wantedRows() {
        auto rows = mBefore;
        switch (mPage) {
            case Page::marketOrder:
            case Page::entryOrder:
                addOrder(rows, "sideToggle", "rateEdit");
                break;
            case Page::oco:
                addOrder(rows, "sideToggle1", "rateEdit1");
                addOrder(rows, "sideToggle2", "rateEdit2");
                break;
            case Page::change:
                changeOrder(rows);
                break;
            case Page::stop:
            case Page::netStop:
                changeStop(rows);
                break;
            case Page::close:
                closePosition(rows);
                break;
            case Page::closeSet:
                closeSet(rows);
                break;
        }
        return rows;
    }
    void addOrder(Rows& rows, std::string_view toggle, std::string_view rateField) {
        // A made-up id that ties the stop and limit to their order. describe() replaces ids with
        // descriptions, so it need not match the broker's. It grows with the rows: in an empty
        // book the first order of an OCO pair is "new 0", and if that has a stop, the second is
        // "new 2".
        const auto id = "new " + std::to_string(rows.orders.size());
        const bool buy = buys(toggle);
        const int amount = static_cast<int>(shown("amountCombo"));
        const double market = broker.market().dealingRate(eurUsd, buy);
        // For a market order the rate serves as the base for a limit in pips. describe() leaves
        // the opening rate of a trade out, so the trade may open at another one.
        const double rate = mPage == Page::marketOrder ? market : shown(rateField);
        if (mPage == Page::marketOrder)
            rows.trades.push_back({id, accountId(), eurUsd, buy, amount, rate});
        else
            rows.orders.push_back({.id = id, .tradeId = id, .buy = buy, .amount = amount, .rate = rate});
        for (const auto kind : {Kind::stop, Kind::limit}) {
            const bool isStop = kind == Kind::stop;
            if (!isTicked(isStop ? "stopCheck" : "limitCheck")) continue;
            Order closing{.tradeId = id, .buy = !buy, .closing = true, .kind = kind};
            closing.trailingStep = isStop ? trailing() : 0;
            setRate(closing, isStop ? "stopRateEdit" : "limitRateEdit", rate);
            rows.orders.push_back(closing);
        }
    }
    // Turns the shown number into what the book keeps: a rate as it is, pips on an entry order as
    // a peg, and pips on a trade as a rate, since a trade has a market to count from.
    void setRate(Order& closing, std::string_view field, double openRate) {
        closing.peg.reset();
        closing.rate = shown(field);
        if (!isInPips()) return;
        const bool isStop = closing.kind == Kind::stop;
        const bool isOfTrade = mPage == Page::marketOrder || broker.book().trade(closing.tradeId);
        if (!isOfTrade) {
            closing.peg = broker::Peg{closing.rate};
            return;
        }
        const double market = broker.market().dealingRate(eurUsd, closing.buy);
        // A stop counts from the market. The limit of an open trade counts from the opening rate
        // or the market, whichever is further in its favour. Bought at 1.1 with the market at
        // 1.102, a limit of 50 pips is at 1.102 + 0.0050 = 1.107.
        const double base = isStop                       ? market
                            : mPage == Page::marketOrder ? openRate
                            : closing.buy                ? std::min(openRate, market)
                                                         : std::max(openRate, market);
        // Pips count in the direction of profit. -63.4 from 1.1 gives 1.09366 when a sell closes a
        // buy, and 1.10634 when a buy closes a sell.
        closing.rate = base + (closing.buy ? -1e-4 : 1e-4) * closing.rate;
    }
    // Takes over only the fields in the record. The others must keep what the server has, even if
    // it has changed since the page was opened.
    void changeOrder(Rows& rows) {
        for (auto& order : rows.orders) {
            if (order.closing || order.tradeId != mRow) continue;
            if (mEdited.contains("rateEdit")) order.rate = shown("rateEdit");
            if (mEdited.contains("amountCombo")) order.amount = static_cast<int>(shown("amountCombo"));
            if (mEdited.contains("trailing")) order.trailingStep = trailing();
        }
    }
    void changeStop(Rows& rows) {
        const bool isNet = mPage == Page::netStop;
        const auto found = std::ranges::find_if(rows.orders, [&](auto& each) {
            return each.closing && each.kind == mKind && each.net == isNet && (isNet || each.tradeId == mRow);
        });
        const auto* trade = broker.book().trade(mRow);
        if (found == rows.orders.end()) {
            // There is no such stop or limit, perhaps because it has gone since the page was
            // opened. If the page offers to set it again, it does so only with the tick.
            if (find<ui::FXCheckBox>("setAgainCheck") && !isTicked("setAgainCheck")) return;
            Order closing{
                .tradeId = isNet ? "" : mRow, .buy = !rowBuys(), .closing = true, .net = isNet, .kind = mKind};
            if (mKind == Kind::stop) closing.trailingStep = trailing();
            // 0 is passed if there is no open trade. For the stop of an entry order setRate()
            // returns before it would use that number.
            setRate(closing, "rateEdit", trade ? trade->open : 0);
            rows.orders.push_back(closing);
            return;
        }
        // On an entry order, a switch between pips and rate alone changes what the book keeps, a
        // peg or a rate, even if he has typed no number.
        if (mEdited.contains("rateEdit") || (!trade && !isNet && isInPips() != found->peg.has_value()))
            setRate(*found, "rateEdit", trade ? trade->open : 0);
        if (mEdited.contains("trailing")) found->trailingStep = trailing();
    }
    void closeSet(Rows& rows) {
        std::erase_if(rows.trades, [&](auto& each) { return mClosed == 'A' || mClosed == (each.buy ? 'B' : 'S'); });
        // Runs after the trades are erased. A net order goes with the last trade, and the stop or
        // limit of a trade goes with that trade. Entry orders and their stops stay, because the
        // book has no trade with their id.
        std::erase_if(rows.orders, [&](auto& order) {
            const bool isLeft =
                std::ranges::any_of(rows.trades, [&](auto& each) { return each.id == order.tradeId; });
            return order.net ? rows.trades.empty() : !isLeft && broker.book().trade(order.tradeId);
        });
    }
    // With the fifo login the amount runs through the trades in the order of the book: 5000 out of
    // 3000 and 4000 leaves 0 and 2000. Otherwise it comes from the one trade of the page.
    void closePosition(Rows& rows) {
        int left = static_cast<int>(shown("amountCombo"));
        for (auto& trade : rows.trades) {
            if (!isFifo() && trade.id != mRow) continue;
            const int closed = std::min(left, trade.amount);
            trade.amount -= closed;
            left -= closed;
        }
        // Must come before the trades are erased, since it finds the closed ones by their amount
        // of 0. A trade closed in part keeps its stop and limit.
        std::erase_if(rows.orders, [&](auto& order) {
            return order.closing && std::ranges::any_of(rows.trades, [&](auto& trade) {
                       return trade.amount == 0 && trade.id == order.tradeId;
                   });
        });
        std::erase_if(rows.trades, [](auto& each) { return each.amount == 0; });
        if (rows.trades.empty()) std::erase_if(rows.orders, [](auto& each) { return each.net; });
    }

    // Whether the broker takes its rates and amounts.
    bool isValid(const Rows& rows) {
        if (mPage == Page::close && shown("amountCombo") > mostToClose()) return false;
        if (mPage == Page::netStop && rows.trades.empty()) return false;  // closed elsewhere
        for (const auto& order : rows.orders) {
            // Distances count from the market, except for the stop or limit of an entry order,
            // which counts from the rate of that order.
            double base = broker.market().dealingRate(eurUsd, order.buy);
            if (order.closing && !order.net) {
                for (const auto& each : rows.orders)
                    if (!each.closing && each.tradeId == order.tradeId) base = each.rate;
            }
            double distance = order.peg ? std::abs(order.peg->pips) * 1e-4 : std::abs(order.rate - base);
            // The smaller of the two distances is taken, so that a limit near either base may be
            // refused.
            for (const auto& each : rows.trades)  // from which the pips of its limit may count
                if (isInPips() && each.id == order.tradeId)
                    distance = std::min(distance, std::abs(order.rate - each.open));
            // Below 8 pips a refusal is possible. A peg of 63.4 pips is 0.00634 and passes.
            if (distance < 0.0008) return false;
            // A closing stop that buys and a limit that sells belong above the base, the other two
            // below. A selling stop at 1.09 under a base of 1.1 is fine, at 1.11 it is not. Pegs
            // have no rate to compare.
            if (order.closing && !order.peg && (order.rate > base) != (order.buy == (order.kind == Kind::stop)))
                return false;
        }
        return true;
    }

    // Describes rows by content, without ids, so that rows with made-up ids equal those of the
    // broker. A multiset keeps duplicates, so an order sent twice is noticed. A stop names the
    // position that it belongs to, as in "stop 1.09366 trailing 20 of Buy 5000".
    static std::multiset<std::string> describe(const Rows& rows) {
        std::multiset<std::string> all;
        std::map<std::string, std::string> names;
        for (const auto& each : rows.trades)
            all.insert(names[each.id] = (each.buy ? "Buy " : "Sell ") + std::to_string(each.amount));
        // Fixed digits make rates equal that differ only by rounding. The sign of a peg is
        // dropped, as protectRow() gives it by direction and the page by stop or limit.
        const auto terms = [](const Order& order) {
            return (order.peg ? base::toFixed(std::abs(order.peg->pips), 1) + " pips"
                              : base::toFixed(order.rate, 5)) +
                   (order.trailingStep ? " trailing " + std::to_string(order.trailingStep) : "");
        };
        for (const auto& each : rows.orders) {
            if (each.closing || each.kind == Kind::market) continue;
            all.insert(names[each.tradeId] = (each.buy ? "entry Buy " : "entry Sell ") +
                                             std::to_string(each.amount) + " at " + terms(each));
        }
        // Comes last, because the names of the trades and entry orders must be known by now.
        for (const auto& each : rows.orders) {
            if (!each.closing) continue;
            all.insert((each.kind == Kind::stop ? "stop " : "limit ") + terms(each) + " of " +
                       (each.net ? "all" : names[each.tradeId]));
        }
        return all;
    }

    bool mEntersMoney = false, mIsTurned = false;
    Page mPage = Page::marketOrder;
    Kind mKind = Kind::stop;  // of a stop or limit page
    char mClosed = 'A';       // by "Close positions": all, the buys or the sells
    std::string mRow;         // the trade that the page is about, or the one that its order will open
    // Renewed after each change from outside and just before Submit. Whatever else differs from it
    // was sent by the page.
    Rows mBefore;
    // Keyed by the id of the field, except for "trailing", which stands for two controls.
    std::map<std::string, Entry, std::less<>> mEdited;
};

class RandomTraderTest : public testing::TestWithParam<int> {};

TEST_P(RandomTraderTest, SendsWhatHeEnteredAndChangesNothingElse) { RandomWalk::walk<RandomTrader>(GetParam()); }

// The end of the range is left out: twelve walks, with the seeds 1 to 12.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomTraderTest, testing::Range(1, 13));

}  // namespace
}  // namespace mobile
