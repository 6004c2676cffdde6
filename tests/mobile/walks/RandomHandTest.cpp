// A hand that taps anywhere, also twice and too early, swipes and presses keys, while the dealer, the network,
// another device and the broker's sessions act. Whatever happens:
// - a tap does what the trader saw when he decided to tap, or nothing;
// - after each burst of taps the client reacts to an ordinary one;
// - the book has only the orders and payments that a page showed when it was submitted, and nothing twice;
// - every message is true by the book;
// - after the last fault the client follows the book again or shows the login page.
#include <cmath>
#include <map>
#include <set>
#include <utility>

#include "base/NumberText.h"
#include "broker/quil/Server.h"
#include "broker/vorn/Server.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "mobile/MessageAudit.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "mobile/chart/trading/OrderLineElement.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/screens/TabletDialogView.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "mobile/trading/TradingPages.h"
#include "mobile/trading/forms/PhoneDialogView.h"
#include "mobile/trading/quick/QuickSellBuyControl.h"
#include "mobile/walks/RandomWalk.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/session/ITradingSession.h"
#include "stage/controls/ItemRenderer.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

using broker::BookChange;
using broker::BookTable;

// A random walk through the trading client that keeps its own account of what the trader has
// agreed to. Each step picks an action by chance, and before a finger touches a submit button the
// page around it is read into a list of wishes. The broker's book reports its changes to
// compare(), which crosses off one wish for each new order or payment and fails if there is none.
// Looks taken before a tap are compared with what the click then hits. At the end the faults stop,
// and the tables and equity shown must match the book.
class RandomHand final : public RandomWalk {
public:
    explicit RandomHand(int seed) : RandomWalk(seed, loopbackBroker) {
        broker.market().setMoving(oneIn(5));  // that takes most of the time
        // The first figures must be there before the first account event. Without them an account
        // with a balance of 5000000 and a day's begin of 5000000 would seem to have risen from
        // zero by the same amount in both, which is how comparePayments() knows a deposit.
        for (const auto& each : broker.book().accounts()) mMoney[each.id] = {each.balance, each.dayBegin};
        mBook = phone.broker.book().subscribe(broker::bookChanged,
                                              [this](broker::BookEvent& event) { compare(event); });
    }

    void run() override {
        begin(login);
        // Counted after the login, so that the loop ends at the first failure that a step adds,
        // and later steps don't bury its cause.
        const int faults = faultsSoFar();
        trade(false);
        for (int i = 0; i < length(25, 150) && faultsSoFar() == faults; ++i) {
            step();
            // The screen may be empty for a moment, so it gets two seconds before the walk gives
            // up.
            if (everything().empty()) phone.advance(2000);
            ASSERT_FALSE(everything().empty()) << "nothing on the screen";
        }
        // The order matters: first the faults end and the session is restored, then the way back
        // to the main screen is sought, and only then is the book compared.
        recover();
        findBack();
        ASSERT_TRUE(phone.find<stage::Component>("logoutButton")) << testing::PrintToString(everything());
        expectTheBrokersBook();
    }

private:
    // The middle of a random pixel: with a width of 320, x runs from 0.5 to 319.5 and so never
    // lies on the edge.
    stage::Point anywhere() {
        return {upTo(static_cast<int>(phone->width()) - 1) + 0.5,
                upTo(static_cast<int>(phone->height()) - 1) + 0.5};
    }

    void step() {
        if (onTablet() && upTo(11) == 0) turnAndCheckPopups();
        // One throw of 0 to 99 for the whole chain, whose limits add up: 35 to 51 is an ordinary
        // tap, so 17 in 100. A 7 without a chart, or with a popup open, fails the first condition
        // and becomes a hasty tap, as it is also below 35.
        const int what = upTo(99);
        if (what < 15 && driver::DirectChart::find(*phone) && phone->popups().popups().empty())
            dragOnChart();
        else if (what < 35)
            tapHastily(somethingVisible());
        else if (what < 52)
            tap(somethingVisible());
        else if (what < 62)
            visitOtherPage();
        else if (what < 72)
            trade(upTo(1) == 0);
        else if (what < 80)
            oneIn(2) ? tapHastily(anywhere()) : tap(anywhere());
        else if (what < 84)
            drag(anywhere(), anywhere());
        else if (what < 86)
            drag(somethingVisible(), somethingVisible());
        else if (what < 89)
            pressKey();
        else if (what < 93)
            disturb();
        else
            phone.advance(upTo(3000));
        phone.advance(16 + upTo(200));
        audit();
        // A disturbance may have ended the session. Without a new login the remaining steps would
        // only play with the login page.
        if (showsLogin()) logInAgain();
    }

    bool isFifo() const { return login == "fifo"; }
    static const ViewConfig& shownAccount() { return TradingApplication::instance().viewConfig(); }

    // The logout button alone is not enough, as it can also be found while a popup or the account
    // menu is open.
    bool showsMainScreenOnly() const {
        return phone.find<stage::Component>("logoutButton") && phone->popups().popups().empty() &&
               !phone.find<stage::Component>("accountMenu");
    }

