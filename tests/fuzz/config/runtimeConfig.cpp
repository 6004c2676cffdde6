// Whatever a server sends as its configuration, the client goes on with one that can be asked for everything.
#include "config/RuntimeConfig.h"

#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "base/Json.h"
#include "base/fakes/MemoryResources.h"

// Gives the input, parsed as JSON, to a configuration that starts from a small built-in default,
// and then calls its getters just to see that they return. Input that yields no record ends the
// run early, but a parse failure must still carry an error text.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const base::Context context;
    const auto document = base::parseJson({reinterpret_cast<const char*>(data), size});
    if (!document && document.error().text.empty()) std::abort();
    const auto root = document ? document->object<base::Record>() : nullptr;
    if (!root) return 0;

    config::RuntimeConfig config(
        "ib",
        base::MemoryResources{
            {{"config/runtime.json",
              R"({"default": {"news": {"tweets": {"url": ["a"]}}, "demo": {"currencies": []}, "connections": {}}})"}}});
    config.setServerConfig(root);
    // Only the presence of a key is checked, not its value: after {"a": 1} the current
    // configuration must have "a".
    for (const auto& [key, value] : root->fields()) {
        if (!config.currentConfig()->has(key)) std::abort();
    }
    config.getNewsConfig(config::RuntimeConfig::NEWS_TWEETS);
    config.getDemoDefaultCurrency();
    config.getDemoCurrencies();
    config.getTextLabels();
    config.connectionTestUrl();
    return 0;
}
