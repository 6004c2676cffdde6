// Maps each screen to the classes that make it, and says how it is shown. Every folder registers its own screens at
// start-up, so that the view factory needs no header of any screen:
//
//     screens.add<EULAViewController, EULAView>(Screen::eula, "EULA");
//     screens.addForPhone<LoginDialogController, phone::LoginViewWithRates>(
//         Screen::login, "Login", {.replaces = true});
//
// The text names the screen in the log. The view's class decides whether the screen is a page, a popup or a trading
// dialog. A dialog that is shown in its caller's callout has `void` as its view. A controller that is not of the
// type that the screen's key names does not compile.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>

#include "base/DeviceClass.h"
#include "mobile/screens/Screen.h"
#include "stage/Component.h"
#include "stage/navigation/ViewClass.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace ui {
class PopupDialogView;
}

namespace mobile {

enum class ScreenSlide { none, page, dialog };  // `none` uses the navigator's default

template <class Controller>
struct ScreenOptions {
    std::string_view viewId = {};  // of a dialog page; a page's controller has its own
    bool replaces = false;         // the page takes the place of the one on top
    ScreenSlide slide = ScreenSlide::none;
    void (*preset)(Controller&) = nullptr;  // called on each new controller, for classes that serve several screens
    bool opensByItself = false;             // a popup that no tap of the trader opens (see stage/TapGuard.h)
};

class ScreenRegistry {
public:
    enum class Kind { page, dialogPage, popup, tradingDialog, callout };

    struct Maker {
        Kind kind;
        std::string_view logName, viewId;
        bool replaces;
        ScreenSlide slide;
        bool opensByItself;
        std::function<MadeController()> controller;
        stage::ViewClass page = nullptr;                         // for a page or a dialog page
        std::shared_ptr<stage::Component> (*popup)() = nullptr;  // for a view that floats over the application
    };

    template <class Controller>
    using Options = std::type_identity_t<ScreenOptions<Controller>>;

    // For both layouts.
    template <class Controller, class View, class Declared>
    void add(ScreenKey<Declared> screen, std::string_view logName, Options<Controller> options = {}) {
        mMakers[{screen, base::LayoutKind::any}] = makerOf<Controller, View, Declared>(logName, options);
    }
    // For one layout; it takes precedence over a maker for both.
    template <class Controller, class View, class Declared>
    void addForPhone(ScreenKey<Declared> screen, std::string_view logName, Options<Controller> options = {}) {
        mMakers[{screen, base::LayoutKind::phone}] = makerOf<Controller, View, Declared>(logName, options);
    }
    template <class Controller, class View, class Declared>
    void addForTablet(ScreenKey<Declared> screen, std::string_view logName, Options<Controller> options = {}) {
        mMakers[{screen, base::LayoutKind::tablet}] = makerOf<Controller, View, Declared>(logName, options);
    }
    template <class Controller, class PhoneView, class TabletView, class Declared>
    void addPerLayout(ScreenKey<Declared> screen, std::string_view logName, Options<Controller> options = {}) {
        addForPhone<Controller, PhoneView>(screen, logName, options);
        addForTablet<Controller, TabletView>(screen, logName, options);
    }

    // The maker for the layout of this run, or null.
    const Maker* find(ScreenId screen) const {
        auto found = mMakers.find({screen, base::DeviceClass::current().layout});
        if (found == mMakers.end()) found = mMakers.find({screen, base::LayoutKind::any});
        return found == mMakers.end() ? nullptr : &found->second;
    }

private:
    template <class Controller, class View>
    static constexpr Kind kindOf() {
        if constexpr (std::is_void_v<View>)
            return Kind::callout;
        else if constexpr (std::is_base_of_v<stage::View, View>)
            return std::is_base_of_v<ui::DialogControllerBase, Controller> ? Kind::dialogPage : Kind::page;
        else
            return std::is_base_of_v<ui::PopupDialogView, View> ? Kind::popup : Kind::tradingDialog;
    }

    template <class Controller, class View, class Declared>
    static Maker makerOf(std::string_view logName, const ScreenOptions<Controller>& options) {
        static_assert(std::is_base_of_v<Declared, Controller>, "the screen's key names another kind of controller");
        Maker maker{kindOf<Controller, View>(),
                    logName,
                    options.viewId,
                    options.replaces,
                    options.slide,
                    options.opensByItself,
                    [preset = options.preset] {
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
