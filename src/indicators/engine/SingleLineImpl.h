// The base of the many indicators that have one period count and draw one line.
#pragma once

#include <optional>
#include <string_view>

#include "indicators/engine/IndicatorImpl.h"

namespace indicators {

class SingleLineImpl : public IndicatorImpl {
public:
    struct Declaration {
        IndicatorKind kind;
        IntegerParameter periods;
        LineParameters line;
        std::string_view streamId;
        std::string_view separator = ", ";  // in the instance's name
        std::string_view label;             // where it is left out, the stream's id
        std::optional<LevelParameters> levels;
    };

    void Init(LuaIndicatorBridge& indicator) const final {
        auto& parameters = indicator.declare(mDeclaration.kind)
                               .addGroup(GROUP_CALC)
                               .addPeriods(mDeclaration.periods)
                               .addGroup(GROUP_STYLE)
                               .addLine(mDeclaration.line);
        if (mDeclaration.levels) parameters.addLevels(*mDeclaration.levels);
    }

    void Prepare() final {
        mN = parameters().getPeriods(mDeclaration.periods.id);
        name(mDeclaration.separator, {mN});
        prepareLine();
    }

protected:
    explicit SingleLineImpl(const Declaration& declaration) : mDeclaration(declaration) {}

    virtual void prepareLine() = 0;  // calls `addLine`

    // The line starts that many periods after the source.
    void addLine(int warmUp, std::optional<int> precision = {}) {
        mLine = addStream({.id = mDeclaration.streamId,
                           .line = mDeclaration.line,
                           .first = source().first() + warmUp,
                           .label = mDeclaration.label,
                           .precision = precision});
    }

    int mN = 0;
    Output mLine;

private:
    const Declaration& mDeclaration;  // a constant of the subclass
};

}  // namespace indicators
