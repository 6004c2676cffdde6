// The value of a style: a number, a colour, a text, an image or a factory; or absent, which is none of them.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <variant>

#include "base/drawing/Drawing.h"
#include "stage/styles/Factory.h"

namespace stage {

// An image by its resource name. With slices its corners keep their size when it is stretched.
struct StyleImage {
    std::string name;
    std::optional<base::Insets> slices;

    friend bool operator==(const StyleImage&, const StyleImage&) = default;
};

class StyleValue {
public:
    StyleValue() = default;
    StyleValue(double number) : mData(number) {}
    StyleValue(int number) : mData(static_cast<double>(number)) {}
    StyleValue(base::Colour colour) : mData(static_cast<double>(colour)) {}
    StyleValue(bool flag) : mData(flag ? 1.0 : 0.0) {}
    StyleValue(std::string text) : mData(std::move(text)) {}
    StyleValue(std::string_view text) : mData(std::string(text)) {}
    StyleValue(const char* text) : mData(std::string(text)) {}
    StyleValue(StyleImage image) : mData(std::move(image)) {}
    StyleValue(Factory factory) : mData(factory) {}

    bool isAbsent() const { return mData.index() == 0; }
    explicit operator bool() const { return !isAbsent(); }

    // The content if it is of that kind, else `otherwise`.
    double number(double otherwise = 0) const {
        auto held = std::get_if<double>(&mData);
        return held ? *held : otherwise;
    }
    base::Colour colour(base::Colour otherwise = 0) const { return static_cast<base::Colour>(number(otherwise)); }
    bool flag(bool otherwise = false) const { return number(otherwise) != 0; }
    std::string text(std::string_view otherwise = {}) const {
        auto held = std::get_if<std::string>(&mData);
        return held ? *held : std::string(otherwise);
    }
    const StyleImage* image() const { return std::get_if<StyleImage>(&mData); }
    Factory factory() const {
        auto held = std::get_if<Factory>(&mData);
        return held ? *held : Factory();
    }

    friend bool operator==(const StyleValue&, const StyleValue&) = default;

private:
    std::variant<std::monostate, double, std::string, StyleImage, Factory> mData;
};

}  // namespace stage
