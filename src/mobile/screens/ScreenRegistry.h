// Which classes make each screen. Every folder enters its own at the start of the application, so that the view
// factory needs no header of any screen:
//
//     void enterLoginScreens(ScreenRegistry& screens) {
//         screens.enter<LoginDialogController, LoginView>(Screen::login);
//         screens.enter<EULAViewController, SettingsEULAView>(Screen::settingsEula, [](auto& eula) {
//             eula.setCloseEnabled(true);
//         });
//     }
#pragma once

#include <map>
#include <memory>
#include <type_traits>

#include "mobile/screens/Screen.h"
#include "mobile/screens/ViewControllerBase.h"
#include "stage/Component.h"
#include "stage/ViewClass.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

// A new controller under its own type and under those by which hosts and navigators know it.
struct MadeController {
    std::shared_ptr<void> self;
    std::shared_ptr<ui::DialogControllerBase> dialog;  // one of the two
    std::shared_ptr<ViewControllerBase> page;
};

class ScreenRegistry {
public:
    struct Maker {
        std::function<MadeController()> controller;
        stage::ViewClass page = nullptr;                         // of a page or a dialog page
        std::shared_ptr<stage::Component> (*popup)() = nullptr;  // of what floats over the application
    };

    template <class Controller, class View>
    void enter(Screen screen, void (*preset)(Controller&) = nullptr) {
        Maker maker{.controller = [preset] {
            auto controller = std::make_shared<Controller>();
            if (preset) preset(*controller);
            MadeController made{.self = controller};
            if constexpr (std::is_base_of_v<ui::DialogControllerBase, Controller>)
                made.dialog = std::move(controller);
            else
                made.page = std::move(controller);
            return made;
        }};
        if constexpr (std::is_base_of_v<stage::View, View>)
            maker.page = stage::viewClass<View>();
        else
            maker.popup = &stage::makeComponent<View>;
        mMakers[screen] = std::move(maker);
    }

    const Maker* find(Screen screen) const {
        const auto found = mMakers.find(screen);
        return found == mMakers.end() ? nullptr : &found->second;
    }

private:
    std::map<Screen, Maker> mMakers;
};

}  // namespace mobile
