// A trader on a phone or a tablet who reads and dismisses each message.
#pragma once

#include <cctype>
#include <string>
#include <vector>

#include "mobile/ClientOnPhone.h"
#include "stage/PopupManager.h"
#include "ui/controls/views/MobileAlert.h"

namespace mobile {

class ReadingTrader : public ClientOnPhone {
public:
    explicit ReadingTrader(bool onTablet, std::string_view brokerAddress = usualBroker)
        : ClientOnPhone(onTablet ? 160 : 320, onTablet ? base::LayoutKind::tablet : base::LayoutKind::phone,
                        brokerAddress) {}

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
            if (find<stage::Component>("buttonLeft") && sees("TitleOrderConfirmation"_text)) {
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
