// Builds the links at each login, and adds the client portal to the account menu.
#pragma once

namespace mobile {

struct Registries;

void registerLinks(const Registries& registries);

}  // namespace mobile
