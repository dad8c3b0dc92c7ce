// A small row that raises a part's level, step by step and free of charge. The template "PartLevelItem" can stand in any screen.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

class Button;
class Text;

class UIPartItem : public Component
{
public:
    void Setup(int id, int level, int maxLevel, PartType type);
    void Upgrade();
    bool IsSelectedPart() const { return m_IsSelected; }

    void Describe(Fields& fields) override; // the names below without m_

private:
    void ShowLevel();

    int m_ID = 0, m_Level = 0, m_MaxLevel = 0;
    PartType m_Type = PartType::MAIN;
    bool m_IsSelected = false;
    Ref<Text> m_TextLevel;
    Ref<Button> m_ButtonUpgrade, m_ButtonDowngrade;
};
