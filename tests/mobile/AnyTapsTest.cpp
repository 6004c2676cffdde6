// Random taps and drags, while the dealer, the network and the broker's sessions misbehave. Whatever happens: the
// book has only what a page showed when it was submitted, and nothing twice; every message is true by the book; and
// after the last fault the client follows the book again or shows the login page.
#include <random>
#include <set>

#include "base/NumberText.h"
#include "broker/quil/Server.h"
#include "broker/vorn/Server.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/Families.h"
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
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/session/ITradingSession.h"
#include "stage/controls/ItemRenderer.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

using broker::BookChange;
using broker::BookTable;

// Walks through the client at random and keeps a ledger of what the pages promised. step() draws
// an action; each press of an enabled submit button passes through tap(), which first reads the
// form into mWishes. The subscription to the broker's book calls compare() for each new order, and
// expectWish() strikes the matching wish off or fails. Meanwhile audit() checks the messages on
// the screen. After the walk, recover(), findBack() and expectTheBrokersBook() must run in that
// order: they end the faults, return to the main screen and compare the client's tables with the
// book.
class AnyTaps : public testing::TestWithParam<Family>, public ClientOnPhone {
protected:
    AnyTaps()
        : ClientOnPhone(onTablet() ? 160 : 320, onTablet() ? base::LayoutKind::tablet : base::LayoutKind::phone) {
        mBook = phone.broker.book().subscribe(broker::bookChanged,
                                              [this](broker::BookEvent& event) { compare(event); });
    }

    static bool onTablet() { return GetParam().onTablet; }
    // Both ends are included, so upTo(99) has a hundred outcomes and upTo(2) == 0 is one in three.
    // All chance comes from this one generator: adding, removing or reordering a draw changes the
    // rest of every walk, and the seeds listed below then lead elsewhere.
    int upTo(int most) { return std::uniform_int_distribution<int>(0, most)(mChance); }
    // Half a pixel is added so that the point lies inside a pixel and never on the far edge of the
    // screen.
    stage::Point anywhere() {
        return {upTo(static_cast<int>(phone->width()) - 1) + 0.5,
                upTo(static_cast<int>(phone->height()) - 1) + 0.5};
    }

    void step() {
        if (onTablet() && upTo(11) == 0) turnAndCheckPopups();
        // The bounds are running percentages: 27 in a hundred tap something visible, 10 visit a
        // page, 10 trade, 7 only wait. Where no chart can be dragged, the first 25 fall through to
        // the taps.
        const int what = upTo(99);
        if (what < 25 && driver::DirectChart::find(*phone) && phone->popups().popups().empty())
            dragOnChart();
        else if (what < 52)
            tap(somethingVisible());
        else if (what < 62)
            visitOtherPage();
        else if (what < 72)
            trade(upTo(1) == 0);
        else if (what < 80)
            tap(anywhere());
        else if (what < 86)
            drag(anywhere(), anywhere());
        else if (what < 89)
            note("back"), phone.back();
        else if (what < 93)
            disturb();
        else
            phone.advance(upTo(3000));
        // Lets the action take effect before the messages are checked. A walk that was thrown out
        // logs in at once, so that the next step has something to work on.
        phone.advance(16 + upTo(200));
        audit();
        if (showsLogin()) logInAgain();
    }

    // Walks with an even seed use the account on which positions close first in, first out.
    bool isFifo() const { return GetParam().seed % 2 == 0; }
    void logInAsTheWalksUser() { phone.logIn(isFifo() ? "fifo" : "trader"); }
    static const ViewConfig& shownAccount() { return TradingApplication::instance().viewConfig(); }

    // The account menu is asked for separately because it is not among the popups.
    bool showsMainScreenOnly() const {
        return phone.find<stage::Component>("logoutButton") && phone->popups().popups().empty() &&
               !phone.find<stage::Component>("accountMenu");
    }

