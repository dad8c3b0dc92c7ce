// One player of a match against others, as the rest sees him: points, hit points and the ships he flies.
#pragma once

#include "engine/scene/Component.h"
#include "platform/rooms/RoomClient.h"

#include <vector>

class Picture;
class Text;
struct PhotonPlayerData;

class PvPPlayerScore : public Component
{
public:
    void Bind(RoomPlayerRef player, bool isOwn, int place);
    void Refresh();
    int GetMatchPoint() const;
    bool TakeRank(int rank); // false when he has it already

    void Describe(Fields& fields) override;

private:
    void ShowShips(const PhotonPlayerData& player);

    RoomPlayerRef photonPlayer;
    int currentRank = 0;
    Ref<Text> playerName, scoreText;
    Ref<Picture> HP, shipIcon, tinyShipIcon;
    Ref<Object> m_OwnMark;
    std::vector<Ref<Object>> listDamgeLevel; // a mark for each power level
};
