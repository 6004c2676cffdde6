// Bill Williams's Alligator: three averages of the median price, each shifted into the future.
#include <array>

#include "indicators/overlays/AlligatorParameters.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// The three lines differ in their parameters alone, so one table drives both the declarations and
// the streams. A change to a row reaches both at once.
class ALLIGATORImpl final : public IndicatorImpl {
    struct Row {
        std::string_view id;
        std::string_view suffix;
        // The ids here are read back in Prepare(), and alligatorPeriodsText() spells out the same
        // ids, so renaming one means changing both places.
        IntegerParameter periods;
        IntegerParameter shift;
        LineParameters line;
    };
    static constexpr std::array<Row, 3> rows{{
        {"Jaw",
         ".Jaw",
         {"JawN", 13},
         {"JawS", 8},
         {"JawC", "JawW", "JawSt", 0x0000FF, {"param_Jaw_line_name", "param_Jaw_line_desc"}}},
        {"Teeth",
         ".Teeth",
         {"TeethN", 8},
         {"TeethS", 5},
         {"TeethC", "TeethW", "TeethSt", 0xFF0000, {"param_Teeth_line_name", "param_Teeth_line_desc"}}},
        {"Lips",
         ".Lips",
         {"LipsN", 5},
         {"LipsS", 3},
         {"LipsC", "LipsW", "LipsSt", 0x00FF00, {"param_Lips_line_name", "param_Lips_line_desc"}}},
    }};

    void Init(LuaIndicatorBridge& indicator) const override {
        auto& declared = indicator.declare(overlay(RequiredSource::BAR, "Bill Williams")).addGroup(GROUP_CALC);
        // The rows are walked twice so that the numbers land in the calculation group and the
        // lines in the style group.
        for (const auto& row : rows) declared.addInteger(row.periods).addInteger(row.shift);
        declared.addString("MTH", "SMMA", smoothingMethods).addGroup(GROUP_STYLE);
        for (const auto& row : rows) declared.addLine(row.line);
    }

    void Prepare() override {
        const auto method = parameters().getString("MTH");
        // The choices include a method that is not installed. Testing here gives the user a
        // readable message before create() is asked for it.
        require(isRegistered(method), text("assert_MTHNotNull1") + " " + method + text("assert_MTHNotNull2"));
        name(", ", {alligatorPeriodsText(parameters()), method});
        for (const auto& row : rows) {
            const auto average = create(method, source().median, {parameters().getPeriods(row.periods.id)});
            const int shift = parameters().getShift(row.shift.id);
            // The stream starts later by the shift and reaches past the source by the same amount.
            // If the average starts at 12 and the shift is 8, the line starts at 20 and ends 8
            // periods after the last bar.
            const auto output = addStream({.id = row.id,
                                           .line = row.line,
                                           .first = average.first() + shift,
                                           .suffix = row.suffix,
                                           .extent = shift});
            mLines.push_back({average, shift, output});
        }
    }

    // Each average is computed at the current bar but stored ahead of it: with a shift of 8, the
    // value of bar 100 goes to period 108. The extent of the stream makes room for this at the
    // end.
    void Update(int p) override {
        for (auto& [average, shift, output] : mLines)
            if (p >= average.first()) output.set(p + shift, average.compute(p));
    }

    // The order of the fields matters, since both push_back() in Prepare() and the structured
    // binding in Update() rely on it.
    struct Line {
        Nested average;
        int shift;
        Output output;
    };
    std::vector<Line> mLines;
};

}  // namespace

IndicatorImplPtr createALLIGATOR() { return std::make_unique<ALLIGATORImpl>(); }

}  // namespace indicators::overlays
