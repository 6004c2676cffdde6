// How the controllers of screens reach the application. They inherit these operations.
//
// Classes that know no screen (a formatter, a list, a row, a view, a store) do not: they get exactly what they need
// as arguments, from the controller that creates them.
#pragma once

namespace base {
struct Ports;
}

namespace mobile {

class IViewFactory;
class OptionsController;
class TradingApplication;
class ViewConfig;

class ApplicationAccess {
protected:
    static TradingApplication& application();
    static IViewFactory& viewFactory();
    static ViewConfig& viewConfig();
    static OptionsController& options();
    static const base::Ports& ports();
};

}  // namespace mobile