    // Leads to the pages that lie several taps deep, and often submits them.
    void visitOtherPage() {
        // Each way is tapped from left to right. Names that end in _text are looked up as texts,
        // the plain ones are symbols or ids.
        const std::vector<Texts> ways{
            {"TabRates"_text, "EUR/USD", "BtnCreateOCO"_text, "BtnSubmit"_text},
            {"TabPositions"_text, "EUR/USD", "BtnCloseTrade"_text, "BtnSubmit"_text},
            {"TabPositions"_text, "EUR/USD", "BtnNewTradeStop"_text, "BtnSubmit"_text},
            {"TabRates"_text, "EUR/USD"},
            {"TabSummary"_text, "EUR/USD", "BtnCloseAll"_text, "BtnSubmit"_text},
            {"TabSummary"_text, "EUR/USD", "BtnCloseBuy"_text, "BtnNewNetStop"_text, "BtnSubmit"_text},
            {"TabSummary"_text, "EUR/USD", "BtnCloseSell"_text, "BtnNewNetLimit"_text, "BtnSubmit"_text},
            {"accountButton", "01000102"},
            {"scrollRightButton", "scrollRightButton", "VIdActions"_text}};
        // Four tries at most. If the main screen is still not free, the way is tried anyway, and
        // names that are not shown are skipped.
        for (int i = 0; i < 4 && !showsMainScreenOnly(); ++i) {
            leavePage();
            phone.advance(600);
        }
        tapEach(ways[static_cast<std::size_t>(upTo(static_cast<int>(ways.size()) - 1))]);
    }

    // By their texts or ids; those that are not shown are skipped.
    void tapEach(const Texts& names) {
        for (const auto& name : names) {
            // One submission in three meets a disturbance just before the tap, when the page is
            // already filled in.
            if (name == "BtnSubmit"_text && upTo(2) == 0) disturb();
            audit();
            const stage::DisplayObject* target = phone.findText(name);
            if (!target) target = phone.find<stage::Component>(name);
            if (!target) continue;
            // Goes through the fixture's own tap(), so that a form is read before it is sent.
            tap(centerOf(*target));
            phone.advance(600);
        }
    }

    // Opens or closes a position on purpose; random taps alone seldom get that far.
    void trade(bool withFault) {
        // Gives up after three attempts to clear the screen, or as soon as the login page shows;
        // otherwise it could loop for ever.
        for (int i = 0; !showsMainScreenOnly(); ++i) {
            if (i == 3 || showsLogin()) return;
            leavePage();
            phone.advance(700);
        }
        const auto position = TradingApplication::instance().session()->dataModel().openPositions()->getRow(0);
        // One trade in three closes the first open position. On the account that closes first in,
        // first out this way is not used.
        const bool closes = position && !isFifo() && upTo(2) == 0;
        if (closes && onTablet())
            tapEach({"TabPositions"_text, "closeCmd"});
        else if (closes)
            TradingPages::openCloseTrade(position);
        else if (onTablet() && phone->width() < phone->height() && upTo(2) > 0)
            tapEach({"TabRates"_text}), tap(anyOf<SellBuyButton>(*phone));
        else
            TradingPages::openMarketOrder("EUR/USD", upTo(1) ? model::MarketSide::BUY : model::MarketSide::SELL);
        phone.advance(1000);
        // The order matters: the draw below gives 1 to 3 and so picks one of the last three, each
        // equally often.
        enum { none, any, reconnectBeforeSubmit, reconnectAfterLostAnswer };
        const int fault = withFault ? 1 + upTo(2) : none;
        if (fault == any) disturb();
        if (fault == reconnectBeforeSubmit) reconnect();
        // Must be set before the tap, since it strikes the next answer. The order may then be in
        // the book while the client has heard nothing, and the reconnect after the tap must not
        // make it send the order again.
        if (fault == reconnectAfterLostAnswer) phone.broker.faults().next(broker::Faults::Kind::lostAnswer);
        audit();
        // The fault may have taken the page away; then there is nothing to submit.
        if (const auto* submit = submitButton()) tap(centerOf(*submit));
        phone.advance(upTo(2000));
        if (fault == reconnectAfterLostAnswer) reconnect();
    }
    void turnAndCheckPopups() {
        audit();
        note("turn");
        turn();
        for (const auto& popup : phone->popups().popups()) {
            // The popup's own origin, that is its top left corner, in coordinates of the screen.
            const auto corner = popup->localToGlobal({});
            EXPECT_TRUE(corner.x >= 0 && corner.y >= 0 && corner.x + popup->width() <= phone->width() &&
                        corner.y + popup->height() <= phone->height())
                << popup->description() << " is not whole on the screen\n"
                << mDone;
        }
    }

