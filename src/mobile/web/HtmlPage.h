// Makes a document of a fragment of HTML, in the colours and the type size of a component's styles.
#pragma once

#include <string>

namespace stage {
class Component;
}

namespace mobile {

std::string htmlPage(const stage::Component& styled, const std::string& fragment);

}  // namespace mobile
