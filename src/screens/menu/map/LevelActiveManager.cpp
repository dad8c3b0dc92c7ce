#include "screens/menu/map/LevelActiveManager.h"

#include "engine/core/Preferences.h"
#include "engine/data/Fields.h"
#include "profile/ProfileManager.h"
#include "screens/menu/PanelMainMenu.h"
#include "screens/menu/map/UILevelInfo.h"

REGISTER_COMPONENT(LevelActiveManager);

void LevelActiveManager::Describe(Fields& fields)
{
    fields("SelectedPoint", _SelectedPoint);
}
int LevelActiveManager::GetLevelPassMax() const
{
    return ProfileManager::Instance->GetLevelPass();
}
std::string LevelActiveManager::OpenFlagKey(int level)
{
    return "_IsActiveFirst" + std::to_string(level);
}
bool LevelActiveManager::FirstActive(int level)
{
    return Preferences::GetInt(OpenFlagKey(level)) == 0;
}
void LevelActiveManager::OnCreate() {}
void LevelActiveManager::OnFrame() {}
void LevelActiveManager::LoadPlayerLevel() {}
void LevelActiveManager::ActiveSelectedLevel(int) {}
void LevelActiveManager::OnCheckingPopupToShowLevelButton() {}
void LevelActiveManager::ShowLevelButton(bool isShow)
{
    IsShowAllLevelButton = isShow;
}
