/*
 * Rewrites HTML so that plain tags carry the styles and the look of links, and reads a title and a
 * preview from it. extendStyles first runs styleFonts, which parses the style sheet and adds
 * matching rules to font tags as attributes, then decorateLinks. Both find elements with
 * ElementSearch on a lower-case copy and cut the original at the same positions, so lowering the
 * case must keep the length. buildHTMLPreview works apart from this, as a state machine over the
 * characters.
 */
#include "model/message/MessageMarkup.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <vector>

#include "base/AsciiCase.h"
#include "base/NumberText.h"

namespace model {

namespace {

constexpr auto nowhere = std::string_view::npos;

// Searches one text for one word from ever later positions, and reads the text once in all.
class ForwardSearch {
public:
    ForwardSearch(std::string_view text, std::string word)
        : mText(text), mWord(std::move(word)), mFound(mText.find(mWord)) {}

    // Positions must not fall from call to call. A match at or after the position is reused and
    // nowhere is final, so asking for an earlier position could miss a word lying there.
    std::size_t from(std::size_t position) {
        if (mFound != nowhere && mFound < position) mFound = mText.find(mWord, position);
        return mFound;
    }
    std::size_t length() const { return mWord.size(); }

private:
    std::string_view mText;
    std::string mWord;
    std::size_t mFound;
};

struct Element {
    std::size_t start;
    std::size_t end;
};

// Finds the elements of one tag name from the front to the back of a text in lower case.
class ElementSearch {
public:
    // The bracket or blank after the name keeps a search for "a" from stopping at tags such as
    // abbr. The name must be in lower case like the text.
    ElementSearch(std::string_view lower, const std::string& name)
        : mBare(lower, "<" + name + ">"),
          mWithAttributes(lower, "<" + name + " "),
          mClosing(lower, "</" + name + ">"),
          mSelfClosing(lower, "/>") {}

