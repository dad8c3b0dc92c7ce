#include "framework/SplashScene.h"

#include "engine/app/Device.h"
#include "engine/scene/Scenes.h"
#include "framework/GUIManager.h"

REGISTER_COMPONENT(SplashScene);

void SplashScene::OnStart()
{
    GUIManager::LimitScreen(); // first, as pictures are made for the screen's size
    StartRoutine(LeadOn());
}

Routine SplashScene::LeadOn()
{
    constexpr int kManagers = 1;
    co_await NextFrame(); // the sign is to be seen at once
    Device::ReadPicturesAhead(m_ReadsAhead);
    co_await Seconds(1.f);
    Scenes::Load(kManagers);
}

void SplashScene::Describe(Fields& fields)
{
    fields("ReadsAhead", m_ReadsAhead);
}
