/*
 * Converts descriptors to storage keys and back, and together with their values to bytes and back.
 * The type is written into neither form, so whoever reads one has to pass the type it was made
 * with; a wrong one would split a plain name at its ";" or leave a profile's key whole.
 */
#include "config/options/ExternalObjectDescriptor.h"

#include "base/Amf3.h"
#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/CharacterSet.h"
#include "base/Log.h"

namespace config {

namespace {

constexpr std::string_view keyCharacters = "iso-8859-1";

// Removes and returns the text up to the next ";", and removes that ";" too.
std::string_view takePiece(std::string_view& text) {
    // Without a ";", find returns npos and the piece is all that is left.
    const auto piece = text.substr(0, text.find(';'));
    // The limit matters for the last piece, which has no ";" behind it to remove.
    text.remove_prefix(std::min(piece.size() + 1, text.size()));
    return piece;
}

}  // namespace

std::string ExternalObjectDescriptor::toKey() const {
    if (type != ExternalObjectType::PROFILE) return name;
    return name + ";" + description + ";" + (saveOptions ? "true" : "false");
}

ExternalObjectDescriptor ExternalObjectDescriptor::fromKey(ExternalObjectType type, std::string_view key) {
    ExternalObjectDescriptor result;
    result.type = type;
    if (type == ExternalObjectType::PROFILE) {
        // The order must match toKey: "Day;my setup;true" gives the name "Day", the description
        // "my setup" and true. The key "Day" alone gives an empty description and false.
        result.name = takePiece(key);
        result.description = takePiece(key);
        result.saveOptions = takePiece(key) == "true";
    } else {
        result.name = key;
    }
    return result;
}

std::optional<std::string> ExternalObjectDescriptor::toByteArray() const {
    const auto content = base::toAmf3(value);
    if (!content) {
        base::Log::error("The object " + name + " cannot be written: " + content.error().text);
        return std::nullopt;
    }
    const auto key = base::encodeCharacterSet(toKey(), keyCharacters).value_or("");
    base::ByteWriter out;
    // Measured after the encoding, since "é" takes one byte in ISO-8859-1 but two in UTF-8.
    out.writeUint32(static_cast<std::uint32_t>(key.size()));
    out.writeBytes(key);
    out.writeBytes(*content);
    return std::move(out).bytes();
}

std::optional<ExternalObjectDescriptor> ExternalObjectDescriptor::fromByteArray(ExternalObjectType type,
                                                                                std::string_view bytes) {
    base::ByteReader in(bytes);
    const auto key = in.readBytes(in.readUint32());
    auto content = base::fromAmf3(in.rest());
    // A reader that ran past the end is reported first, as the value's own error would then only
    // be a consequence.
    if (in.failed() || !content) {
        base::Log::debug("An object cannot be read: " + (in.failed() ? "it is cut short" : content.error().text));
        return std::nullopt;
    }
    auto result = fromKey(type, base::decodeCharacterSet(key, keyCharacters).value_or(""));
    result.value = *std::move(content);
    return result;
}

}  // namespace config
