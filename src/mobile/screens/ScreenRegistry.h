// Maps each screen to the controller and view classes that make it. Every folder registers its own screens at
// start-up, so that the view factory needs no header of any screen:
//
//     screens.add<EULAViewController, EULAView>(Screen::eula);
//     screens.addForPhone<LoginDialogController, phone::LoginViewWithRates>(Screen::login);
//
// A controller that is not of the type that the screen's key names does not compile. A dialog that is shown in
// its caller's callout has `void` as its view.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <type_traits>
#include <utility>

#include "base/DeviceClass.h"
#include "mobile/screens/Screen.h"
#include "mobile/screens/ViewControllerBase.h"
#include "stage/Component.h"
#include "stage/navigation/ViewClass.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class ScreenRegistry {
public:
    struct Maker {
        std::function<MadeController()> controller;
        stage::ViewClass page = nullptr;                         // for a page or a dialog page
        std::shared_ptr<stage::Component> (*popup)() = nullptr;  // for a view that floats over the application
    };

    // Called on each new controller, for classes that serve several screens.
    template <class Controller>
    using Preset = std::type_identity_t<void (*)(Controller&)>;

    // For both layouts.
    template <class Controller, class View, class Declared>
    void add(ScreenKey<Declared> screen, Preset<Controller> preset = nullptr) {
        mMakers[{screen, base::LayoutKind::any}] = makerOf<Controller, View, Declared>(preset);
    }
    // For one layout; it takes precedence over a maker for both.
    template <class Controller, class View, class Declared>
    void addForPhone(ScreenKey<Declared> screen, Preset<Controller> preset = nullptr) {
        mMakers[{screen, base::LayoutKind::phone}] = makerOf<Controller, View, Declared>(preset);
    }
    template <class Controller, class View, class Declared>
    void addForTablet(ScreenKey<Declared> screen, Preset<Controller> preset = nullptr) {
        mMakers[{screen, base::LayoutKind::tablet}] = makerOf<Controller, View, Declared>(preset);
    }
    template <class Controller, class PhoneView, class TabletView, class Declared>
    void addPerLayout(ScreenKey<Declared> screen, Preset<Controller> preset = nullptr) {
        addForPhone<Controller, PhoneView>(screen, preset);
        addForTablet<Controller, TabletView>(screen, preset);
    }

    // The maker for the layout of this run, or null.
    const Maker* find(ScreenId screen) const {
        auto found = mMakers.find({screen, base::DeviceClass::current().layout});
        if (found == mMakers.end()) found = mMakers.find({screen, base::LayoutKind::any});
        return found == mMakers.end() ? nullptr : &found->second;
    }

private:
    template <class Controller, class View, class Declared>
    static Maker makerOf(Preset<Controller> preset) {
        static_assert(std::is_base_of_v<Declared, Controller>, "the screen's key names another kind of controller");
        Maker maker{.controller = [preset] {
            auto controller = std::make_shared<Controller>();
            if (preset) preset(*controller);
            MadeController made{.declared = std::shared_ptr<Declared>(controller)};
            if constexpr (std::is_base_of_v<ui::DialogControllerBase, Controller>)
                made.dialog = std::move(controller);
            else
                made.page = std::move(controller);
            return made;
        }};
        if constexpr (std::is_base_of_v<stage::View, View>)
            maker.page = stage::viewClass<View>();
        else if constexpr (!std::is_void_v<View>)
            maker.popup = &stage::makeComponent<View>;
        return maker;
    }

    std::map<std::pair<ScreenId, base::LayoutKind>, Maker> mMakers;
};

}  // namespace mobile
