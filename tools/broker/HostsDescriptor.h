// The document with which every client begins: the trading sessions that a user may choose from, and where they
// are.
#pragma once

#include "broker/Service.h"

namespace broker {

class Users;

class HostsDescriptor final : public Service {
public:
    explicit HostsDescriptor(Users& users) : mUsers(users) {}

    // The port where prices stream over RTMP.
    void setStreamPort(int port) { mStreamPort = port; }
    void setTradingPort(int port) { mTradingPort = port; }  // of vorn and vorn2

    bool serves(std::string_view path) const override { return path.ends_with("/Hosts.jsp"); }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    Users& mUsers;
    int mStreamPort = 1935;
    int mTradingPort = 1936;
};

}  // namespace broker
