// Lets a person or a script trigger rare events in the running broker. Opening /control lists them.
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
