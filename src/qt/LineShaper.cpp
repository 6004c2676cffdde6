#include "qt/LineShaper.h"

#include <QFontDatabase>
#include <QFontMetricsF>
#include <QRawFont>
#include <QTextLayout>
#include <QtEndian>
#include <algorithm>
#include <cmath>

namespace qt {

namespace {

const QString defaultFamily = QStringLiteral("Roboto");
const QString cjkFamilies = QStringLiteral("Noto Sans CJK");  // followed by JP, SC or TC

ShapedLine shapeLine(const QFont& font, double height, double ascent, std::string_view text) {
    QTextLayout layout(QString::fromUtf8(text.data(), static_cast<qsizetype>(text.size())), font);
    QTextOption option;
    option.setWrapMode(QTextOption::NoWrap);
    option.setFlags(QTextOption::IncludeTrailingSpaces);
    layout.setTextOption(option);
    layout.beginLayout();
    auto line = layout.createLine();
    if (!line.isValid()) return {{}, {0, height, ascent}};
    line.setLineWidth(1e6);
    layout.endLayout();

    auto runs = layout.glyphRuns();
    const QPointF toBaseline(0, -line.ascent());
    for (auto& run : runs) {
        auto positions = run.positions();
        for (auto& position : positions) position += toBaseline;
        run.setPositions(positions);
    }
    return {std::move(runs), {line.naturalTextWidth(), height, ascent}};
}

// The line box of the font's own head table, from which designers and browsers reckon. Qt reports a taller one,
// made for the accents of all scripts.
base::LineMetrics lineBox(const QFont& font) {
    const auto raw = QRawFont::fromFont(font);
    const auto head = raw.fontTable("hhea");
    const QFontMetricsF metrics(font);
    if (head.size() < 8 || raw.unitsPerEm() <= 0) return {0, metrics.height(), metrics.ascent()};
    const auto number = [&](int at) {
        return qFromBigEndian<qint16>(head.constData() + at) * font.pixelSize() / raw.unitsPerEm();
    };
    return {0, number(4) - number(6), number(4)};
}

}  // namespace

std::size_t LineShaper::FontHash::operator()(const FontKey& key) const {
    return qHashMulti(0, std::hash<std::string>{}(key.family), key.size, key.letterSpacing, key.weight, key.italic,
                      key.underline, key.kerning);
}

QFont LineShaper::font(const base::TextFormat& format) {
    auto family = QString::fromStdString(format.family);
    int weight = format.weight;
    if (family != defaultFamily && !QFontDatabase::hasFamily(family)) {
        if (family.contains(QLatin1String("Bold"))) weight = std::max(weight, 700);
        family = defaultFamily;
    }
    // A Chinese or Japanese family only chooses the regional forms of the characters. Figures, Latin letters and
    // the height of a line stay those of the default family, for which all layouts are made.
    const auto families = family.startsWith(cjkFamilies) ? QStringList{defaultFamily, family}
                                                         : QStringList{family, defaultFamily, cjkFamilies + " JP"};
    QFont font(families, -1, std::clamp(weight, 1, 1000), format.italic);
    font.setPixelSize(std::max(1, static_cast<int>(std::lround(format.size))));
    font.setUnderline(format.underline);
    font.setKerning(format.kerning);
    if (format.letterSpacing != 0) font.setLetterSpacing(QFont::AbsoluteSpacing, format.letterSpacing);
    font.setHintingPreference(QFont::PreferNoHinting);  // hinted widths change with the scale
    font.setStyleStrategy(QFont::StyleStrategy(QFont::PreferAntialias | QFont::NoSubpixelAntialias));
    return font;
}

LineShaper::Lines& LineShaper::linesOf(const base::TextFormat& format) {
    FontKey key{format.family, format.size,      format.letterSpacing, format.weight,
                format.italic, format.underline, format.kerning};
    if (mLast && mLastKey == key) return *mLast;
    auto found = mFonts.find(key);
    if (found == mFonts.end()) {
        auto qtFont = font(format);
        const auto box = lineBox(qtFont);
        found = mFonts.try_emplace(key, qtFont, box.height, box.ascent).first;
    }
    mLastKey = std::move(key);
    return *(mLast = &found->second);
}

const ShapedLine& LineShaper::shape(const base::TextFormat& format, std::string_view text) {
    auto& lines = linesOf(format);
    std::string key(text);
    if (auto* known = lines.lines.find(key)) return *known;
    return lines.lines.put(key, shapeLine(lines.font, lines.height, lines.ascent, text));
}

}  // namespace qt
