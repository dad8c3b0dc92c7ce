#include "match/panel/UIPvPWarning.h"

#include "config/GameText.h"
#include "engine/ui/Text.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"

REGISTER_COMPONENT(UIPvPWarning);

void UIPvPWarning::Describe(Fields& fields)
{
    fields("TextWarning", m_TextWarning)("TextCooldownTime", m_TextCooldownTime);
}

void UIPvPWarning::Setup(bool isWin)
{
    constexpr int kYouLead = 307, kRivalLeads = 371;
    m_TextWarning->m_Text = GameText(isWin ? kYouLead : kRivalLeads);
}

void UIPvPWarning::OnFrame()
{
    m_TextCooldownTime->m_Text = Game().Rules().GetCooldownTime();
}
