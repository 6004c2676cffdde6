#include "mobile/feeds/FeedScreens.h"

#include "mobile/feeds/sources/Feeds.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerFeeds(const Registries& registries) { Feeds::followApplication(registries.moments); }

}  // namespace mobile
