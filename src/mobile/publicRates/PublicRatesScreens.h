// The screens that show prices before login.
#pragma once

namespace mobile {

struct Registries;

void registerPublicRates(const Registries& registries);  // after the charts, which must release the prices first

}  // namespace mobile
