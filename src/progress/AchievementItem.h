// An achievement as a row of the list: its goal, how far it is, the gems that it pays, and the button that claims them. After
// a claim the bar of the next tier fills from its beginning.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Achievement;
class Picture;
class Text;
class UIProgressBar;

class AchievementItem : public Component
{
public:
    void SetAchievement(int id);
    // Complete ones go to the end of the list, those to be claimed to its beginning.
    void CheckAchievement();
    void OnClaim();

    void OnFrame() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without _

private:
    Achievement* Find() const;
    void LoadAchievement();
    void SetUp(const Achievement& achievement);
    void ShowProgress(float share);

    int _id = 0;
    float _progressTarget = 0.f, _progressRun = 0.f; // of the bar: where it goes, and is
    bool _EnableClaim = false, _EnableFill = false;  // the tier is reached; the bar is filling
    Ref<Picture> _layoutRender;
    std::vector<SpriteRef> _layoutState; // the ground: normal, something to be claimed or complete
    Ref<Text> _txtTitle, _txtReward;
    Ref<UIProgressBar> _progressBar;
    Ref<Object> _btClaim, _MaxImage, _LayoutClaim;
};
