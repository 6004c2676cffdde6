// The pivot and its support and resistance levels, from the previous candle of a longer period.
//
// The levels of the current candle are drawn as lines with labels. The historical mode also has a stream per level.
#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "base/NumberText.h"
#include "indicators/engine/LuaIndicatorHostBridge.h"
#include "indicators/overlays/Overlays.h"
#include "indicators/overlays/PivotLevels.h"
#include "indicators/overlays/PivotReference.h"

namespace indicators::overlays {

namespace {

// Prepare turns the parameters into a list of lines and, if the period suits the chart, a
// reference that supplies the longer candles. Update computes the levels from the candle before
// the bar's own, writes them to the streams of the historical mode, and at the last bar has
// ShowLevels draw them across the current candle. When data has finished loading,
// AsyncOperationFinished starts the calculation again from the first bar.
class PIVOTImpl final : public IndicatorImpl {
    static constexpr Alternative showModes[]{{"TODAY", "R_SMODE_TODAY"}, {"HIST", "R_SMODE_HIST"}};
    static constexpr Alternative labelLocations[]{
        {"E", "R_LABEL_LOC_E"}, {"B", "R_LABEL_LOC_B"}, {"A", "R_LABEL_LOC_A"}};
    // Indexed by level number, so the order must follow PivotLevel.
    static constexpr std::array<base::Colour, pivotLevelCount> colors{
        0xC0C0C0, 0xFF0000, 0xE00000, 0xC00000, 0xA00000, 0x00FF00, 0x00E000, 0x00C000, 0x00A000};
    static constexpr LineParameters midpointLine{
        "clrMP", "widthMP", "styleMP", 0x808080, {"R_MIDPOINT_name", "R_MIDPOINT_desc"}, LineStyle::Dot};
    // The position in this table gives both the caption and the id: the pair P and S1 is at index
    // 2, so it is drawn as M2 with id 21.
    static constexpr std::array<std::pair<PivotLevel, PivotLevel>, 6> midpoints{
        {{S2, S3}, {S1, S2}, {P, S1}, {P, R1}, {R1, R2}, {R2, R3}}};

    // The ids of the drawn elements. A level's line has the level's number; a line's end label has the line's id.
    static constexpr int PID = 9;
    static constexpr int firstMidpointId = 19;
    // Must stay above the largest line id, or a start label would take the id of another end
    // label.
    static constexpr int startLabelOffset = 100;

    // The parameter ids and text keys of one level, which all contain its name.
    struct LevelKeys {
        explicit LevelKeys(int level) : level(level), name(pivotLevelNames[level]) {}
        LineParameters line() const { return {color, width, style, colors[level], {caption, description}}; }

        int level;
        // Must be declared before the strings below, which are built from it: members are
        // initialised in the order of their declaration.
        std::string name;
        std::string color = "clr" + name, width = "width" + name, style = "style" + name, show = "show" + name;
        std::string caption = "R_" + name + "_name", description = "R_" + name + "_desc",
                    showCaption = "R_SHOW_" + name;
    };

    struct Line {
        int level;
        std::string caption;
        LineLook look;
        Output stream;  // in the historical mode
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        auto& declared = indicator
                             .declare({IndicatorType::INDICATOR, RequiredSource::BAR, "Support/Resistance",
                                       "R_NAME", "R_DESCRIPTION"})
                             .addGroup("R_PARAMS")
                             .addString("BS", "D1")
                             .setFlag("BS", ParameterMetaData::FLAG_PERIODS)
                             .addString("CalcMode", "Pivot", pivotModeChoices)
                             .addGroup("R_STYLE")
                             .addString("ShowMode", "TODAY", showModes)
                             .addString("LabelLoc", "E", labelLocations);
        for (int level = 0; level < pivotLevelCount; ++level) {
            const LevelKeys keys(level);
            declared.addLine(keys.line());
            // The pivot has no such switch: addLine and isPresent also treat it as shown
            // regardless.
            if (level != P) declared.addBoolean(keys.show, true, {keys.showCaption, keys.showCaption + "_1"});
        }
        declared.addBoolean("ShowMP", false, {"R_SHOW_MIDPOINT", "R_SHOW_MIDPOINT_1"}).addLine(midpointLine);
    }

    void Prepare() override {
        const bool isHistorical = choice("ShowMode", showModes, "R_SMODE_ERR") == 1;
        // The cast needs the choices to be listed in the order of the PivotMode values.
        mMode = static_cast<PivotMode>(choice("CalcMode", pivotModeChoices, "R_MODE_ERR"));
        const auto labels = labelLocations[choice("LabelLoc", labelLocations, "L_LABEL_LOC_ERR")].value;
        // "E" labels the end, "B" the start, and "A" passes both tests.
        mHasEndLabels = labels != "B";
        mHasStartLabels = labels != "E";
        if (parameters().getBoolean("ShowMP")) mMidpointLook = parameters().getLook(midpointLine);
        name(",", {parameters().getString("CalcMode")});

        // Filled in both modes, because Update compares the pivot with that of the previous bar.
        mPivot = addInternalStream();
        // Needs mMode, which decides the captions, so it comes after the mode has been read.
        for (int level = 0; level < pivotLevelCount; ++level) addLine(LevelKeys(level), isHistorical);
        prepareReference();
    }

    // The position of the parameter's value among its alternatives.
    int choice(std::string_view id, std::span<const Alternative> alternatives, std::string_view error) const {
        const auto value = parameters().getString(id);
        const auto found = std::ranges::find(alternatives, value, &Alternative::value);
        require(found != alternatives.end(), text(error) + ": " + value);
        return static_cast<int>(found - alternatives.begin());
    }

