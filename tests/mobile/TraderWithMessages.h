// A trader with a session of any protocol family, on a phone or a tablet, who reads and dismisses each message.
#pragma once

#include <gtest/gtest.h>

#include <cctype>
#include <string>
#include <vector>

#include "driver/DirectOrders.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/Families.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "stage/PopupManager.h"
#include "ui/controls/views/MobileAlert.h"

namespace mobile {

inline constexpr Family allFamilies[] = {quilFamily,
                                         vornFamily,
                                         vorn2Family,
                                         {"Practice", 0, true},
                                         {"Practice vorn", 0, true},
                                         {"Practice vorn2", 0, true}};

class TraderWithMessages : public testing::TestWithParam<Family>,
                           public ClientOnPhone,
                           public driver::DirectOrders {
protected:
    TraderWithMessages()
        : ClientOnPhone(GetParam().onTablet ? 160 : 320,
                        GetParam().onTablet ? base::LayoutKind::tablet : base::LayoutKind::phone) {
        startWithSession(GetParam().connection);
        broker.market().setMoving(false);
        advance(2000);
    }

    // Their texts without numbers, in the order of their appearance. A confirmation that leads to a list counts as
    // "confirmed".
    std::string messagesDuring(int milliseconds) {
        std::string all;
        const auto add = [&all](std::string text) {
            std::erase_if(text, [](unsigned char each) { return std::isdigit(each); });
            all += (all.empty() ? "" : " | ") + text;
        };
        for (int passed = 0; passed < milliseconds; passed += 200) {
            advance(200);
            if (const auto* box = topMessage()) {
                const auto text = box->text();
                advance(600);  // it fades in, and another popup may cover it meanwhile
                if (topMessage() != box) continue;
                add(text);
                std::vector<ui::ButtonList*> buttons;
                collect(*(*this)->popups().popups().back(), buttons);
                tap(*buttons.front());
            }
            if (find<stage::Component>("buttonLeft") && sees("Order sent")) {
                add("confirmed");
                advance(600);
                tapControl("buttonLeft");
            }
        }
        return all;
    }

private:
    const ui::MobileAlert* topMessage() {
        const auto popups = (*this)->popups().popups();
        const auto* box = popups.empty() ? nullptr : dynamic_cast<ui::MobileAlert*>(&*popups.back());
        return box && box->buttons().size() == 1 ? box : nullptr;
    }
};

}  // namespace mobile
