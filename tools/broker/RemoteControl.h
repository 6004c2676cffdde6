// Lets a person or a script ask the running broker for what seldom happens, by an address: /control tells which.
#pragma once

#include "broker/Service.h"

namespace broker {

class Broker;

class RemoteControl final : public Service {
public:
    explicit RemoteControl(Broker& broker) : mBroker(broker) {}

    bool serves(std::string_view path) const override { return path == "/control"; }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    Broker& mBroker;
};

}  // namespace broker