    std::optional<Element> next(std::size_t from) {
        std::size_t start = mBare.from(from);
        if (start == nowhere) start = mWithAttributes.from(from);
        if (start == nowhere) return std::nullopt;
        for (ForwardSearch* closing : {&mClosing, &mSelfClosing}) {
            // The end lies just past the closing mark. Passing it to the next call goes on behind
            // the element and keeps positions rising, as ForwardSearch requires.
            if (const std::size_t end = closing->from(start); end != nowhere)
                return Element{start, end + closing->length()};
        }
        return std::nullopt;
    }

private:
    ForwardSearch mBare;
    ForwardSearch mWithAttributes;
    ForwardSearch mClosing;
    ForwardSearch mSelfClosing;
};

// The value of an attribute anywhere in the element; only values in double quotes count.
std::optional<std::string_view> findAttribute(std::string_view html, Element element, std::string_view name) {
    const std::string opening = std::string(name) + "=\"";
    // The attribute has to begin inside the element. For "class" the opening has 7 characters:
    // with an element end of 50 the search covers 56, so the last possible start is 49.
    const auto searched = html.substr(0, std::min(html.size(), element.end + opening.size() - 1));
    const std::size_t found = searched.find(opening, element.start);
    if (found == nowhere) return std::nullopt;
    const std::size_t value = found + opening.size();
    const std::size_t quote = html.find('"', value);
    if (quote == nowhere) return std::nullopt;
    return html.substr(value, quote - value);
}

std::string attributeText(std::string_view name, std::string_view value) {
    return " " + std::string(name) + "=\"" + std::string(value) + "\"";
}

using StyleRule = std::map<std::string, std::string>;
using StyleRules = std::map<std::string, StyleRule>;

// Reads the characters of a style sheet; a declaration counts once its ";" has come.
StyleRules parseStyles(std::string_view sheet) {
    enum class State { between, selector, property, value };
    StyleRules rules;
    // Points into the map, whose nodes stay in place when further rules are inserted; null outside
    // braces, where declarations have no rule to go to.
    StyleRule* rule = nullptr;
    std::string selector, property, value;
    State state = State::between;
    // For ".a { color: red; }" the selector collects ".a", the brace opens its rule, the colon
    // switches from property to value, and the semicolon stores color as "red".
    for (const char c : sheet) {
        switch (c) {
            case ' ':
            case '\r':
            case '\n':
                break;
            case ';':
                if (state != State::value) break;
                if (rule) (*rule)[property] = value;
                property.clear();
                value.clear();
                state = State::property;
                break;
            case '}':
                rule = nullptr;
                state = State::between;
                break;
            case '{':
                // A selector that comes again starts with an empty rule, and its earlier
                // declarations are lost.
                rule = &(rules[selector] = {});
                selector.clear();
                property.clear();
                state = State::property;
                break;
            case ':':
                value.clear();
                state = State::value;
                break;
            default:
                if (state == State::between) state = State::selector;
                (state == State::selector ? selector : state == State::property ? property : value) += c;
        }
    }
    return rules;
}

StyleRules readStyles(std::string_view html, std::string_view lower) {
    const auto element = ElementSearch(lower, "style").next(0);
    if (!element) return {};
    const std::size_t opening = html.find("<!--", element->start);
    if (opening == nowhere) return {};
    const std::size_t begin = opening + 4;
    const std::size_t closing = html.find("-->", begin);
    if (closing == nowhere) return {};
    return parseStyles(html.substr(begin, closing - begin));
}

// Points of a style sheet are meant for 96 dots per inch.
std::string adjustFontSize(const std::string& size, double dotsPerInch) {
    // Only the leading number counts, so "12pt" is read as 12. At 160 dots per inch 12 * 96 / 160
    // = 7.2 rounds to 7; at 96 it stays 12.
    const double points = base::lenientNumber(size.substr(0, size.find_first_not_of("0123456789.")));
    const double scaled = std::floor(points * 96 / dotsPerInch + 0.5);
    // The range is checked before the cast, which is undefined for values an int cannot hold; such
    // sizes become 0.
    return std::to_string(scaled >= 0 && scaled < 10000 ? static_cast<int>(scaled) : 0);
}

std::string fontAttributes(const StyleRules& rules, const std::string& selector, double dotsPerInch) {
    const auto rule = rules.find(selector);
    if (rule == rules.end()) return {};
    std::string attributes;
    const auto add = [&](const char* property, const char* attribute, auto convert) {
        if (const auto found = rule->second.find(property); found != rule->second.end()) {
            attributes += attributeText(attribute, convert(found->second));
        }
    };
    const auto asWritten = [](const std::string& value) { return value; };
    add("font-family", "face", asWritten);
    add("font-size", "size", [&](const std::string& value) { return adjustFontSize(value, dotsPerInch); });
    add("color", "color", asWritten);
    return attributes;
}

std::string styleFonts(std::string_view html, double dotsPerInch) {
    const std::string lower = base::toLower(html);
    const StyleRules rules = readStyles(html, lower);
    if (rules.empty()) return std::string(html);
    ElementSearch fonts(lower, "font");
    std::string result;
    std::size_t copied = 0;
    for (auto font = fonts.next(0); font; font = fonts.next(font->end)) {
        std::string attributes;
        if (auto name = findAttribute(html, *font, "class"))
            attributes += fontAttributes(rules, "." + std::string(*name), dotsPerInch);
        if (auto id = findAttribute(html, *font, "id"))
            attributes += fontAttributes(rules, "#" + std::string(*id), dotsPerInch);
        // A found element has a closing mark, so there is a ">" after its start and this search
        // cannot fail. Everything before copied is already in the result; stopping short of the
        // ">" places the new attributes inside the tag.
        const std::size_t tagEnd = html.find('>', font->start);
        result.append(html, copied, tagEnd - copied).append(attributes);
        copied = tagEnd;
    }
    return result.append(html, copied);
}

std::string decorateLinks(std::string_view html) {
    const std::string lower = base::toLower(html);
    ElementSearch links(lower, "a");
    std::string result;
    std::size_t copied = 0;
    for (auto link = links.next(0); link; link = links.next(link->end)) {
        const std::size_t tagEnd = html.find('>', link->start);
        // The link is copied in two pieces so that the target lands inside its opening tag, while
        // font and underline enclose the whole element.
        result.append(html, copied, link->start - copied).append("<font color=\"#0066cc\"><u>");
        result.append(html, link->start, tagEnd - link->start).append(attributeText("target", "_blank"));
        result.append(html, tagEnd, link->end - tagEnd).append("</u></font>");
        copied = link->end;
    }
    return result.append(html, copied);
}

}  // namespace

std::string getHtmlTitle(std::string_view html) {
    constexpr std::string_view opening = "<title>";
    const std::string lower = base::toLower(html);
    const std::size_t start = lower.find(opening);
    const std::size_t end = lower.find("</title>");
    // The order check also keeps the unsigned length below from wrapping around.
    if (start == nowhere || end == nowhere || end < start + opening.size()) return {};
    return std::string(html.substr(start + opening.size(), end - start - opening.size()));
}

std::string extendStyles(std::string_view html, double dotsPerInch) {
    // Fonts are done first. Afterwards the font tags put around links would be searched as well
    // and could take the class of a font within the link.
    return decorateLinks(styleFonts(html, dotsPerInch));
}

MessagePreview buildHTMLPreview(std::string_view html) {
    enum class State { outside, tagName, tagAttributes, content, endTag, comment };
    MessagePreview preview;
    // The states to return to when elements end. For a paragraph holding "Hi", the opening tag
    // saves outside and leads to content, which collects "Hi"; the end tag then brings outside
    // back.
    std::vector<State> enclosing;
    std::string tagName;
    State state = State::outside;
    const auto enter = [&](State next) {
        enclosing.push_back(state);
        state = next;
    };
    const auto leave = [&] {
        state = enclosing.empty() ? State::outside : enclosing.back();
        if (!enclosing.empty()) enclosing.pop_back();
    };
    for (std::size_t i = 0; i < html.size(); ++i) {
        const char c = html[i];
        const std::string_view rest = html.substr(i);
        if (state == State::comment) {
            if (!rest.starts_with("-->")) continue;
            leave();
            i += 2;
        } else if (rest.starts_with("</")) {
            // An end tag replaces the content state instead of saving it, so that leave returns to
            // the state around the whole element.
            state = State::endTag;
            ++i;
        } else if (rest.starts_with("<!--")) {
            enter(State::comment);
            i += 3;
        } else if (c == '<' && rest.size() > 1) {
            enter(State::tagName);
            tagName.clear();
        } else if (c == '>') {
            if (state == State::endTag) {
                leave();
            } else if (state == State::tagName || state == State::tagAttributes) {
                preview.isShort = base::toLower(tagName) == "br";
                // This leaves the loop: what was collected before the br is the preview, marked
                // short even if nothing follows.
                if (preview.isShort) break;
                state = State::content;
            }
        } else if (state == State::tagName) {
            if (c == ' ' || c == '\t')
                state = State::tagAttributes;
            else
                tagName += c;
        } else if (state == State::content) {
            // Only characters within some element get here; text outside the tags is passed over.
            preview.text += c;
        }
    }
    return preview;
}

}  // namespace model
