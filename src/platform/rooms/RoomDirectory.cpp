#include "platform/rooms/RoomDirectory.h"

void LocalDirectory::List(const std::string& kind, const std::string& room)
{
    m_Kinds[kind].emplace(++m_Listed, room);
}

void LocalDirectory::Unlist(const std::string& kind, const std::string& room)
{
    const auto rooms = m_Kinds.find(kind);
    if (rooms == m_Kinds.end())
        return;
    std::erase_if(rooms->second, [&](const auto& listed) { return listed.second == room; });
    if (rooms->second.empty())
        m_Kinds.erase(rooms);
}

void LocalDirectory::Search(const std::string& kind, bool, Answer answer)
{
    const auto rooms = m_Kinds.find(kind);
    if (rooms == m_Kinds.end())
        answer({});
    else
        answer(RoomPlace{{}, rooms->second.begin()->second});
}
