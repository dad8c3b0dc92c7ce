// Where searches find rooms. A server lists the rooms that are open to everybody under their kind: the lobby, the number
// of seats and all that they show. Rooms with a name that a player chose are found by that name.
//
// Answers may come at once or later, always on the server's own thread.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>

struct RoomPlace
{
    std::string server; // its address; empty: this server
    std::string room;
};

class RoomDirectory
{
public:
    using Answer = std::function<void(std::optional<RoomPlace>)>;
    virtual ~RoomDirectory() = default;

    virtual void List(const std::string& kind, const std::string& room) = 0;
    virtual void Unlist(const std::string& kind, const std::string& room) = 0;
    // The oldest of this kind. A crowd is led to the oldest of all servers, so that all meet in one room; others go elsewhere
    // only if this server has none.
    virtual void Search(const std::string& kind, bool isCrowd, Answer answer) = 0;

    // Whether nobody else has a room of this name; from then on it is taken.
    virtual void Claim(const std::string& room, std::function<void(bool isFree)> answer) = 0;
    virtual void Release(const std::string& room) = 0;
    virtual void Find(const std::string& room, Answer answer) = 0;
};

// The rooms of one server, for which there is no other.
class LocalDirectory : public RoomDirectory
{
public:
    void List(const std::string& kind, const std::string& room) override;
    void Unlist(const std::string& kind, const std::string& room) override;
    void Search(const std::string& kind, bool isCrowd, Answer answer) override;
    void Claim(const std::string&, std::function<void(bool)> answer) override { answer(true); }
    void Release(const std::string&) override {}
    void Find(const std::string&, Answer answer) override { answer({}); }

private:
    std::uint64_t m_Listed = 0;
    std::unordered_map<std::string, std::map<std::uint64_t, std::string>> m_Kinds; // rooms by age
};
