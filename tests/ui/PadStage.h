// A page with number fields on a phone, and a finger that types on the number pad.
#pragma once

#include "stage/TestStage.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/numbers/NumpadButton.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/controls/numbers/NumpadTextInput.h"
#include "ui/skins/UiStyles.h"

namespace ui {

struct PadStage : stage::TestStage {
    explicit PadStage(const Options& options = {}) : TestStage(options) {
        addUiStyles(styles);
        for (const char* image : {"icons/erase@22", "icons/up@18", "icons/down@18"}) images[image] = {18, 18};
        navigator = stage::make<stage::ViewNavigator>();
        for (const auto side : {&stage::Component::setLeft, &stage::Component::setRight, &stage::Component::setTop,
                                &stage::Component::setBottom}) {
            ((*navigator).*side)(0);
        }
        application->addElement(navigator);
        openPage();
    }

    void openPage() {
        navigator->push(stage::viewClass<stage::View>());
        settle();
        navigator->activeView()->setLayout(std::make_shared<stage::VerticalLayout>());
    }
    template <class T>
    std::shared_ptr<T> add(std::shared_ptr<T> component) {
        component->setPercentWidth(100);
        navigator->activeView()->addElement(component);
        frame();
        return component;
    }

    NumericPadView* pad() const {
        for (auto& popup : (**this).popups().popups()) {
            if (auto* found = dynamic_cast<NumericPadView*>(popup.get())) return found;
        }
        return nullptr;
    }
    // Slid in, as a trader finds it.
    template <class Field>
    void openPad(Field& field) {
        tap(*field.textInput());
        advance(220);
    }
    NumpadButton* keyOf(const NumpadKey& key) const {
        NumpadButton* found = nullptr;
        for (auto& child : pad()->numpad().children()) {
            auto* button = dynamic_cast<NumpadButton*>(child.get());
            if (button && button->keyCode() == key.keyCode) found = button;
        }
        return found;
    }
    void press(const NumpadKey& key) { tap(*keyOf(key)); }
    using TestStage::press;
    // Digits, "." and "-"; "K" and "M"; "<" for the key that erases.
    void typeOnPad(std::string_view keys) {
        static constexpr std::array all{
            &NumpadKey::NUM_0, &NumpadKey::NUM_1, &NumpadKey::NUM_2, &NumpadKey::NUM_3,  &NumpadKey::NUM_4,
            &NumpadKey::NUM_5, &NumpadKey::NUM_6, &NumpadKey::NUM_7, &NumpadKey::NUM_8,  &NumpadKey::NUM_9,
            &NumpadKey::K,     &NumpadKey::M,     &NumpadKey::MINUS, &NumpadKey::PERIOD, &NumpadKey::BACKSPACE};
        static constexpr std::string_view names = "0123456789KM-.<";
        for (const char name : keys) press(*all[names.find(name)]);
    }

    std::shared_ptr<stage::ViewNavigator> navigator;
};

}  // namespace ui
