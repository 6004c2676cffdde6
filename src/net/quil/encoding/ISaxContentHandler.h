// Receives the elements and texts that a SaxParser finds.
#pragma once

#include <string_view>

namespace net::quil {

class SaxTag;

class ISaxContentHandler {
public:
    virtual ~ISaxContentHandler() = default;

    virtual void startElement(const SaxTag& tag) = 0;
    virtual void endElement(const SaxTag& tag) = 0;
    virtual void processText(std::string_view text) = 0;
};

}  // namespace net::quil
