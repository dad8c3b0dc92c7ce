// One player's seat in the lobby, before an online match.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class RankBadge;
class Text;
struct PhotonPlayerData;

class PhotonPlayerUI : public Component
{
public:
    void Fill(const PhotonPlayerData& player);
    void Clear(); // waits for somebody

    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Object> m_Waiting, m_Player; // what is shown without and with a player
    Ref<RankBadge> m_RankIcon;
    Ref<Picture> m_Flag;
    Ref<Text> m_PhotonUserName, m_WinRate;
};
