#include <gtest/gtest.h>

#include "mobile/ClientOnPhone.h"
#include "mobile/trading/TradingPages.h"
#include "stage/controls/Button.h"
#include "ui/controls/numbers/INumpadTarget.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/numbers/NumpadControl.h"

namespace mobile {
namespace {

class NumberPadPlace : public ClientOnPhone {
public:
    explicit NumberPadPlace(base::LayoutKind layout) : ClientOnPhone(160, layout) { startWithSession(); }

    stage::TextInput* editedField() const {
        for (const auto& popup : (*this)->popups().popups()) {
            if (const auto* pad = dynamic_cast<ui::NumericPadView*>(popup.get()))
                return pad->numpad().textInput().get();
        }
        return nullptr;
    }
    // Whether a finger reaches all four corners.
    bool isFree(const stage::DisplayObject& object) const {
        const auto& component = dynamic_cast<const stage::Component&>(object);
        for (const double x : {3.0, component.width() - 3}) {
            for (const double y : {3.0, component.height() - 3}) {
                const auto* hit = stage::HitTest::find(**this, component.localToGlobal({x, y}));
                if (!hit || !hit->isIn(object)) return false;
            }
        }
        return true;
    }
};

TEST(NumberPad, LeavesItsFieldFreeAndOnATabletAlsoSubmit) {
    for (const auto layout : {base::LayoutKind::phone, base::LayoutKind::tablet}) {
        for (const bool turned : {false, true}) {
            SCOPED_TRACE(testing::Message() << static_cast<int>(layout) << turned);
            NumberPadPlace trader(layout);
            if (turned) trader.turn();
            TradingPages::openSimpleOCO("EUR/USD");
            trader.advance(1000);
            const auto& submit = *trader.visibleText("BtnSubmit"_text).ancestor<stage::Button>();
            std::vector<ui::INumpadTarget*> fields;
            ClientOnPhone::collect(*trader, fields);
            ASSERT_EQ(fields.size(), 3u);
            trader.tap(*fields.front()->textInput());
            for (std::size_t i = 0; i < fields.size(); ++i) {
                trader.advance(1000);
                const auto* input = trader.editedField();
                ASSERT_TRUE(input);
                const auto* field = input->ancestor<ui::INumpadTarget>();
                EXPECT_TRUE(trader.isFree(dynamic_cast<const stage::DisplayObject&>(*field))) << i;
                if (layout == base::LayoutKind::tablet) EXPECT_TRUE(trader.isFree(submit)) << i;
                trader.tapText("BtnNext"_text);
            }
            EXPECT_EQ(trader.editedField(), fields.front()->textInput());
        }
    }
}

}  // namespace
}  // namespace mobile