    // Leads to the pages that lie several taps deep, and often submits them.
    void visitOtherPage() {
        // Each way is a row of taps that starts from the main screen. An entry is either a text on
        // the screen or the id of a component.
        const std::vector<Texts> ways{
            {"TabRates"_text, "EUR/USD", "BtnCreateOCO"_text, "BtnSubmit"_text},
            {"TabPositions"_text, "EUR/USD", "BtnCloseTrade"_text, "BtnSubmit"_text},
            {"TabPositions"_text, "EUR/USD", "BtnNewTradeStop"_text, "BtnSubmit"_text},
            {"TabRates"_text, "EUR/USD"},
            {"TabSummary"_text, "EUR/USD", "BtnCloseAll"_text, "BtnSubmit"_text},
            {"TabSummary"_text, "EUR/USD", "BtnCloseBuy"_text, "BtnNewNetStop"_text, "BtnSubmit"_text},
            {"TabSummary"_text, "EUR/USD", "BtnCloseSell"_text, "BtnNewNetLimit"_text, "BtnSubmit"_text},
            {"accountButton", "01000102"},
            {"accountButton", "LbDepositFunds"_text, "BtnAccept"_text, "amountEdit", "BtnContinue"_text,
             "editCardNumber", "editCVC", "BtnSubmit"_text},
            {"scrollRightButton", "scrollRightButton", "VIdActions"_text}};
        // After four attempts the way is tried all the same, since tapEach() passes over whatever
        // it can't find.
        for (int i = 0; i < 4 && !showsMainScreenOnly(); ++i) {
            leavePage();
            phone.advance(600);
        }
        tapEach(anyOf(ways));
    }

    // By their texts or ids; those that are not shown are skipped.
    void tapEach(const Texts& names) {
        for (const auto& name : names) {
            // In one of three cases something happens between reading the page and submitting it,
            // when the page and the broker are most likely to disagree.
            if (name == "BtnSubmit"_text && upTo(2) == 0) disturb();
            audit();
            // Payment fields are typed into and not just tapped. The result is true even if the
            // field was not ready, so that it isn't tapped here as well.
            if (typesForPayment(name)) continue;
            // A text wins over an id of the same name. Either is looked up only now, because the
            // tap before may have changed the page.
            const stage::DisplayObject* target = phone.findText(name);
            if (!target) target = phone.find<stage::Component>(name);
            if (!target) continue;
            oneIn(4) ? tapHastily(centerOf(*target)) : tap(centerOf(*target));
            phone.advance(600);
        }
    }
    // Tells whether the name is one of the payment fields, not whether something was typed.
    bool typesForPayment(std::string_view field) {
        constexpr std::pair<std::string_view, std::string_view> numbers[] = {
            {"amountEdit", "250"}, {"editCardNumber", "4111111111111111"}, {"editCVC", "0737"}};
        const auto number =
            std::ranges::find(numbers, field, &std::pair<std::string_view, std::string_view>::first);
        if (number == std::end(numbers)) return false;
        auto* control = phone.find<stage::Component>(field);
        if (!control || !isOnTop(*control)) return true;
        phone.tap(*control);
        // Without a focused text input the digits and the enter key would go to some other
        // control.
        if (!dynamic_cast<stage::TextInput*>(phone->focus().focused())) return true;
        type(number->second);
        key(stage::Key::enter);
        phone.advance(300);
        return true;
    }

    // Opens or closes a position on purpose; random taps alone seldom get that far.
    void trade(bool withFault) {
        for (int i = 0; !showsMainScreenOnly(); ++i) {
            // Three attempts to leave, then it gives up. The login page can't be left this way, so
            // it ends the attempt at once.
            if (i == 3 || showsLogin()) return;
            leavePage();
            phone.advance(700);
        }
        // The row is null while there is no open position, hence the check of the pointer before
        // closing.
        const auto position = TradingApplication::instance().session()->dataModel().openPositions()->getRow(0);
        const bool closes = position && !isFifo() && upTo(2) == 0;
        if (closes && onTablet())
            tapEach({"TabPositions"_text, "closeCmd"});
        else if (closes)
            TradingPages::openCloseTrade(position);
        else if (onTablet() && phone->width() < phone->height() && upTo(2) > 0)
            tapEach({"TabRates"_text}), tap(centerOfAny<SellBuyButton>(*phone));
        else
            TradingPages::openMarketOrder("EUR/USD", upTo(1) ? model::MarketSide::BUY : model::MarketSide::SELL);
        phone.advance(1000);
        enum { none, any, reconnectBeforeSubmit, reconnectAfterLostAnswer };
        // With a fault this gives 1 to 3, so one of the three kinds is certain; none is left for
        // calls without a fault. The order of the enumerators must fit this sum.
        const int fault = withFault ? 1 + upTo(2) : none;
        if (fault == any) disturb();
        // The page stays open while its session ends, and is submitted afterwards if it still has
        // its button.
        if (fault == reconnectBeforeSubmit) reconnect();
        // Set before the tap, so that it is waiting when the order goes out. The reconnect follows
        // after the tap. If the client then sent the order again, the book would have a second one
        // and expectWish() would fail for want of a second wish.
        if (fault == reconnectAfterLostAnswer) phone.broker.faults().next(broker::Faults::Kind::lostAnswer);
        audit();
        // Looked up after the fault, which may have closed the page; then there is nothing to
        // submit.
        if (const auto* submit = submitButton()) tap(centerOf(*submit));
        phone.advance(upTo(2000));
        if (fault == reconnectAfterLostAnswer) reconnect();
    }
    void turnAndCheckPopups() {
        audit();
        note("turn");
        turn();
        // A popup that was placed for the old width may stick out after the turn. On a screen 768
        // wide, one at x = 300 with a width of 500 ends at 800 and fails.
        for (const auto& popup : phone->popups().popups()) {
            const auto corner = popup->localToGlobal({});
            EXPECT_TRUE(corner.x >= 0 && corner.y >= 0 && corner.x + popup->width() <= phone->width() &&
                        corner.y + popup->height() <= phone->height())
                << popup->description() << " is not whole on the screen";
        }
    }

