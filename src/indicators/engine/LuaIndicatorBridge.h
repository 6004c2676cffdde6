// Receives the declaration of an indicator: its kind, texts, tags and parameters.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "indicators/engine/LuaParametersMetaDataBridge.h"

namespace indicators {

// Writes into a Declaration that it does not own: both that object and the resources must outlive
// the bridge. mParameters is bound to the declaration's own collection, so whatever is chained
// onto the result of declare lands there.
class LuaIndicatorBridge {
public:
    struct Declaration {
        IndicatorType type = IndicatorType::INDICATOR;
        RequiredSource source = RequiredSource::BAR;
        std::string fullName;
        std::string description;
        // The transparent comparison lets a tag be found by a string_view without building a
        // string first.
        std::map<std::string, std::string, std::less<>> tags;
        ParameterMetaDataCollection parameters;
    };

    LuaIndicatorBridge(Declaration& declaration, const LuaResourcesBridge& resources)
        : mDeclaration(declaration), mResources(resources), mParameters(declaration.parameters, resources) {}

    // Returns the place to declare the parameters.
    LuaParametersMetaDataBridge& declare(const IndicatorKind& kind) {
        mDeclaration.type = kind.type;
        mDeclaration.source = kind.source;
        mDeclaration.fullName = mResources.text(kind.name);
        mDeclaration.description = mResources.text(kind.description);
        // The group has no field of its own. It is kept as the tag "group", so a later setTag with
        // that name replaces it.
        setTag("group", mResources.text(kind.group));
        return mParameters;
    }

    // A repeated name overwrites the earlier value.
    void setTag(std::string_view name, std::string_view value) { mDeclaration.tags[std::string(name)] = value; }

private:
    Declaration& mDeclaration;
    const LuaResourcesBridge& mResources;
    LuaParametersMetaDataBridge mParameters;
};

}  // namespace indicators
