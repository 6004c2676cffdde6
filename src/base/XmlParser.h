// Builds the tree of one document; callers use XmlNode::parse.
#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/XmlNode.h"

namespace base {

class XmlParser final {
public:
    XmlParser(std::string_view document, const XmlLimits& limits, bool isLenient = false)
        : mDocument(document), mLimits(limits), mIsLenient(isLenient) {}

    Result<XmlNodeRef> parse();

private:
    enum class Writing { plain, quoted, section };  // how a text is encoded in the document
    struct Binding {
        std::string_view prefix;
        std::shared_ptr<const std::string> uri;
    };
    struct OpenElement {
        XmlNodeRef node;
        std::size_t outerBindings;
    };

    void readMarkup();
    void readStartTag();
    void readAttribute(XmlNode& element);
    void readEndTag();
    void readText();
    void readSection();

    void open(XmlNodeRef element, bool closed);
    void close();
    void bindNamespaces(XmlNode& element);
    void finishText();
    bool decode(std::string_view raw, std::string& out, Writing writing);

    std::string_view readName();
    std::string_view readUntil(std::string_view end);
    bool skipBlanks();
    bool take(std::string_view text);
    std::string_view rest() const { return mDocument.substr(mPosition); }
    void count(std::size_t nodes);
    void fail(std::string_view problem);

    std::string_view mDocument;
    XmlLimits mLimits;
    const bool mIsLenient;  // accepts bare "&" and control characters in texts
    std::size_t mPosition = 0;
    std::size_t mNodes = 0;
    XmlNodeRef mRoot;
    std::vector<OpenElement> mOpen;
    std::vector<Binding> mBindings;
    std::string mText;         // since the last tag
    bool mTextCounts = false;  // it is more than whitespace between elements
    std::string mProblem;
};

}  // namespace base
