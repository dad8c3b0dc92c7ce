// The title screen: the game's name, and one tap anywhere to begin. The tap fills a bar, fades the picture out and
// leads to the main menu, or, for a new player, straight into the first level.
#pragma once

#include "framework/UICanvas.h"

#include <vector>

class Picture;

class PanelStartMenu : public UICanvas
{
public:
    // The first tap.
    void OnStartGame();

    void OnCreate() override { Init(false); }
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Routine LoadNextScene(std::string nextScene);

    Ref<Picture> m_FadeImage, m_BarLoading;
    Ref<Object> m_GrMain, m_GrLoad;   // before the tap, and after it
    std::vector<Ref<Object>> m_Logos; // by language
    bool m_IsTap = false;
};
