// Buttons of equal width side by side. A press is reported with the button's id.
#pragma once

#include <string_view>
#include <vector>

#include "stage/Group.h"
#include "stage/controls/Button.h"

namespace ui {

struct ButtonDescription {
    std::string id, label;
};

struct ButtonListEvent : base::Event {
    static constexpr base::EventType<ButtonListEvent> CLICK{"buttonListClick"};

    explicit ButtonListEvent(std::string buttonId) : Event(CLICK), buttonId(std::move(buttonId)) {}

    std::string buttonId;
};

class ButtonList final : public stage::Group {
public:
    ButtonList();

    const std::vector<ButtonDescription>& buttons() const { return mButtons; }
    stage::Button* button(std::string_view id) const;  // once it is displayed; else null
    void setButtons(std::vector<ButtonDescription> buttons);
    void setEnabled(bool enabled) override;
    void setGap(double gap);

protected:
    void commitProperties() override;
    void measure() override;

private:
    struct Entry {
        std::shared_ptr<stage::Button> button;
        base::Subscription click;
    };
    void pressed(std::size_t index);

    std::vector<ButtonDescription> mButtons;
    std::vector<Entry> mEntries;
    bool mInvalid = false;
};

}  // namespace ui
