// The pause of a campaign level or a boss event, with the level's three missions. A player who has never passed a level may
// skip the first one instead of going home.
#pragma once

#include "match/panel/PopupPauseBase.h"
#include "progress/MissionRows.h"

class PopupPause : public PopupPauseBase
{
public:
    void Setup() override;
    void OnSkip();

    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    MissionRows m_MissionRows;
    std::vector<Ref<Object>> m_Missions; // the rows themselves
    Ref<Object> m_ButtonHome, m_ButtonSkip;
};
