// The proxy that the system's settings name for an address.
#pragma once

#include <functional>

class QUrl;

namespace qt {

// Calls back in the main thread, with an empty URL where there is no proxy. It can take many seconds: the settings
// may name a script that must be found and loaded first.
void findSystemProxy(const QUrl& address, std::function<void(const QUrl& proxy)> found);

}  // namespace qt