    void addLine(const LevelKeys& keys, bool isHistorical) {
        if (keys.level != P && !parameters().getBoolean(keys.show)) return;
        const bool showsRatio = mMode == PivotMode::FibonacciR && !isHistorical;
        Line line{keys.level, showsRatio ? base::toText(retracements[keys.level]) : keys.name,
                  parameters().getLook(keys.line())};
        // Update writes no value for an absent level, so the streams other than the pivot's may
        // stay empty.
        if (isHistorical)
            line.stream = addStream(
                {.id = keys.name, .line = keys.line(), .suffix = "." + keys.name, .mayStayEmpty = keys.level != P});
        mLines.push_back(std::move(line));
    }

    // A period that does not suit the chart is no error: the chart's period can change, and the indicator must
    // stay.
    void prepareReference() {
        const auto code = parameters().getString("BS");
        const auto barSize = prices::Period::fromBarSize(code);
        require(barSize.has_value(), text("R_PERIOD_ERR3") + ": " + code);
        const auto now = host().getServerTime();
        // Compares the candles that contain the present time. Returning here leaves mReference
        // empty, and Update then does nothing.
        if (getcandle(source().barSize(), now).length() > getcandle(*barSize, now).length())
            return host().setStatus(text("R_PERIOD_ERR1"));
        if (barSize->getUnit() == prices::PeriodUnit::TICK) return host().setStatus(text("R_PERIOD_ERR2"));

        mReference.emplace(host(), source(), *barSize, text("R_LOAD_ERR"));
        // With equal periods each bar has its own levels, and breaks would cut the lines at almost
        // every bar.
        mHasBreaks = source().barSize() != *barSize;
        mScale = std::pow(10.0, source().getPrecision());
    }

    void Update(int p) override {
        const auto bar = mReference ? mReference->barBefore(source().date(p)) : std::nullopt;
        if (!bar) return;
        const auto levels = pivotLevels(mMode, *bar);
        // The pivot stands for the whole set: a move of more than one unit of the last decimal,
        // 0.0001 at precision 4, marks the start of a new candle's levels.
        const bool isStep = mHasBreaks && mPivot.hasData(p - 1) && std::abs(levels[P] - mPivot[p - 1]) > 1 / mScale;
        mPivot.set(p, levels[P]);
        for (auto& line : mLines) {
            if (!line.stream || !isPresent(line.level, levels)) continue;
            line.stream.set(p, levels[line.level]);
            // Also called with false, so that a recalculated bar can lose an earlier break. The
            // pivot's own line stays joined.
            line.stream->setBreak(p, isStep && line.level != P);
        }
        if (p == source().last()) ShowLevels(levels, mReference->candleAt(source().date(p)));
    }

    bool AsyncOperationFinished(int cookie, bool success, std::string_view) override {
        mReference->onOperationFinished(cookie, success);
        // Bars calculated before the candles arrived were left without levels, so the calculation
        // starts over.
        instance().updateFrom(0);
        return false;
    }

    // A level of 0 means that there is none; the pivot counts as present even at 0.
    static bool isPresent(int level, const PivotLevels& levels) { return level == P || levels[level] != 0; }

    void ShowLevels(const PivotLevels& levels, const Candle& candle) {
        for (const auto& line : mLines) {
            const int id = line.level == P ? PID : line.level;
            if (isPresent(line.level, levels)) {
                draw(id, line.caption, levels[line.level], line.look, candle);
            } else {
                // A level can be absent after having been drawn for an earlier candle, so its line
                // and both labels are taken away.
                host().removeLine(id);
                host().removeLabel(id);
                host().removeLabel(id + startLabelOffset);
            }
        }
        for (int index = 0; mMidpointLook && index < std::ssize(midpoints); ++index) {
            const double a = levels[midpoints[index].first];
            const double b = levels[midpoints[index].second];
            // A midpoint needs both of its levels; with 100 and 98 it is drawn at 99.
            if (a != 0 && b != 0)
                draw(firstMidpointId + index, "M" + base::toText(index), (a + b) / 2, *mMidpointLook, candle);
        }
    }

    void draw(int id, const std::string& caption, double value, const LineLook& look, const Candle& candle) {
        // Only the text is rounded, to the instrument's precision: at a scale of 10000, 1.23456 is
        // shown as 1.2346. The line and the labels are placed at the exact value.
        const auto rounded = base::toText(std::floor(value * mScale + 0.5) / mScale);
        host().drawLine(id, {candle.start, value, candle.end, value}, look, caption + "(" + rounded + ")");
        if (mHasEndLabels) host().drawLabel(id, candle.end, value, caption);
        if (mHasStartLabels) host().drawLabel(id + startLabelOffset, candle.start, value, caption);
    }

    PivotMode mMode = PivotMode::Pivot;
    std::optional<PivotReference> mReference;  // none when the period does not suit the chart
    Output mPivot;
    std::vector<Line> mLines;  // of the levels that are shown
    std::optional<LineLook> mMidpointLook;
    bool mHasEndLabels = false, mHasStartLabels = false;
    bool mHasBreaks = false;  // the levels of two candles are not joined
    double mScale = 1;        // 10 to the power of the instrument's precision
};

}  // namespace

IndicatorImplPtr createPIVOT() { return std::make_unique<PIVOTImpl>(); }

}  // namespace indicators::overlays
