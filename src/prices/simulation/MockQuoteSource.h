// A developer aid: invents live quotes, as a random walk from the last tick that a transport delivers.
#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "base/Loop.h"
#include "prices/transport/IQuoteSource.h"
#include "prices/transport/ITransport.h"

namespace prices {

class MockQuoteSubscription;

class MockQuoteSource final : public IQuoteSource {
public:
    MockQuoteSource(base::Loop& loop, std::shared_ptr<ITransport> transport)
        : mLoop(loop), mTransport(std::move(transport)) {}
    ~MockQuoteSource() override { cancelAll(); }

    // Throws std::invalid_argument when the transport lacks the instrument or the tick period.
    void subscribe(std::string_view instrument, IQuoteListener& listener) override;
    void unsubscribe(std::string_view instrument, IQuoteListener& listener) override;
    void cancelAll();

private:
    base::Loop& mLoop;
    std::shared_ptr<ITransport> mTransport;
    std::vector<std::shared_ptr<MockQuoteSubscription>> mSubscriptions;
};

}  // namespace prices
