#include "mobile/shell/ApplicationAccess.h"

#include "mobile/shell/TradingApplication.h"

namespace mobile {

TradingApplication& ApplicationAccess::application() { return TradingApplication::instance(); }
IViewFactory& ApplicationAccess::viewFactory() { return application().viewFactory(); }
ViewConfig& ApplicationAccess::viewConfig() { return application().viewConfig(); }
OptionsController& ApplicationAccess::options() { return application().options(); }
const base::Ports& ApplicationAccess::ports() { return application().ports(); }

}  // namespace mobile
