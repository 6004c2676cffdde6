// What news, calendar and videos bring into the application.
#pragma once

namespace mobile {

struct Registries;

void registerFeeds(const Registries& registries);

}  // namespace mobile