    void reconnect() {
        audit();
        note("reconnect");
        // Both servers are cut off, so this works whichever connection the walk uses.
        phone.broker.quil().endSessions("ORA-20176: Please log in again");
        phone.broker.vorn().dropLines();
        phone.advance(4000);
    }

    // The broker's session may have ended unnoticed by the trader, but not by the client.
    void recover() {
        // The faults must end before the wait, or the client could be disturbed again while it is
        // finding its way back.
        phone.broker.faults().clear();
        phone.broker.prices().setLag({});
        phone.advance(45'000);
        if (showsLogin()) logInAgain();
        // The trade below is opened at the broker and not from a page, so compare() would report
        // it as an order nobody showed.
        mBook.end();
        // The client can learn of this position only by following the book again, which
        // expectTheBrokersBook() then checks. A failure here leaves only this method; the test
        // itself goes on.
        ASSERT_TRUE(phone.broker.book().openTrade(shownAccount().selectedAccountId(), 1, true, 1000).ok());
    }

    // To the main screen, as somebody who has the phone back: he closes what is open.
    void findBack() {
        phone.advance(15'000);
        // A page that slides away lets it be seen for a moment.
        for (int i = 0, seen = 0; i < 40 && seen < 2; ++i) {
            // The main screen must be seen twice in a row, 1.5 seconds apart. A single sight
            // counts as 1 and falls back to 0 if the next look finds something else.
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
        // With the prices at rest the equity settles, and the two sides can be compared.
        phone.broker.market().setMoving(false);
        if (auto* pane = shownPane()) pane->setChartMaximized(false);  // it hides the account bar
        phone.advance(5000);
        auto& model = TradingApplication::instance().session()->dataModel();
        const auto& book = phone.broker.book();
        Texts shown, inBook;
        // Turns each row into its id and its rate with five decimals. Positions and orders go into
        // one list, which is sorted on both sides because the order of the rows does not matter.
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
        std::ranges::sort(shown);
        std::ranges::sort(inBook);
        EXPECT_EQ(shown, inBook) << mDone;
        // Each side adds up the positions in its own way; every one may round to another cent.
        const auto difference = [&] {
            // The shown figure is turned into whole cents, the unit of the book: 50000.12 becomes
            // 5000012.
            return std::abs(std::llround(base::Convertor::parseNumber(figure("LbEquity"_text)) * 100) -
                            book.equity(shownAccount().selectedAccountId()));
        };
        // The limit is one cent for each open trade: with three trades a difference of 3 passes
        // and 4 does not. The client gets up to 30 seconds to come that close.
        for (int i = 0; i < 30 && difference() > std::ssize(book.trades()); ++i) phone.advance(1000);
        EXPECT_LE(difference(), std::ssize(book.trades())) << mDone;
    }

    // Declared before mAudit, which is initialized from it.
    ClientOnPhone& phone = *this;
    std::string mDone;  // the last steps
    int mOrders = 0;    // that came from the phone

private:
    // An order that a page says it sends; the amount in units.
    struct Wish {
        // Serves only to tell pages apart. It is never dereferenced, so it does not matter that
        // the page may be gone by the time its order arrives.
        const void* page;
        int submission;            // counts the taps on Submit
        std::string title, about;  // a symbol, or the ticket that is closed
        bool buy;
        double amount;
        std::string text() const { return title + " " + about + (buy ? " buy " : " sell ") + base::toText(amount); }
        // Page and submission are left out because the book does not know them. This lets
        // compare() look for a wish with a null page and submission 0.
        bool operator==(const Wish& other) const {
            return title == other.title && about == other.about && buy == other.buy && amount == other.amount;
        }
    };

    void audit() { EXPECT_EQ(mAudit.check(), "") << mDone; }
    // The button of a dialog comes first, that of the quick editor only if there is none.
    const stage::Button* submitButton() const {
        const auto* button = phone.find<stage::Button>("FXOKButton");
        return button ? button : phone.find<stage::Button>("quickSubmit");
    }
    // Null if there is no details pane, or if it shows another kind of view.
    RowDetailsView* shownPane() const {
        const auto* pane = phone.find<stage::ViewNavigator>("detailsNavigator");
        return pane ? dynamic_cast<RowDetailsView*>(pane->activeView()) : nullptr;
    }
    bool showsLogin() const { return phone.find<stage::Component>("loginEdit") != nullptr; }
    // Dismisses the topmost popup, or goes back one page.
    void leavePage() {
        audit();
        note("leave");
        // With no popup open there are two ways out: the account menu is left by a tap near the
        // right edge, a page by going back.
        if (phone->popups().popups().empty())
            return phone.find<stage::Component>("accountMenu") ? phone.tap(stage::Point{phone->width() - 10, 600})
                                                               : phone.back();
        std::vector<stage::Button*> buttons;
        collect(*phone->popups().popups().back(), buttons);
        // The first of these labels that the popup has is pressed, so their order is a preference:
        // answers that lead on come before cancelling. The press goes straight to the phone,
        // without tap(), because none of these buttons submits a form.
        for (const auto& way : {"TabPositions"_text, "TabOrders"_text, "TabClosedPositions"_text, "BtnRetry"_text,
                                "BtnOk"_text, "BtnCancel"_text, "BtnReject"_text, "BtnNo"_text}) {
            const auto button = std::ranges::find(buttons, way, &stage::Button::label);
            if (button != buttons.end()) return phone.tap(centerOf(**button));
        }
        phone.back();
    }
    void note(const std::string& what) {
        mDone += what + "; ";
        // Cuts the oldest 500 characters once the text passes 1500, so a failure prints the latest
        // steps and not the whole walk.
        if (mDone.size() > 1500) mDone.erase(0, 500);
    }
    static stage::Point centerOf(const stage::DisplayObject& object) {
        return object.localToGlobal(object.paintedBounds().center());
    }
    // What lies on top is pressed most.
    stage::Point somethingVisible() {
        const auto popups = phone->popups().popups();
        // One time in ten the whole screen is used although a popup lies on top of it.
        auto& root = popups.empty() || upTo(9) == 0 ? static_cast<stage::DisplayObject&>(*phone) : *popups.back();
        const auto* submit = submitButton();
        if (submit && upTo(9) == 0) return centerOf(*submit);
        // Six in ten are buttons, two in ten the sell and buy buttons, and two in ten labels.
        const int kind = upTo(9);
        return kind < 6   ? anyOf<stage::Button>(root)
               : kind < 8 ? anyOf<SellBuyButton>(root)
                          : anyOf<ui::StyleableTextLabel>(root);
    }
    template <class T>
    stage::Point anyOf(stage::DisplayObject& root) {
        std::vector<T*> all;
        collect(root, all);
        // Controls whose centre lies off the screen, as in a list that has been scrolled, cannot
        // be tapped and are dropped. If none is left, any point will do.
        std::erase_if(all, [this](auto* each) {
            const auto center = centerOf(*each);
            return center.x < 0 || center.y < 0 || center.x >= phone->width() || center.y >= phone->height();
        });
        return all.empty() ? anywhere()
                           : centerOf(*all[static_cast<std::size_t>(upTo(static_cast<int>(all.size()) - 1))]);
    }
    void tap(stage::Point point) {
        const auto* hit = stage::HitTest::find(*phone, point);
        const stage::Button* button = nullptr;
        const PhoneDialogView* page = nullptr;
        const TabletDialogView* dialog = nullptr;
        const QuickSellBuyControl* editor = nullptr;
        // Climbs from the object hit to the root and keeps the nearest button, page, dialog and
        // editor that contain it.
        for (const auto* each = hit; each; each = each->parent()) {
            if (!button) button = dynamic_cast<const stage::Button*>(each);
            if (!page) page = dynamic_cast<const PhoneDialogView*>(each);
            if (!dialog) dialog = dynamic_cast<const TabletDialogView*>(each);
            if (!editor) editor = dynamic_cast<const QuickSellBuyControl*>(each);
        }
        note(button ? button->id() + " " + button->label() : hit ? hit->description() : "nothing");
        // A disabled button sends nothing, so it must not leave a wish that would later excuse a
        // wrong order. The form has to be read before the tap, which may close the page or send
        // the order at once.
        if (button && button->enabled() && (button->id() == "FXOKButton" || button->id() == "quickSubmit")) {
            if (page) read(*page);
            if (dialog) read(*dialog);
            if (editor) read(*editor);
        }
        phone.tap(point);
    }
    void drag(stage::Point from, stage::Point to) {
        const auto* submit = submitButton();
        const auto* hit = stage::HitTest::find(*phone, to);
        // Letting go on the submit button could submit without the form having been read, and the
        // order would look like one that no page showed.
        if (submit && hit && hit->isIn(*submit)) return;  // that would be a tap
        note("drag");
        phone.press(from);
        for (int i = 1; i <= 8; ++i) {
            phone.moveTo({from.x + (to.x - from.x) * i / 8, from.y + (to.y - from.y) * i / 8});
            phone.advance(16);
        }
        phone.release();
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
        // One drag in three picks a tool first. The sum relies on the nine states from Line on
        // having consecutive values.
        if (upTo(2) == 0) control.setState(chart::ChartState{static_cast<int>(MobileChartState::Line) + upTo(8)});
        for (const auto& element : control.elementsManager().getAllElements()) {
            const auto* line = dynamic_cast<OrderLineElement*>(element.get());
            // Each order line has an even chance to lend the drag its height, and the last one
            // chosen wins. Starting on the line makes it likely that the order itself is dragged.
            if (!line || upTo(1) == 0) continue;
            const double y =
                canvas.converter()->toScreenY(static_cast<chart::HorzLineSettings&>(*line->settings()).rate);
            if (y > 0 && y < canvas.height()) from.y = canvas.localToGlobal({0, y}).y;
        }
        note("drag on the chart");
        phone.press(from);
        // Half of the drags hold still for 400ms first, which makes a long press of them.
        phone.advance(upTo(1) * 400);
        for (int i = 1; i <= 4; ++i) {
            phone.moveTo({from.x + (to.x - from.x) * i / 4, from.y + (to.y - from.y) * i / 4});
            phone.advance(16);
            // One in twenty for each of the four moves, so that a fault can strike while the
            // finger is down.
            if (upTo(19) == 0) disturb();
        }
        upTo(9) == 0 ? phone.cancel() : phone.release();
    }
    void disturb() {
        using Answer = broker::Dealer::Answer;
        using Fault = broker::Faults::Kind;
        const int what = upTo(13);
        note("disturb " + std::to_string(what));
        // Draws 0 to 2 are used directly as the dealer's kind of answer, so they depend on the
        // order of that enum.
        if (what < 3) phone.broker.dealer().intervene({static_cast<Answer::Kind>(what), std::chrono::seconds(2)});
        if (what == 3) phone.broker.faults().next(Fault::late, 1, std::chrono::seconds(2));
        if (what == 4) phone.broker.dropLines();
        if (what == 5) {
            phone->activate(false);
            phone.advance(5000);
            phone->activate(true);
        }
        // Two draws out of fourteen, so a lost answer comes twice as often as a lost request.
        if (what == 6 || what == 7) phone.broker.faults().next(Fault::lostAnswer);
        if (what == 8) phone.broker.faults().next(Fault::lostRequest);
        // Unlike a fault on the next message, the lag stays until it is drawn anew or recover()
        // removes it.
        if (what == 9) phone.broker.prices().setLag(std::chrono::milliseconds(upTo(1500)));
        if (what == 10) phone.broker.faults().refuseLogin({20101, "Refused"});
        // Draw 10 belongs here as well: the refusal set above then meets the login that follows
        // the ended session.
        if (what >= 10 && what <= 12) phone.broker.endSessions("ORA-20176: Please log in again");
        if (what == 13) phone.broker.endSessions(upTo(1) ? "ORA-20103: Expired" : "ORA-20175: Shutdown");
    }
    void logInAgain() {
        // Several attempts are needed because a login may be refused or hit by a fault still
        // waiting. Popups are closed first, since they would cover the form. Both loops are
        // bounded, so a client that is stuck ends in a failure and not in a hang.
        for (int attempt = 0; attempt < 20 && showsLogin(); ++attempt) {
            phone.advance(2000);
            for (int i = 0; i < 20 && !phone->popups().popups().empty(); ++i) {
                leavePage();
                phone.advance(1000);
            }
            note("log in");
            logInAsTheWalksUser();
            phone.advance(10'000);
        }
    }

    void read(const PhoneDialogView& page) {
        const auto& row = phone.control<Row>("renderer");
        readForm(&page, page.title(), textOf(row, RateDetails::Symbol), textOf(row, TradeDetails::Ticket));
    }

    // Its title names the symbol, and the pane behind it shows the position.
    void read(const TabletDialogView& dialog) {
        // A title such as "Close position: EUR/USD" is split into the kind of page and the symbol.
        // A title without the colon records no wish.
        const auto title = dialog.title();
        const auto colon = title.find(": ");
        if (colon == title.npos) return;
        const auto* pane = shownPane();
        readForm(&dialog, title.substr(0, colon), title.substr(colon + 2),
                 pane ? textOf(*pane->rowRenderer, TradeDetails::Ticket) : "");
    }

    // The quick editor only sends market orders, so the title is fixed; side and amount are read
    // from what it displays.
    void read(const QuickSellBuyControl& editor) {
        mWishes.push_back({&editor, ++mSubmissions, "Market order", editor.symbolLabel->text(),
                           editor.sideLabel->text() == "Buy", enteredAmount("quickAmount")});
    }

    void readForm(const void* page, const std::string& title, const std::string& symbol,
                  const std::string& ticket) {
        // The number is raised once, when the lambda is made, so all wishes of one tap share it.
        // expectWish() needs this to keep the second order of an OCO pair.
        const auto wish = [&, submission = ++mSubmissions](std::string kind, std::string about, bool buy,
                                                           double amount) {
            mWishes.push_back({page, submission, std::move(kind), std::move(about), buy, amount});
        };
        // The left half of the toggle stands for selling.
        const auto buys = [this](const char* toggleId) {
            return !phone.control<ui::ToggleRadioGroup>(toggleId).isLeftSelected();
        };
        auto positions = shownAccount().tableGroup()->openPositions()->rows().all();
        std::erase_if(positions, [&](auto& each) { return each->getString("currency") != symbol; });

        if (title == "Market order" || title == "Entry order") {
            wish(title, symbol, buys("sideToggle"), enteredAmount());
        } else if (title == "OCO orders") {
            // One tap sends two entry orders with the same amount, each with the side of its own
            // toggle.
            for (const char* toggleId : {"sideToggle1", "sideToggle2"})
                wish("Entry order", symbol, buys(toggleId), enteredAmount());
        } else if (title == "Close position" && !isFifo()) {
            // The ticket identifies the position, so the side is recorded as false here and in
            // compare(), whichever way the position was opened.
            wish(title, ticket, false, enteredAmount());
        } else if (title == "Close position" && !positions.empty()) {
            double held = 0;
            for (const auto& position : positions) held += position->getNumber("amountK") * 1000;
            // On the first in, first out account a close is a trade against the symbol. With 10K
            // bought, entering 10K gives a net close with amount 0, while 4K gives a market order
            // to sell 4000.
            const bool closesAll = enteredAmount() >= held;
            wish(closesAll ? "Net close" : "Market order", symbol, !positions.front()->getBoolean("isBuy"),
                 closesAll ? 0 : enteredAmount());
        } else if (title == "Close positions") {
            for (const auto& position : positions) {
                const bool isBuy = position->getBoolean("isBuy");
                // The label shown tells what the page is about to close: everything in the symbol
                // becomes a net close against the side held, one side becomes a separate close of
                // each position on that side with its full amount.
                if (sees("LbCloseAllForSymbol"_text)) wish("Net close", symbol, !isBuy, 0);
                if (sees(isBuy ? "LbCloseAllBuyForSymbol"_text : "LbCloseAllSellForSymbol"_text))
                    wish("Close position", position->getString("tradeId"), false,
                         position->getNumber("amountK") * 1000);
            }
        }
    }

    double enteredAmount(std::string_view fieldId = "amountCombo") const {
        // The unit is the last letter: "10K" is 10000, "1.5M" is 1500000. Without a letter
        // find_first_of() gives npos, the whole text is read, and "500" stays 500.
        const auto text = phone.control<ui::FXAmountInput>(fieldId).comboBox()->text();
        return base::toNumber(text.substr(0, text.find_first_of("KM"))) * (text.ends_with("K")   ? 1000
                                                                           : text.ends_with("M") ? 1e6
                                                                                                 : 1);
    }
    // Only one submission of a page may reach the book, and each of its orders only once.
    void expectWish(const Wish& done) {
        ++mOrders;
        // Each order uses up one equal wish, so a second order from the same single submission
        // finds nothing and fails.
        const auto found = std::ranges::find(mWishes, done);
        if (found == mWishes.end()) {
            std::string shown;
            for (const auto& each : mWishes) shown += "\n  " + each.text();
            ADD_FAILURE() << "The book has " << done.text()
                          << ". No page showed that, or it came twice. They showed" << shown << "\n"
                          << mDone;
            return;
        }
        // Copied because erasing invalidates the iterator, and the page and submission are needed
        // below.
        const Wish granted = *found;
        mWishes.erase(found);
        if (granted.title == "Close position") return;  // what the broker refused of a set may be submitted again
        // Suppose an OCO page was submitted twice, which makes four wishes. Its first order uses
        // one and removes both of the other submission; the one left is for the second order of
        // the pair, and a third order would fail.
        std::erase_if(mWishes, [&](const Wish& each) {
            return each.page == granted.page && each.submission != granted.submission;
        });
    }
    void compare(const broker::BookEvent& event) {
        // Only orders that are new in the book are matched; changes to orders and the trades they
        // lead to are passed over.
        if (event.change != BookChange::insert || event.table != BookTable::orders) return;
        const auto& order = *phone.broker.book().order(event.id);
        const bool atMarket = order.kind == broker::Order::Kind::market;
        // An opening order must match a page in symbol, side and amount. A net close carries
        // amount 0 on both sides of the comparison, and a plain close is known by its ticket.
        // Closing orders that are not at market, such as stops and limits, are not matched.
        if (!order.closing)
            expectWish({nullptr, 0, atMarket ? "Market order" : "Entry order", symbol(order.offerId), order.buy,
                        1. * order.amount});
        else if (atMarket && order.net)
            expectWish({nullptr, 0, "Net close", symbol(order.offerId), order.buy, 0});
        else if (atMarket)
            expectWish({nullptr, 0, "Close position", order.tradeId, false, 1. * order.amount});
    }
    static std::string symbol(int offerId) { return std::string(broker::findInstrument(offerId)->symbol); }

    // The same walks each time; --gtest_random_seed=N gives others.
    std::mt19937 mChance{static_cast<unsigned>(GetParam().seed + 10 * GTEST_FLAG_GET(random_seed))};
    // Wishes that never reach the book stay here, since a request may be lost or refused; only an
    // order without a wish is a failure.
    std::vector<Wish> mWishes;  // of submitted pages
    int mSubmissions = 0;
    MessageAudit mAudit{phone};
    // Declared last and so destroyed first, while the wishes that compare() uses still exist.
    base::Subscription mBook;
};

// Starts with a trade without faults, so that even an unlucky walk has an order to check. Then
// come up to 150 steps, which end at the first failure to keep the noted steps close to its cause.
// Exceptions are caught because their text alone would not tell how the walk got there.
TEST_P(AnyTaps, SendNothingThatNoPageShowedAndNothingTwice) {
    phone.start();
    phone.acceptAgreement();
    phone.chooseConnection(GetParam().connection);
    logInAsTheWalksUser();
    phone.advance(2000);
    try {
        trade(false);
        for (int i = 0; i < 150 && !HasFailure(); ++i) {
            step();
            // The screen may be empty for a moment between two pages; only one that is still empty
            // two seconds later is an error.
            if (everything().empty()) phone.advance(2000);
            ASSERT_FALSE(everything().empty()) << "nothing on the screen\n" << mDone;
        }
        recover();
        findBack();
    } catch (const std::exception& error) {
        FAIL() << error.what() << "\n" << mDone;
    }
    ASSERT_TRUE(phone.find<stage::Component>("logoutButton")) << mDone << testing::PrintToString(everything());
    expectTheBrokersBook();
    // A walk that sent no order would have proved nothing.
    EXPECT_GT(mOrders, 0);
    RecordProperty("orders", mOrders);
}
// The seed fixes the walk and also the account: the even seeds 2 and 4 trade first in, first out,
// the odd ones do not.
INSTANTIATE_TEST_SUITE_P(Walks, AnyTaps,
                         testing::Values(Family{quilFamily.connection, 1}, Family{vornFamily.connection, 1746053},
                                         Family{vorn2Family.connection, 930373}, Family{quilFamily.connection, 2},
                                         Family{quilFamily.connection, 4}));
// The third value selects the tablet layout, in which the walk also turns the screen. Seed 2 is
// again the first in, first out account.
INSTANTIATE_TEST_SUITE_P(TabletWalks, AnyTaps,
                         testing::Values(Family{quilFamily.connection, 1, true},
                                         Family{vorn2Family.connection, 5, true},
                                         Family{quilFamily.connection, 2, true}));

}  // namespace
}  // namespace mobile
