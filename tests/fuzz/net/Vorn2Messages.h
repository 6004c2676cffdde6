// Decodes the messages of a fuzzer's input, which are separated by line feeds, and applies them to a data model.
#pragma once

#include <cstdint>

#include "base/Context.h"
#include "base/StringUtils.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "net/vorn2/charts/ChartProcessor.h"
#include "net/vorn2/processors/TransportMessageProcessorRegistry.h"

// Sends each decoded message through the table processors and the chart processor, then encodes it
// again. All messages share one model, so a later one meets the state that earlier ones left.
// Table changes have to stand between the before and after calls of the model.
inline void applyVorn2Messages(net::vorn2::IMessageDecoder& codec, const std::uint8_t* data, std::size_t size) {
    using net::vorn2::ChartRequest;
    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    net::vorn2::TransportMessageProcessorRegistry processors(model, [](auto) {});
    net::vorn2::ChartProcessor charts(model, {});
    for (const auto bytes : base::StringUtils::split({reinterpret_cast<const char*>(data), size}, '\n')) {
        const auto message = codec.decodeMessage(bytes);
        // A line that cannot be decoded is skipped, and the lines after it still count.
        if (!message) continue;
        model.onBeforeServerUpdate();
        if (auto* processor = processors.getProcessor(message->name())) processor->process(*message, false);
        model.onAfterServerUpdate();
        // Messages of any other name go in as answers to a properties request, so the chart
        // processor also sees ones that have nothing to do with charts.
        const bool isHistory = message->name() == "PriceHistoryResp";
        charts.processChartResponse(
            ChartRequest(isHistory ? ChartRequest::CMD_HISTORY : ChartRequest::CMD_PROPERTIES), *message);
        codec.encodeMessage(*message);
    }
}
