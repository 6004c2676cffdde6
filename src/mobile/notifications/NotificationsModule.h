// Registers the life-cycle steps and styles of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerNotifications(const Registries& registries);

}  // namespace mobile
