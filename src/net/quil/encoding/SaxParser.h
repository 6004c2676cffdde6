// Parses the XML of the trading servers and calls a handler for what it finds.
//
// It supports elements, attributes in double quotes, texts, CDATA sections, declarations and comments, but no
// entities. It never fails: it skips what it cannot read, or stops there. The servers rely on these tolerances, so
// a standard parser cannot replace it.
#pragma once

#include <string_view>

namespace net::quil {

class ISaxContentHandler;

class SaxParser {
public:
    void parse(std::string_view text, ISaxContentHandler& handler);
};

}  // namespace net::quil
