// The skill of a ship or core, below it in the hangar: learnt, then raised to level 5. Flights use its value.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class Picture;
class PriceButtons;
class Text;
struct SkillInfo;

class SkillItem : public Component
{
public:
    void Setup(int id);
    PriceButtons& Price() const { return *m_Price; }
    bool IsUnlocked() const { return _level > 0; }

    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void Buy();
    const SkillInfo* _skillInfo = nullptr;
    int _ID = 0, _level = 0; // 0 until it is learnt

    Ref<Picture> _Icon;
    Ref<Text> _txtTitle, _txtDescription, _txtRequired;
    Ref<Object> m_Lock, _LevelUpgradeLayout;
    std::vector<Ref<Object>> m_Levels; // a light for each
    Ref<PriceButtons> m_Price;
};
