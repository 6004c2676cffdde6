// Wraps an HTML fragment in a document that uses the colours and font size of a component's styles.
#pragma once

#include <string>

namespace stage {
class Component;
}

namespace mobile {

std::string htmlPage(const stage::Component& styled, const std::string& fragment, bool isIOS);

}  // namespace mobile
