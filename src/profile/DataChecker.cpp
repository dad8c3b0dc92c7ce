#include "profile/DataChecker.h"

#include "engine/data/Fields.h"
#include "engine/data/RefField.h"
#include "engine/ui/Button.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(DataChecker);

void DataChecker::OnEnable()
{
    const ProfileManager& player = *ProfileManager::Instance;
    if (btn)
        btn->m_Interactable = isGold ? player.IsEnoughGold(amount) : player.IsEnoughDiamond(amount);
}

void DataChecker::Describe(Fields& fields)
{
    fields("isGold", isGold)("amount", amount)("btn", btn);
}
