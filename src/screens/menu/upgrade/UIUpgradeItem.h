// A ship, wing ship or power core in the hangar. One that the player doesn't own can be unlocked or tried; his own are
// upgraded level by level, raised in rank, and carry a skill. Ten levels make a star.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

#include <vector>

class Picture;
class PriceButtons;
class SkillItem;
class Text;
class UIProgressBar;
struct MachinePart;

class UIUpgradeItem : public Component
{
public:
    static int PowerOf(PartType type, int id, int level, int rank);
    void Setup(PartType type, int id);
    void UpdateContent();
    PriceButtons& Price() const { return *m_Price; }
    SkillItem& Skill() const { return *_SkillItem; }

    void OnTrialTest();
    void OnShowCraftPopup();

    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void ShowPicture();
    void ShowLevel(const MachinePart& part);
    void ShowPower(int power);
    void OfferUnlock();
    void OfferLevel(const MachinePart& part);
    void ShowRemindEffect();
    void OnUnlock();
    void OnUpgrade();
    void TransformLater();
    const MachinePart* Record() const; // none when there is not even a piece of it
    bool IsUnlock() const;

    PartType _ItemType = PartType::MAIN;
    int _Id = 0;
    int m_Power = 0;
    bool m_IsTransforming = false; // keeps its old picture for a moment

    Ref<Picture> m_PanelContainer, _Icon, m_PieceSign;
    Ref<Text> _txtTitle, _txtInfo, _txtPower, m_Rank;
    Ref<Object> m_LockImage, m_LevelLayout, m_Complete, m_Burst, m_InUse, m_HowToFly;
    Ref<Object> _ButtonTrial, m_ButtonCraft, m_HighestRank;
    Ref<Object> _UpgradeRemindImage; // his gold is enough for the next level
    std::vector<Ref<Object>> m_BGStars, m_Stars, m_LevelTiles;
    Ref<UIProgressBar> m_UICraftProgressBar;
    Ref<PriceButtons> m_Price;
    Ref<SkillItem> _SkillItem;
};
