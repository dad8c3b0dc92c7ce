#include "progress/UIMainQuest.h"

#include "engine/anim/Tween.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/widgets/UIProgressBar.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/quests/MainQuestManager.h"
#include "progress/ClaimEffect.h"

REGISTER_COMPONENT(UIMainQuest);

namespace {
constexpr const char* kTurn = "Turn";

MainQuestManager& Quests()
{
    return ProfileManager::Instance->MainQuestManager();
}
} // namespace

void UIMainQuest::Describe(Fields& fields)
{
    fields("ButtonClaim", m_ButtonClaim)("ButtonFinish", m_ButtonFinish)("UIProgressBar", m_UIProgressBar);
    fields("ImageBackground", m_ImageBackground)("ImageReward", m_ImageReward);
    fields("ImageRequiredItem", m_ImageRequiredItem)("TextFinishPrice", m_TextFinishPrice);
    fields("TextRewardAmount", m_TextRewardAmount)("TextDescription", m_TextDescription);
    fields("BackgroundSprites", m_BackgroundSprites);
    fields.Operation<&UIMainQuest::OnClaim>("OnClaim", this);
    fields.Operation<&UIMainQuest::OnFinishQuest>("OnFinishQuest", this);
}

BaseQuest& UIMainQuest::Quest() const
{
    return *Quests().GetMainQuests()[m_QuestID];
}

void UIMainQuest::Setup(int slot, int finishPrice)
{
    m_QuestID = slot;
    m_FinishPrice = finishPrice;
    m_TextFinishPrice->m_Text = std::to_string(finishPrice);
    m_IsTurning = false;
    CancelCalls(kTurn);
    BaseQuest& quest = Quest();
    const bool isDone = quest.IsCompleted();
    const GameBasics& game = *GameBasics::Instance;
    m_TextDescription->m_Text = quest.GetDescription();
    m_TextRewardAmount->m_Text = std::to_string(quest.GetRewardAmount());
    m_ImageReward->m_Sprite = game.GetItemSpriteByID(quest.rewards.item);
    m_UIProgressBar->SetProgress(quest.GetProgress());
    m_UIProgressBar->SetTextProgress(quest.GetProgressString());
    m_ImageBackground->m_Sprite = m_BackgroundSprites[isDone];
    m_ButtonClaim->SetActive(isDone);
    m_ButtonFinish->SetActive(!isDone);
    game.ShowItem(*m_ImageRequiredItem, quest.GetRequiredItem());
}

void UIMainQuest::OnClaim()
{
    if (m_IsTurning || !Quest().IsCompleted())
        return;
    SdkProxyController::LogEvent("Battlemission_claim", {{"mission", m_TextDescription->m_Text}});
    EventManager::TriggerEvent("LockMainQuest"); // until the row has turned over
    PayAndReplace([this] { Quest().Claim(); });
}

void UIMainQuest::OnFinishQuest()
{
    ProfileManager& player = *ProfileManager::Instance;
    if (m_IsTurning || Quest().IsCompleted() || !player.CanPayOrSeesShop(m_FinishPrice, CURRENCY_UNIT::GEM))
        return;
    SdkProxyController::LogEvent("Battlemission_finishbyDiamonds", {{"mission", m_TextDescription->m_Text}});
    m_UIProgressBar->SetProgress(1.f);
    m_UIProgressBar->SetTextProgress("100%");
    PayAndReplace([&] { player.ConsumeGem(m_FinishPrice, CONSUME_CHANNEL::FINISH_QUEST, true); });
}

void UIMainQuest::PayAndReplace(const std::function<void()>& pay)
{
    constexpr float kStays = 1.1f; // seconds
    m_IsTurning = true;
    ItemPackage reward = Quest().rewards;
    ClaimEffect::Pay(reward.item, reward.GetAmount(), [&] {
        pay();
        Quests().ClaimMainQuest(Quest());
        ProfileManager::Instance->ProcessItemPack(reward, PACK_SOURCE::MAIN_QUEST, true, 0);
    }).Fly(m_ImageReward->GetObject().Position());
    m_ButtonClaim->SetActive(false);
    m_ButtonFinish->SetActive(false);
    CallLater(
        kStays, [this] { TurnOver(); }, kTurn);
}

void UIMainQuest::TurnOver()
{
    constexpr float kHalf = 0.15f;   // seconds
    constexpr int kFinishPrice = 10; // of the next one, until the panel is set up again
    Tween::Scale(GetObject(), Vector3{1.f, 0.f, 1.f}, kHalf).Then(*this, [this] {
        Setup(m_QuestID, kFinishPrice);
        Tween::Scale(GetObject(), Vector3{1.f, 1.f, 1.f}, kHalf).With(Ease::OutBack);
        EventManager::TriggerEvent("UnlockMainQuest");
    });
}
