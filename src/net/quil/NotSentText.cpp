#include "net/quil/NotSentText.h"

#include "base/ResourceManager.h"

namespace net::quil {

std::string notSentText() {
    return base::ResourceManager::instance().getString("fxrvTextResources", "MsgCommandNotSent").value_or("");
}

}  // namespace net::quil
