// Starts the push notifications with the application, and adds their dialog to the account menu.
#pragma once

namespace mobile {

struct Registries;

void registerPush(const Registries& registries);

}  // namespace mobile
