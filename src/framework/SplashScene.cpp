#include "framework/SplashScene.h"

#include "engine/scene/Scenes.h"

REGISTER_COMPONENT(SplashScene);

void SplashScene::OnStart()
{
    StartRoutine(LeadOn());
}

Routine SplashScene::LeadOn()
{
    constexpr int kManagers = 1;
    co_await Seconds(1.f);
    Scenes::Load(kManagers);
}
