#include "match/panel/PopupPvPConfirmQuit.h"

#include "match/GameManager.h"
#include "match/MatchRules.h"

REGISTER_COMPONENT(PopupPvPConfirmQuit);

void PopupPvPConfirmQuit::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields.Operation<&PopupPvPConfirmQuit::OnHome>("OnHome", this);
    fields.Operation<&PopupPvPConfirmQuit::OnResume>("OnResume", this);
}

// The match may have been decided behind the question; then there is nothing left to lose.
void PopupPvPConfirmQuit::OnHome()
{
    GameManager::Instance->Rules().EndPvpMatch();
    GameManager::Instance->OnHome();
}
