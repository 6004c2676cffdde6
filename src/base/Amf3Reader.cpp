/*
 * Turns AMF3 bytes into values by recursive descent: read() takes a marker, readMarked() chooses
 * the method for it, and arrays and objects come back to read() for their content. Texts, objects
 * and traits are entered in three tables in the order in which they are met, and a later reference
 * is an index into one of them, so the order of entries must match the writer's. Errors are kept
 * in the byte reader rather than returned, so loops ask failed() in each round.
 */
#include <cmath>

#include "base/Amf3.h"
#include "base/Amf3Format.h"
#include "base/ByteArray.h"
#include "base/ByteReader.h"
#include "base/Map.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "base/Utf8.h"
#include "base/XmlNode.h"

namespace base {
namespace {

// The function makes an empty object, which then fills itself through readExternal().
struct ReadableClass {
    std::string_view alias;
    std::shared_ptr<Amf3Externalizable> (*make)();
};

constexpr ReadableClass readableClasses[] = {
    {"Map", []() -> std::shared_ptr<Amf3Externalizable> { return std::make_shared<Map>(); }},
};

XmlNodeRef readStoredXml(std::string_view text) {
    // A text is XML too, so it's read as the content of an element.
    const auto holder = XmlNode::parse("<xml>" + std::string(text) + "</xml>");
    // A text such as "a & b" isn't well-formed and is kept as a plain text node.
    if (!holder) return XmlNode::textNode(toUtf8(text));
    return (*holder)->children().empty() ? XmlNode::textNode("") : (*holder)->children().front();
}

}  // namespace

Result<Value> fromAmf3(std::string_view bytes) {
    ByteReader in(bytes);
    auto value = Amf3Reader(in).read();
    // An absent value is also what a valid undefined marker gives, so only the byte reader can
    // tell whether reading failed.
    if (in.failed()) return Error{1, "AMF3: the bytes are cut or malformed"};
    if (!in.atEnd()) return Error{1, "AMF3: there is more than one value"};
    return value;
}

bool Amf3Reader::failed() const { return mIn.failed(); }

void Amf3Reader::fail() { mIn.fail(); }

Value Amf3Reader::failure() {
    fail();
    return {};
}

bool Amf3Reader::takeCopy(std::size_t bytes) {
    // Compared before subtracting, as the unsigned rest would wrap around to a huge allowance.
    if (bytes > mLeft.copiedBytes) return false;
    mLeft.copiedBytes -= bytes;
    return true;
}

Value Amf3Reader::read() {
    // Each value of any kind costs one of the allowance. Returning before the depth is raised
    // keeps the depth balanced; 128 calls may be nested, and the next one fails.
    if (mDepth >= amf3::maxDepth || mLeft.values == 0) return failure();
    --mLeft.values;
    ++mDepth;
    auto value = readMarked(mIn.readUint8());
    --mDepth;
    return failed() ? Value() : value;
}

Value Amf3Reader::readMarked(std::uint8_t marker) {
    switch (marker) {
        case amf3::undefinedMarker:
            return {};
        case amf3::nullMarker:
            return nullptr;
        case amf3::falseMarker:
            return false;
        case amf3::trueMarker:
            return true;
        case amf3::integerMarker:
            // Moves bit 28 to the top and back down, which copies the sign: 0x1FFFFFFF becomes
            // 0xFFFFFFF8 and then -1.
            return static_cast<std::int32_t>(readUint29() << 3) >> 3;  // the 29th bit is the sign
        case amf3::realMarker:
            return mIn.readDouble();
        case amf3::textMarker:
            return readText();
        case amf3::timeMarker:
            return readTime();
        case amf3::arrayMarker:
            return readArray();
        case amf3::objectMarker:
            return readObject();
        case amf3::oldXmlMarker:
        case amf3::xmlMarker:
        case amf3::byteArrayMarker:
            return readContent(marker);
        default:
            return failure();
    }
}

Value Amf3Reader::referred(std::uint32_t index) {
    // Absent objects are still being read: one that holds itself would never be freed.
    if (index >= mObjects.size() || mObjects[index].isAbsent()) return failure();
    return mObjects[index];
}

Value Amf3Reader::readTime() {
    const auto header = readUint29();
    // A clear lowest bit means a reference, and the rest is the index: header 4 stands for object
    // 2. Times, contents, arrays and objects share this one table.
    if ((header & 1) == 0) return referred(header >> 1);
    constexpr double farthest = 8.64e15;  // the year 275760
    const double milliseconds = mIn.readDouble();
    // NaN fails this comparison too. An invalid time becomes null but still takes its place in the
    // table, or later references would be off by one.
    const bool valid = std::abs(milliseconds) <= farthest;
    return mObjects.emplace_back(valid ? Value(CivilTime(static_cast<std::int64_t>(milliseconds))) : nullptr);
}

Value Amf3Reader::readContent(std::uint8_t marker) {
    const auto header = readUint29();
    if ((header & 1) == 0) return referred(header >> 1);
    const auto bytes = mIn.readBytes(header >> 1);
    if (marker == amf3::byteArrayMarker)
        return mObjects.emplace_back(std::make_shared<ByteArray>(std::string(bytes)));
    return mObjects.emplace_back(readStoredXml(bytes));
}

Value Amf3Reader::readArray() {
    const auto header = readUint29();
    if ((header & 1) == 0) return referred(header >> 1);
    // The place is taken before the content is read, because objects inside get the numbers after
    // it. It is kept as an index, since reading them may move the vector's entries.
    const auto place = mObjects.size();
    mObjects.emplace_back();

    std::vector<Record::Field> named;
    for (auto name = readText(); !name.empty() && !failed(); name = readText()) named.emplace_back(name, read());
    std::vector<Value> items;
    // The count comes from the input and may be far larger than the bytes that follow, so no space
    // is reserved for it and the first error ends the loop.
    for (auto count = header >> 1; count > 0 && !failed(); --count) items.push_back(read());
    if (failed()) return {};
    if (named.empty()) return mObjects[place] = std::make_shared<ValueList>(std::move(items));
    // An array with names is a record, whose numbered members follow.
    for (std::size_t i = 0; i < items.size(); ++i) named.emplace_back(base::toText(i), std::move(items[i]));
    return mObjects[place] = std::make_shared<Record>(std::move(named));
}

Value Amf3Reader::readObject() {
    const auto header = readUint29();
    if ((header & 1) == 0) return referred(header >> 1);
    const auto traits = readTraits(header);
    if (!traits) return failure();
    // Traits have a table of their own, so reading them first doesn't disturb the numbering of
    // objects.
    const auto place = mObjects.size();
    mObjects.emplace_back();
    auto value = traits->externalizable ? readExternalizable(traits->alias) : readMembers(*traits);
    return mObjects[place] = failed() ? Value() : std::move(value);
}

Value Amf3Reader::readExternalizable(const std::string& alias) {
    for (const auto& readable : readableClasses) {
        if (readable.alias != alias) continue;
        const auto object = readable.make();
        // The object reads through this same reader, so its content shares the tables, the depth
        // and the limits.
        object->readExternal(*this);
        return object;
    }
    return failure();
}

Value Amf3Reader::readMembers(const Traits& traits) {
    std::vector<Record::Field> fields;
    for (const auto& member : traits.members) {
        // Every object that refers to the same traits copies their names again, so the names count
        // as copied bytes: 1000 objects with 100 names each make 100,000 copies from a short
        // input.
        if (failed() || !takeCopy(member.size())) return failure();
        fields.emplace_back(member, read());
    }
    if (traits.dynamic)
        for (auto name = readText(); !name.empty() && !failed(); name = readText())
            fields.emplace_back(name, read());
    return std::make_shared<Record>(std::move(fields));
}

std::shared_ptr<const Amf3Reader::Traits> Amf3Reader::readTraits(std::uint32_t header) {
    // With bit 1 clear the traits are a reference and the index starts at bit 2: header 5 means
    // traits 1. An unknown index gives null, which the caller turns into a failure.
    if ((header & 2) == 0) return header >> 2 < mTraits.size() ? mTraits[header >> 2] : nullptr;
    auto traits = std::make_shared<Traits>();
    traits->externalizable = header & amf3::externalizableTraits;
    traits->dynamic = header & amf3::dynamicTraits;
    traits->alias = readText();
    // The number of member names starts at bit 4; header 11 means dynamic traits without any.
    for (auto count = header >> 4; count > 0 && !failed(); --count) traits->members.push_back(readText());
    return mTraits.emplace_back(std::move(traits));
}

std::string Amf3Reader::readText() {
    const auto header = readUint29();
    const auto index = header >> 1;
    if (header & 1) {
        auto text = toUtf8(mIn.readBytes(index));
        // Empty texts never enter the table. The writer leaves them out too, and the indexes agree
        // only if both do.
        if (!text.empty()) mTexts.push_back(text);
        return text;
    }
    if (index >= mTexts.size() || !takeCopy(mTexts[index].size())) {
        fail();
        return {};
    }
    return mTexts[index];
}

// Each of the first three bytes gives seven bits, and its top bit says that more follow: 0x81 0x00
// is 1 * 128 + 0 = 128.
std::uint32_t Amf3Reader::readUint29() {
    std::uint32_t number = 0;
    for (int i = 0; i < 3; ++i) {
        const auto byte = mIn.readUint8();
        number = number << 7 | (byte & 0x7F);
        if (byte < 0x80) return number;
    }
    // The fourth byte has no such mark and gives all its eight bits, 21 + 8 = 29 in total.
    return number << 8 | mIn.readUint8();
}

}  // namespace base
