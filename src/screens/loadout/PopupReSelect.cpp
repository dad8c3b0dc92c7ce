#include "screens/loadout/PopupReSelect.h"

#include "config/GameData.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/ShipPreviews.h"

REGISTER_COMPONENT(PopupReSelect);

namespace {
bool IsOwned(PartType type, int id)
{
    return type == PartType::MAIN  ? Profile().IsUnlockMainShip(id)
           : type == PartType::SUB ? Profile().IsUnlockSubShip(id)
                                   : Profile().IsUnlockCorePower(id);
}

void Use(PartType type, int id)
{
    ProfileManager& manager = *ProfileManager::Instance;
    if (type == PartType::MAIN)
        manager.SelectMainPart(id);
    else if (type == PartType::SUB)
        manager.SelectSubPart(id);
    else
        manager.SelectShieldPart(id);
    if (Profile().IsGoodToUseDefaultShip())
        Profile().SetDefaultPart(id, type);
}
} // namespace

void PopupReSelect::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ContentShip", m_Rows[0].content)("CusorShip", m_Rows[0].cursor);
    fields("ContentMiniShip", m_Rows[1].content)("CusorMiniShip", m_Rows[1].cursor);
    fields("ContentSpShip", m_Rows[2].content)("CusorCorePower", m_Rows[2].cursor);
    fields("ShipPreviews", m_ShipPreviews);
    fields.Operation<&PopupReSelect::OnSelectShip>("OnSelectShip", this);
    fields.Operation<&PopupReSelect::OnSelectSubShip>("OnSelectSubShip", this);
    fields.Operation<&PopupReSelect::OnSelectCorePower>("OnSelectCorePower", this);
    fields.Operation<&PopupReSelect::Setup>("Setup", this);
}

void PopupReSelect::Setup()
{
    constexpr float kSeconds = 0.3f, kNext = 0.1f;
    Profile().SetReselectNextGame(true);
    Profile().m_UsingThisReplaceTime = Profile().IsSelecting() ? 1 : 0; // premium has paid for none to keep
    float delay = 0.f;
    for (const Row& row : m_Rows) {
        Object& group = *row.content->Parent();
        group.SetLocalScale(0.f);
        Tween::Scale(group, 1.f, kSeconds).With(Ease::Linear).Delay(delay);
        delay += kNext;
    }
}

void PopupReSelect::OnEnable()
{
    for (const Row& row : m_Rows)
        ShowRow(row);
    m_ShipPreviews->Load();
}

void PopupReSelect::ShowRow(const Row& row)
{
    for (int i = 0; i < row.content->ChildCount(); ++i) {
        Object& card = *row.content->Child(i);
        const int id = i + 1;
        const bool isOwned = IsOwned(row.type, id);
        card.Child("Owned")->SetActive(isOwned);
        card.Child("Lock")->SetActive(!isOwned);
        card.Child("Ship")->Get<Picture>()->m_Sprite = GameManager::Instance->GetOwnPartSprite(id, row.type);
        card.Child("Name")->Get<Text>()->m_Text = ToUpper(GameData::Instance->GetMachineTitle(row.type, id));
    }
    PlaceCursor(row, Profile().GetPartOfNextFlight(row.type));
}

void PopupReSelect::PlaceCursor(const Row& row, int id)
{
    Object* card = row.content->Child(id - 1);
    if (!card)
        return;
    row.cursor->SetParent(card, false);
    row.cursor->SetSiblingIndex(0);
}

void PopupReSelect::Select(int index, int id)
{
    constexpr int kEngagement = 6;
    const Row& row = m_Rows[index];
    if (!IsOwned(row.type, id))
        return;
    Use(row.type, id);
    PlaceCursor(row, id);
    m_ShipPreviews->Load();
    Profile().AddEngagementPoint(kEngagement, id, row.type);
    if (row.type == PartType::MAIN)
        ProfileManager::Instance->OnSelectShip(id);
}

void PopupReSelect::OnClose()
{
    if (IsClosing)
        return;
    UICanvas::OnClose();
    EventManager::TriggerEvent("Resetup");
}
