// Turns one line of text into placed glyphs. The measurer reads their width and the surface draws them, so that
// what is measured is what is drawn.
#pragma once

#include <QFont>
#include <QGlyphRun>
#include <QList>
#include <string>
#include <string_view>

#include "base/drawing/TextFormat.h"
#include "qt/GenerationCache.h"

namespace qt {

struct ShapedLine {
    QList<QGlyphRun> runs;  // placed from the left end of the baseline
    base::LineMetrics metrics;
};

class LineShaper {
public:
    // Stays valid until the next call.
    const ShapedLine& shape(const base::TextFormat& format, std::string_view text);

    // The family by name, or Roboto where the device lacks it; a name like "VerdanaBold" keeps its weight.
    static QFont font(const base::TextFormat& format);

private:
    struct FontKey {
        std::string family;
        double size, letterSpacing;
        int weight;
        bool italic, underline, kerning;

        friend bool operator==(const FontKey&, const FontKey&) = default;
    };
    struct FontHash {
        std::size_t operator()(const FontKey& key) const;
    };
    struct Lines {
        QFont font;
        double height, ascent;
        GenerationCache<std::string, ShapedLine> lines{2000};
    };

    Lines& linesOf(const base::TextFormat& format);

    std::unordered_map<FontKey, Lines, FontHash> mFonts;
    Lines* mLast = nullptr;  // most lines follow one of the same format
    FontKey mLastKey{};
};

}  // namespace qt
