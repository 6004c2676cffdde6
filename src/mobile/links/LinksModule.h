// Builds the links at each login, and adds the client portal to the account menu.
#pragma once

namespace mobile {

struct Registries;

void registerLinks(const Registries& registries);

// Opens the portal over the main screen, without the menu. Does nothing if the session has no link to it.
void openClientPortal();

}  // namespace mobile
