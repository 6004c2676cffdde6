// Registers the deposit pages, their styles and their entries in the account menu.
#pragma once

namespace mobile {

struct Registries;

void registerDeposits(const Registries& registries);  // after the links, one of which may name the service

}  // namespace mobile