    void reconnect() {
        audit();
        note("reconnect");
        // Both broker families are cut off, so that it works whichever one this login uses. The
        // four seconds leave the client time to notice.
        phone.broker.quil().endSessions("ORA-20176: Please log in again");
        phone.broker.vorn().dropLines();
        phone.advance(4000);
    }

    // The broker's session may have ended unnoticed by the trader, but not by the client.
    void recover() {
        phone->activate(true);  // he may have quit the client, which goes on here as if in the background
        // With prices at rest the equity stops changing, so that the client's figure can settle on
        // the book's.
        phone.broker.market().setMoving(false);
        phone.broker.faults().clear();
        phone.broker.prices().setLag({});
        phone.advance(45'000);
        if (showsLogin()) logInAgain();
        // The trade below is opened by the test and was shown on no page, so compare() must no
        // longer listen when it enters the book.
        mBook.end();
        // Something new after the last fault: a client that shows only old data, or has stopped
        // listening, will lack this trade in expectTheBrokersBook().
        ASSERT_TRUE(phone.broker.book().openTrade(shownAccount().selectedAccountId(), 1, true, 1000).ok());
    }

    // To the main screen, as somebody who has the phone back: he closes what is open.
    void findBack() {
        phone.advance(15'000);
        // A page that slides away lets it be seen for a moment.
        for (int i = 0, seen = 0; i < 40 && seen < 2; ++i) {
            // Counts sightings in a row, 1.5 seconds apart. One look without the button, or with
            // the account menu open, starts again from zero, and two in a row end the search.
            seen = phone.find<stage::Component>("logoutButton") && !phone.find<stage::Component>("accountMenu")
                       ? seen + 1
                       : 0;
            if (seen > 0) {
                phone.advance(1500);
                continue;
            }
            leavePage();
            phone.advance(1500);
        }
    }
    void expectTheBrokersBook() {
        if (auto* pane = shownPane()) pane->setChartMaximized(false);  // it hides the account bar
        phone.advance(5000);
        auto& model = TradingApplication::instance().session()->dataModel();
        const auto& book = phone.broker.book();
        Texts shown, inBook;
        // Turns each row into its id and its rate with five decimals, the same form as for the
        // book below, so that the two lists can be compared as plain text.
        const auto addRows = [&](const model::Table& table, const char* id, const char* rate) {
            for (std::size_t i = 0; i < table.rowCount(); ++i) {
                const auto row = table.getRow(static_cast<std::ptrdiff_t>(i));
                shown.push_back(row->getString(id) + " " + base::toFixed(row->getNumber(rate), 5));
            }
        };
        addRows(*model.openPositions(), "tradeId", "open");
        for (const auto& trade : book.trades()) inBook.push_back(trade.id + " " + base::toFixed(trade.open, 5));
        addRows(*model.orders(), "orderId", "rate");
        for (const auto& order : book.orders()) inBook.push_back(order.id + " " + base::toFixed(order.rate, 5));
        // The client's tables and the book may list the same entries in different orders, which is
        // no error here.
        std::ranges::sort(shown);
        std::ranges::sort(inBook);
        EXPECT_EQ(shown, inBook);
        // Each side adds up the positions in its own way; every one may round to another cent.
        const auto difference = [&] {
            // The shown figure becomes whole cents, like the book's equity: 50012.34 gives
            // 5001234. Rounding is needed because the product of a decimal fraction may lie just
            // beside the whole number.
            return std::abs(std::llround(base::Convertor::parseNumber(figure("LbEquity"_text)) * 100) -
                            book.equity(shownAccount().selectedAccountId()));
        };
        // One cent is allowed for each trade, so three trades may differ by three cents. The
        // figure has up to 30 seconds to get there.
        for (int i = 0; i < 30 && difference() > std::ssize(book.trades()); ++i) phone.advance(1000);
        EXPECT_LE(difference(), std::ssize(book.trades()));
    }

    // The walk is itself the phone; this name only makes the calls read better. It must stay
    // declared before mAudit, which is initialized from it.
    ClientOnPhone& phone = *this;

    // An order that a page says it sends; the amount in units.
    struct Wish {
        // Serves only to tell pages apart and is never followed, so it may outlive the page.
        const void* page;
        // The two orders of an OCO page come from one tap and share its number.
        int submission;            // counts the taps on Submit
        std::string title, about;  // a symbol, or the ticket that is closed
        // False for every wish to close a single position, both here and in compare(), since the
        // ticket already says which one is meant.
        bool buy;
        // Zero for payments and net closes, whose amounts are not compared.
        double amount;
        std::string text() const { return title + " " + about + (buy ? " buy " : " sell ") + base::toText(amount); }
        // Page and submission are left out, because a wish that compare() builds from the book
        // knows neither.
        bool operator==(const Wish& other) const {
            return title == other.title && about == other.about && buy == other.buy && amount == other.amount;
        }
    };

    // Called before taps, keys and page changes, as these may remove a message before it has been
    // checked.
    void audit() { EXPECT_EQ(mAudit.check(), ""); }
    // Ordinary pages and the quick order control have different buttons for this. Null means that
    // nothing can be submitted now.
    const stage::Button* submitButton() const {
        const auto* button = phone.find<stage::Button>("FXOKButton");
        return button ? button : phone.find<stage::Button>("quickSubmit");
    }
    RowDetailsView* shownPane() const {
        const auto* pane = phone.find<stage::ViewNavigator>("detailsNavigator");
        return pane ? dynamic_cast<RowDetailsView*>(pane->activeView()) : nullptr;
    }
    bool showsLogin() const { return phone.find<stage::Component>("loginEdit") != nullptr; }
    // Dismisses the topmost popup, or goes back one page.
    void leavePage() {
        audit();
        note("leave");
        if (phone->popups().popups().empty()) {
            if (phone.find<stage::Component>("accountMenu")) return phone.tap({phone->width() - 10, 600});
            // The only ways out of a receipt, and of a page that ignores the back key.
            for (const auto& way : {"BtnOk"_text, "BtnCancel"_text}) {
                // Each way gets only an even chance, so that the back key is also tried on pages
                // that have these buttons.
                const auto* button = oneIn(2) ? phone.findText(way) : nullptr;
                if (button) return tap(centerOf(*button));
            }
            return phone.back();
        }
        std::vector<stage::Button*> buttons;
        // Only the topmost popup is searched, as the buttons of those beneath it can't be reached.
        collect(*phone->popups().popups().back(), buttons);
        // The first of these that the popup has is tapped, so the order decides: with both a
        // cancel and an OK button, it cancels. A popup with none of them gets the back key.
        for (const auto& way : {"TabPositions"_text, "TabOrders"_text, "TabClosedPositions"_text, "BtnRetry"_text,
                                "BtnCancel"_text, "BtnOk"_text, "BtnReject"_text, "BtnNo"_text}) {
            const auto button = std::ranges::find(buttons, way, &stage::Button::label);
            if (button != buttons.end()) return tap(centerOf(**button));
        }
        phone.back();
    }
    static stage::Point centerOf(const stage::DisplayObject& object) {
        return object.localToGlobal(object.paintedBounds().center());
    }
    // What lies on top is pressed most.
    stage::Point somethingVisible() {
        const auto popups = phone->popups().popups();
        // In one of ten cases the whole screen is searched although a popup is open, so that
        // covered controls are tapped at too.
        auto& root = popups.empty() || upTo(9) == 0 ? static_cast<stage::DisplayObject&>(*phone) : *popups.back();
        const auto* submit = submitButton();
        if (submit && upTo(9) == 0) return centerOf(*submit);
        // Of ten throws, six go to buttons, two to the sell and buy buttons and two to labels.
        const int kind = upTo(9);
        return kind < 6   ? centerOfAny<stage::Button>(root)
               : kind < 8 ? centerOfAny<SellBuyButton>(root)
                          : centerOfAny<ui::StyleableTextLabel>(root);
    }
    template <class T>
    stage::Point centerOfAny(stage::DisplayObject& root) {
        std::vector<T*> all;
        collect(root, all);
        // Rows that are scrolled off the screen are still in the tree, but no finger can reach
        // them.
        std::erase_if(all, [this](auto* each) {
            const auto center = centerOf(*each);
            return center.x < 0 || center.y < 0 || center.x >= phone->width() || center.y >= phone->height();
        });
        // upTo() includes its limit, hence the size less one. With nothing to choose from, any
        // point will do.
        return all.empty() ? anywhere()
                           : centerOf(*all[static_cast<std::size_t>(upTo(static_cast<int>(all.size()) - 1))]);
    }
    // False if something else, such as a popup, covers the center of the object.
    bool isOnTop(const stage::DisplayObject& object) const {
        const auto* hit = stage::HitTest::find(*phone, centerOf(object));
        return hit && hit->isIn(object);
    }

    // ---- taps

    // The button that lies at a point, as the trader knows it.
    struct Sight {
        // Holding the button keeps its address from being given to another one, so equal pointers
        // do mean the same button, even if the page has gone meanwhile.
        std::shared_ptr<const stage::Button> button;
        std::string label;
        bool operator==(const Sight&) const = default;
    };
    // Climbs from the object under the point to the button around it. If there is none, it looks
    // for a disabled button at that place, so that a button which is enabled a moment later counts
    // as seen. An empty result means no button.
    Sight lookAt(stage::Point point) const {
        auto* hit = stage::HitTest::find(*phone, point);
        for (const auto* each = hit; each; each = each->parent()) {
            if (const auto* button = dynamic_cast<const stage::Button*>(each)) return sightOf(*button);
        }
        // A button also counts as disabled if a container between it and the object that was hit
        // is disabled.
        const auto isDisabled = [hit](stage::DisplayObject* object) {
            for (; object && object != hit; object = object->parent())
                if (object->asComponent() && !object->asComponent()->enabled()) return true;
            return false;
        };
        std::vector<stage::Button*> all;
        if (hit) collect(*hit, all);
        for (auto* button : all) {  // the finger goes through disabled ones
            const auto place = button->globalToLocal(point);
            if (isDisabled(button) && base::Rect{0, 0, button->width(), button->height()}.contains(place))
                return sightOf(*button);
        }
        return {};
    }
    // The rate in "Stop 1.0943" follows the account; the button is the same.
    static Sight sightOf(const stage::Button& button) {
        return {std::static_pointer_cast<const stage::Button>(button.shared_from_this()),
                button.label().substr(0, button.label().find_first_of("-0123456789", button.label().find(' ')))};
    }
    // A look, then a tap. From now on the finger knows what it hits.
    void tap(stage::Point point) {
        // Waits up to 3.2 seconds until the client accepts taps at this point, and taps in any
        // case after that.
        for (int i = 0; i < 200 && !phone->taps().takesTapAt(point); ++i) phone.advance(16);
        audit();
        // No time passes between this look and the touch, so the trader sees exactly what he
        // presses.
        const auto seen = lookAt(point);
        noteTap("", point);
        touchAs(seen, point);
    }
    // He decides by what he sees, and taps a moment later, maybe several times.
    void tapHastily(stage::Point point) {
        phone.advance(700);
        // Beside a popup he sees the page beneath it, but can't tap there.
        if (!stage::HitTest::find(*phone, point)) return tap(point);
        // One look serves for the whole burst. If a tap replaces the page, the next ones still
        // carry the old sight, and touchAs() can tell that they were not meant for the new page.
        auto seen = lookAt(point);
        const int taps = 1 + upTo(4), pause = 50 + upTo(320);
        noteTap(std::to_string(taps) + " taps every " + std::to_string(pause) + " ms on ", point);
        auto decided = phone.loop.now();
        if (oneIn(3)) disturb();
        // Only a disturbance that took time moves the clock, such as the client being in the
        // background for five seconds. He then looks again, and his second starts anew.
        if (phone.loop.now() != decided) {  // he comes back from another application
            seen = lookAt(point);
            decided = phone.loop.now();
        }
        phone.advance(upTo(350));
        for (int i = 0; i < taps; ++i) {
            if (i > 0) phone.advance(pause);
            // With a first delay of 350 ms and a pause of 370, taps fall at 350 and 720 ms; the
            // third would come at 1090 and is dropped, since he would have seen the new page by
            // then. This leaves out any time that the touches take.
            if (phone.loop.now() - decided >= std::chrono::seconds(1)) break;  // from now on he means what he sees
            audit();
            touchAs(seen, point);
        }
        phone.advance(1000);
        if (!showsLogin()) expectReaction();
    }
    void noteTap(const std::string& how, stage::Point point) {
        const auto* hit = stage::HitTest::find(*phone, point);
        const auto seen = lookAt(point);
        note(how + (seen.button ? seen.button->id() + " " + seen.label : hit ? hit->description() : "nothing"));
    }
    void touchAs(const Sight& seen, stage::Point point) {
        const auto present = lookAt(point);
        // The wish must be noted before the touch, as the order may reach the book during it. If
        // the button is no longer the one he saw, nothing is noted, and an order that comes of the
        // tap is reported by expectWish().
        if (present.button && present == seen) readPage(*present.button);
        const auto checkLabel = [&](stage::PointerEvent& event) {
            const auto* target = dynamic_cast<const stage::DisplayObject*>(event.target());
            // Only a click that arrives in this button counts. A touch that the client ignores is
            // allowed, since doing nothing is a proper answer to a hasty tap.
            if (!present.button || !target || !target->isIn(*present.button)) return;
            const bool isNews = present.button->id() == "actionsButton";  // shows the last event
            if (!isNews && present.label != seen.label)
                ADD_FAILURE() << "pressed \"" << present.label << "\", but the trader saw \"" << seen.label << "\"";
        };
        // Listens on the way down and with a high priority, so that it hears of the click before
        // the button acts on it. The subscription lasts just for this touch.
        const auto clicks = phone->subscribe(stage::click, checkLabel, {.priority = 1000, .capture = true});
        touch(point);
    }
    void expectReaction() {
        // A label or an empty spot may rightly stay silent, so six different targets get a chance.
        // Any click that the screen reports is enough.
        for (int i = 0; i < 6; ++i) {
            const auto point = somethingVisible();
            bool reacts = false;
            // The handler writes to a local variable, so the subscription must end with each
            // round. Declared after that variable, it is destroyed before it.
            const auto clicks = phone->subscribe(stage::click, [&](stage::PointerEvent&) { reacts = true; },
                                                 {.priority = 1000, .capture = true});
            tap(point);
            if (reacts) return;
            phone.advance(1000);
        }
        ADD_FAILURE() << "nothing reacts any more";
    }
    // What a button submits, if it does.
    void readPage(const stage::Button& button) {
        // A disabled button sends nothing. A wish noted for it would later excuse an order that no
        // page had sent.
        if (!button.enabled()) return;
        // The payment page is known by its field, whose address also stands for the page.
        if (button.label() == "BtnSubmit"_text && phone.find<stage::Component>("editCVC"))
            mWishes.push_back({phone.find<stage::Component>("editCVC"), ++mSubmissions, "Payment", "", true, 0});
        if (button.id() != "FXOKButton" && button.id() != "quickSubmit") return;
        if (const auto* page = button.ancestor<PhoneDialogView>()) read(*page);
        if (const auto* dialog = button.ancestor<TabletDialogView>()) read(*dialog);
        if (const auto* editor = button.ancestor<QuickSellBuyControl>()) read(*editor);
    }
    void drag(stage::Point from, stage::Point to) {
        // The client may take so short a movement for a tap. It goes through tap(), so that the
        // page is read in case it submits something.
        if (std::hypot(to.x - from.x, to.y - from.y) < 2 * phone->taps().tapRadius()) return tap(from);
        note("drag");
        phone.press(from);
        const int steps = 2 + upTo(8);
        for (int i = 1; i <= steps; ++i) {
            // The last step has i equal to steps and therefore ends exactly at the target.
            phone.moveTo({from.x + (to.x - from.x) * i / steps, from.y + (to.y - from.y) * i / steps});
            phone.advance(16);
        }
        phone.release();
    }
    void pressKey() {
        using enum stage::Key;
        constexpr stage::Key keys[] = {enter, escape, tab, up, down, backspace};
        // 0 to 5 choose from the list, 6 types a digit, and 7 and 8 both go back.
        const int which = upTo(8);
        for (int i = 0; i < 200 && !phone->taps().takesKeys(); ++i) phone.advance(16);
        audit();
        note("key " + std::to_string(which));
        if (which < static_cast<int>(std::size(keys)))
            key(keys[which]);
        else if (which == 6)
            type(std::to_string(upTo(9)));
        else
            phone.back();
    }

    // With any tool, often from the line of an order, and sometimes with a fault while the finger is down.
    void dragOnChart() {
        auto& control = driver::DirectChart::controller(*phone).control();
        const auto& canvas = control.getPriceArea()->getCanvas();
        // Without a converter no rate can be turned into a height on the canvas.
        if (!control.visible() || !canvas.converter()) return;
        const auto onCanvas = [&] {
            return canvas.localToGlobal({canvas.width() * upTo(99) / 100, canvas.height() * upTo(99) / 100});
        };
        auto from = onCanvas();
        const auto to = onCanvas();
        if (upTo(2) == 0) control.setState(chart::ChartState{static_cast<int>(MobileChartState::Line) + upTo(8)});
        // Each order line is passed over with an even chance; of the others on the canvas the last
        // one sets the starting height. The horizontal place stays random, as the line runs across
        // the chart.
        for (const auto& element : control.elementsManager().getAllElements()) {
            const auto* line = dynamic_cast<OrderLineElement*>(element.get());
            if (!line || upTo(1) == 0) continue;
            const double y =
                canvas.converter()->toScreenY(static_cast<chart::HorzLineSettings&>(*line->settings()).rate);
            if (y > 0 && y < canvas.height()) from.y = canvas.localToGlobal({0, y}).y;
        }
        note("drag on the chart");
        phone.press(from);
        // Half of the drags begin with the finger held still for 400 ms, the others move at once.
        phone.advance(upTo(1) * 400);
        for (int i = 1; i <= 4; ++i) {
            phone.moveTo({from.x + (to.x - from.x) * i / 4, from.y + (to.y - from.y) * i / 4});
            phone.advance(16);
            // One chance in twenty at each of the four moves, while the finger is still down.
            if (upTo(19) == 0) disturb();
        }
        upTo(9) == 0 ? phone.cancel() : phone.release();
    }
    void disturb() {
        using Fault = broker::Faults::Kind;
        // Seventeen equal cases, 0 to 16: three for the dealer, two for the line, three for
        // another device and nine for the faults below.
        const int what = upTo(16);
        if (what < 3) return askTheDealer();
        if (what < 5) return dropTheLine();
        if (what < 8) return onAnotherDevice();
        note("disturb " + std::to_string(what));
        if (what == 8) phone.broker.faults().next(Fault::late, 1, std::chrono::seconds(2));
        if (what == 9) {
            // This takes five seconds on the phone's clock, by which tapHastily() notices that the
            // trader was away.
            phone->activate(false);
            phone.advance(5000);
            phone->activate(true);
        }
        if (what == 10 || what == 11) phone.broker.faults().next(Fault::lostAnswer);
        if (what == 12) phone.broker.faults().next(Fault::lostRequest);
        if (what == 13) phone.broker.prices().setLag(std::chrono::milliseconds(upTo(1500)));
        // The refusal is set before the next line ends the sessions, so that it is waiting when
        // the client logs in again.
        if (what == 14) phone.broker.faults().refuseLogin({20101, "Refused"});
        if (what == 14 || what == 15) phone.broker.endSessions("ORA-20176: Please log in again");
        if (what == 16) phone.broker.endSessions(upTo(1) ? "ORA-20103: Expired" : "ORA-20175: Shutdown");
    }
    void onAnotherDevice() {
        // While this is set, compare() asks no page for new orders, as they come from somebody
        // else. Account changes are still checked.
        mIsOtherHand = true;
        actElsewhere();
        mIsOtherHand = false;
    }
    void logInAgain() {
        for (int attempt = 0; attempt < 20 && showsLogin(); ++attempt) {
            phone.advance(2000);
            // Messages lie over the login form and must go first; closing one may even show that
            // the client is already back in.
            for (int i = 0; i < 20 && !phone->popups().popups().empty(); ++i) {
                leavePage();
                phone.advance(1000);
            }
            if (!showsLogin()) return;  // the login before was only slow
            note("log in");
            logIn(login);
            phone.advance(10'000);
        }
    }

    void read(const PhoneDialogView& page) {
        const auto& row = phone.control<Row>("renderer");
        readForm(&page, page.title(), textOf(row, RateDetails::Symbol), textOf(row, TradeDetails::Ticket));
    }

    // Its title names the symbol, and the pane behind it shows the position.
    void read(const TabletDialogView& dialog) {
        // "Market order: EUR/USD" has its colon at 12, so the first 12 characters are the kind and
        // the symbol starts at 14. A title without a colon names no order, and no wish is noted.
        const auto title = dialog.title();
        const auto colon = title.find(": ");
        if (colon == title.npos) return;
        const auto* pane = shownPane();
        readForm(&dialog, title.substr(0, colon), title.substr(colon + 2),
                 pane ? textOf(*pane->rowRenderer, TradeDetails::Ticket) : "");
    }

    void read(const QuickSellBuyControl& editor) {
        mWishes.push_back({&editor, ++mSubmissions, "Market order", editor.symbolLabel->text(),
                           editor.sideLabel->text() == "Buy", enteredAmount("quickAmount")});
    }

    // Translates a page into the orders that the book should receive. The kinds are named as
    // compare() names them, not always as the page does: an OCO page, for example, gives two entry
    // orders.
    void readForm(const void* page, const std::string& title, const std::string& symbol,
                  const std::string& ticket) {
        // The number is raised once, when the lambda is created, and not at each call, so all
        // orders of one tap share it.
        const auto wish = [&, submission = ++mSubmissions](std::string kind, std::string about, bool buy,
                                                           double amount) {
            mWishes.push_back({page, submission, std::move(kind), std::move(about), buy, amount});
        };
        const auto buys = [this](const char* toggleId) {
            // The left half of the toggle means sell.
            return !phone.control<ui::ToggleRadioGroup>(toggleId).isLeftSelected();
        };
        auto positions = shownAccount().tableGroup()->openPositions()->rows().all();
        // Only this local list is shortened, to the positions in the page's symbol.
        std::erase_if(positions, [&](auto& each) { return each->getString("currency") != symbol; });

        if (title == "Market order" || title == "Entry order") {
            wish(title, symbol, buys("sideToggle"), enteredAmount());
        } else if (title == "OCO orders") {
            for (const char* toggleId : {"sideToggle1", "sideToggle2"})
                wish("Entry order", symbol, buys(toggleId), enteredAmount());
        } else if (title == "Close position" && !isFifo()) {
            // Closing by ticket: the symbol and the side are not needed to find the position.
            wish(title, ticket, false, enteredAmount());
        } else if (title == "Close position" && !positions.empty()) {
            double held = 0;
            for (const auto& position : positions) held += position->getNumber("amountK") * 1000;
            // One family has no time in force for a net order.
            const bool hasNetOrder = family.connection != std::string_view(vornFamily.connection) ||
                                     visibleTexts(phone.control("timeInForceCombo")) == Texts{"GTC"};
            // With 10 and 20 thousand held, 30000 or more closes the whole net position, whose
            // amount is then not compared. 10000 goes out as a market order for that amount,
            // against the side of the position.
            const bool closesAll = enteredAmount() >= held && hasNetOrder;
            wish(closesAll ? "Net close" : "Market order", symbol, !positions.front()->getBoolean("isBuy"),
                 closesAll ? 0 : enteredAmount());
        } else if (title == "Close positions") {
            // Closing for the symbol gives a net close against the side of each position. Closing
            // one side gives an order by ticket for each position on that side, with its full
            // amount.
            for (const auto& position : positions) {
                const bool isBuy = position->getBoolean("isBuy");
                if (sees("LbCloseAllForSymbol"_text)) wish("Net close", symbol, !isBuy, 0);
                if (sees(isBuy ? "LbCloseAllBuyForSymbol"_text : "LbCloseAllSellForSymbol"_text))
                    wish("Close position", position->getString("tradeId"), false,
                         position->getNumber("amountK") * 1000);
            }
        }
    }

    // Only one submission of a page may reach the book, and each of its orders only once.
    void expectWish(const Wish& done) {
        // Finds the earliest wish that fits. Each order in the book uses up one, so a second equal
        // order needs a wish of its own.
        const auto found = std::ranges::find(mWishes, done);
        if (found == mWishes.end()) {
            std::string shown;
            for (const auto& each : mWishes) shown += "\n  " + each.text();
            ADD_FAILURE() << "The book has " << done.text()
                          << ". No page showed that, or it came twice. They showed" << shown;
            return;
        }
        // A copy, because erasing the wish would leave a reference to it dangling.
        const Wish granted = *found;
        mWishes.erase(found);
        if (granted.title == "Close position") return;  // what the broker refused of a set may be submitted again
        // If an OCO page was submitted twice, as 4 and 5, there are four wishes. The first order
        // uses one of 4 and removes both of 5; the second uses the other of 4; a third finds none
        // and fails.
        std::erase_if(mWishes, [&](const Wish& each) {
            return each.page == granted.page && each.submission != granted.submission;
        });
    }
    void compare(const broker::BookEvent& event) {
        // Comes before the check for the other hand, so a deposit needs a page that showed it in
        // any case.
        if (event.table == BookTable::accounts) return comparePayments(event.accountId);
        if (mIsOtherHand) return;
        // Only the arrival of an order counts; its later changes and the trades that come of it
        // are not new requests.
        if (event.change != BookChange::insert || event.table != BookTable::orders) return;
        const auto& order = *phone.broker.book().order(event.id);
        const bool atMarket = order.kind == broker::Order::Kind::market;
        // The book counts contracts, the pages units: with a contract size of 1000, 10 contracts
        // are 10000. The leading 1. makes the product a double, like the amount of a wish.
        const double units = 1. * order.amount * broker::findInstrument(order.offerId)->contractSize;
        // Orders that open are told apart by market and entry. Closing orders are matched only if
        // they are at market, first the net ones by symbol, then the others by ticket.
        if (!order.closing)
            expectWish(
                {nullptr, 0, atMarket ? "Market order" : "Entry order", symbol(order.offerId), order.buy, units});
        else if (atMarket && order.net)
            expectWish({nullptr, 0, "Net close", symbol(order.offerId), order.buy, 0});
        else if (atMarket)
            expectWish({nullptr, 0, "Close position", order.tradeId, false, units});
    }
    // Only a deposit raises both.
    void comparePayments(const std::string& accountId) {
        const auto& account = *phone.broker.book().account(accountId);
        // Takes the old figures and stores the new ones in one step, so that each event is
        // measured from the one before. A deposit of 250 raises both by 25000 cents; a closed
        // trade that changes only the balance does not pass the test below.
        const auto [balance, dayBegin] = std::exchange(mMoney[accountId], {account.balance, account.dayBegin});
        if (account.dayBegin > dayBegin && account.balance - balance == account.dayBegin - dayBegin)
            expectWish({nullptr, 0, "Payment", "", true, 0});
    }
    static std::string symbol(int offerId) { return std::string(broker::findInstrument(offerId)->symbol); }

    std::vector<Wish> mWishes;  // of submitted pages
    int mSubmissions = 0;
    // Set only for the duration of onAnotherDevice().
    bool mIsOtherHand = false;
    std::map<std::string, std::pair<broker::Cents, broker::Cents>>
        mMoney;  // balance and begin of the day, by account
    MessageAudit mAudit{phone};
    // Declared last and so destroyed first: no event can reach compare() after the wishes and the
    // money are gone.
    base::Subscription mBook;
};

class RandomHandTest : public testing::TestWithParam<int> {};

TEST_P(RandomHandTest, DoesOnlyWhatTheTraderMeant) { RandomWalk::walk<RandomHand>(GetParam()); }

// Each seed is a test of its own, so a walk that fails can be run again by its number.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomHandTest, testing::Values(1, 8, 3, 10, 5, 6));

}  // namespace
}  // namespace mobile
