// The game's line to a room server over the network. A thread of its own does the waiting. An address is "host:port" or
// "[::1]:port", with "tls://" before it for an encrypted line.
#pragma once

#include "platform/rooms/RoomClient.h"

class RoomSocket : public ServerLine
{
public:
    RoomSocket();
    ~RoomSocket() override; // lets what was sent go out, for half a second at most

    void Open(const std::string& address) override;
    void Close() override;
    State GetState() const override;
    void Send(const std::string& message) override;
    bool Receive(std::string& message) override;
    std::string Problem() const override;

private:
    struct Network;
    std::unique_ptr<Network> m_Network;
};
