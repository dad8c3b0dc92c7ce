#include "screens/menu/map/UILevelInfo.h"

#include "engine/data/Fields.h"

REGISTER_COMPONENT(UILevelInfo);

void UILevelInfo::Describe(Fields&) {}
void UILevelInfo::OnCreate() {}
void UILevelInfo::ActiveLevel() {}
void UILevelInfo::DisActiveLevel() {}
void UILevelInfo::SetAvatar() {}
void UILevelInfo::OnSelect() {}
void UILevelInfo::OnSetLevelSelect() {}
void UILevelInfo::OnCancleSelect() {}
void UILevelInfo::UpdateStarByGameMode() {}
void UILevelInfo::ChangeViewMainMenyByGameMode() {}
