// The taps of a trader who knows what comes next and does not wait until he has read it. All of them count.
#include <gtest/gtest.h>

#include "base/LocalizedText.h"
#include "mobile/ClientOnPhone.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;
using std::chrono_literals::operator""ms;

class QuickHand : public ClientOnPhone {
public:
    explicit QuickHand(int density = 320) : ClientOnPhone(density) {
        startWithSession();
        broker.market().setMoving(false);
        std::ignore = broker.book().openTrade("1000101", 1, true, 1000);
        advance(3000);
    }

    // By its text, the id of its text, or its own id.
    stage::DisplayObject& target(std::string_view name) const {
        const auto caption = base::localizedText(name);
        auto* text = findText(caption.empty() ? name : caption);
        return text ? *text : control(name);
    }
    // Returns whether the tap counts. The next one may follow when the pause is over.
    bool tapQuickly(std::string_view name, int pause) {
        const auto& wanted = target(name);
        const auto point = aimAt(wanted);
        bool counts = false;
        const auto onPress = [&](stage::TouchEvent& event) {
            auto* hit = dynamic_cast<stage::DisplayObject*>(event.target());
            counts = hit && (wanted.isIn(*hit) || hit->isIn(wanted));
        };
        const auto presses = (*this)->subscribe(stage::touchBegin, onPress, {.priority = 1000, .capture = true});
        mLast = point;
        press(point);
        advance(lying);
        release();
        frame();
        advance(pause - lying);
        return counts;
    }

private:
    // At a text, or at the nearest point of a control.
    stage::Point aimAt(const stage::DisplayObject& target) const {
        const auto* area = dynamic_cast<const stage::Component*>(&target);
        if (const auto* box = dynamic_cast<const ui::MobileNumberEditBox*>(&target)) area = box->textInput();
        if (!area || dynamic_cast<const stage::Label*>(area))
            return target.localToGlobal(target.paintedBounds().center());
        const auto from = area->localToGlobal({}), last = mLast;
        const double edge = std::min(area->width(), area->height()) / 4;
        return {std::clamp(last.x, from.x + edge, from.x + area->width() - edge),
                std::clamp(last.y, from.y + edge, from.y + area->height() - edge)};
    }

    static constexpr int lying = 70;  // a finger on the glass
    stage::Point mLast;
};

TEST(QuickTaps, HitWhatTheyAreMeantFor) {
    const std::vector<QuickHand::Texts> journeys{
        {"TabPositions", "EUR/USD", "BtnCloseTrade", "BtnSubmit"},
        {"EUR/USD", "marketBuyCmd", "amountCombo", "BtnDone", "BtnSubmit"},
        {"EUR/USD", "marketBuyCmd", "stopCheck", "stopRateEdit", "BtnDone", "BtnSubmit"},
        {"TabPositions", "EUR/USD", "BtnNewTradeStop", "rateEdit", "BtnDone", "BtnSubmit"},
        {"scrollRightButton", "scrollRightButton"},
    };
    for (const auto& [density, pause] : {std::pair(160, 500), {320, 650}}) {
        for (const auto& journey : journeys) {
            QuickHand hand(density);
            std::string lost;
            for (const auto& name : journey) {
                if (!hand.tapQuickly(name, pause)) lost += name + " ";
            }
            EXPECT_EQ(lost, "") << density << " every " << pause << " ms";
        }
    }
}

// He sees the box for a moment only, and taps until it reacts.
TEST(QuickTaps, AnswerTheDealerSoon) {
    for (const auto& [answer, button] : {std::pair(Answer{Answer::Kind::fill, 60'000ms}, "BtnTakeOrderBack"),
                                         std::pair(Answer{Answer::Kind::requote, 0ms}, "BtnAccept")}) {
        for (const int pause : {350, 450, 600}) {
            SCOPED_TRACE(testing::Message() << button << " every " << pause << " ms");
            QuickHand hand;
            hand.broker.dealer().intervene(answer);
            for (const auto* name : {"EUR/USD", "marketBuyCmd", "BtnSubmit"}) {
                hand.advance(1000);
                hand.tap(hand.target(name));
            }
            for (int i = 0; i < 200 && !hand.sees(base::localizedText(button)); ++i) hand.advance(16);
            hand.advance(400);
            int waited = 400;
            for (; waited < 4000 && !hand.tapQuickly(button, pause); waited += pause) continue;
            EXPECT_LE(waited, 1500);
            hand.advance(3000);
            EXPECT_FALSE(hand.sees(base::localizedText(button)));
        }
    }
}

}  // namespace
}  // namespace mobile
