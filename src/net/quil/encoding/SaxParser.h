// Walks through the XML of the trading servers and tells a handler what it meets.
//
// It knows elements, attributes in double quotes, texts, CDATA sections, declarations and comments, and no
// entities. It never fails: what it cannot read it passes over, or it ends there. Its tolerances are those that the
// servers count on, so no other reader can stand in for it.
#pragma once

#include <string_view>

namespace net::quil {

class ISaxContentHandler;

class SaxParser {
public:
    void parse(std::string_view text, ISaxContentHandler& handler);
};

}  // namespace net::quil
