/*
 * Lists the game's languages and switches the game to the one that is tapped. OnStart makes one
 * entry for each language, MarkCurrent fills them in by index, and a tapped entry comes back
 * through ValueChange. While the list is open, an unseen blocker right beneath it takes the taps
 * that miss it; Hide puts both away.
 */
#include "screens/menu/common/MyDropDown.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "screens/menu/common/MyDropdownItem.h"

REGISTER_COMPONENT(MyDropDown);

void MyDropDown::Describe(Fields& fields)
{
    fields("Arrow", _Arrow)("DropdownList", _DropdownList)("DropdownItem", _DropdownItem);
    fields("selectedCurrent", _selectedCurrent);
}

void MyDropDown::OnStart()
{
    const std::size_t languages = GameManager::Instance->GetGameData().GetLanguageInfos().size();
    Object& first = _DropdownItem->GetObject();
    // Starts at 1, for the first entry is in the scene already: four languages need three copies.
    for (std::size_t i = 1; i < languages; ++i)
        Instantiate(first, {.parent = first.Parent()});
    // Must follow the copying, since MarkCurrent looks up one child for each language.
    MarkCurrent();
    GUIManager::AddClickEvent(_Arrow, [this] { ShowDropdownList(); });
}

void MyDropDown::MarkCurrent()
{
    const auto& languages = GameManager::Instance->GetGameData().GetLanguageInfos();
    const LANGUAGE_ID current = GameManager::Instance->GetCurrentLanguage();
    for (std::size_t i = 0; i < languages.size(); ++i) {
        const bool isCurrent = languages[i].languageID == current;
        // Entry i shows language i, so the entries must be the first children of their parent, in
        // the order of the languages.
        _DropdownItem->GetObject()
            .Parent()
            ->Child(static_cast<int>(i))
            ->Get<MyDropdownItem>()
            ->SetValue(isCurrent, languages[i]);
        if (isCurrent)
            _selectedCurrent->m_Text = languages[i].name;
    }
}

void MyDropDown::ShowDropdownList()
{
    if (!GetObject().IsActiveInScene()) // tapped as its screen went away
        return;
    _DropdownList->SetActive(true);
    // A blocker that is still there is kept, so opening the list twice doesn't stack two of them.
    if (Object* canvas = GUIManager::Instance->GetMainCanvas(); canvas && !_blocker)
        CreateBlocker(*canvas);
}

void MyDropDown::CreateBlocker(Object& rootCanvas)
{
    Object& blocker = NewObject("Blocker", &rootCanvas);
    blocker.MakeLayout().Fill();
    const SortingPlace list = _DropdownList->Get<Canvas>()->Place();
    auto& canvas = blocker.Add<Canvas>();
    canvas.m_OwnSorting = true;
    // One below the list: if that has order 10, the blocker gets 9 and the entries stay within
    // reach above it.
    canvas.SetPlace({list.layer, list.order - 1});
    blocker.Add<Picture>().m_Color.a = 0.f;
    blocker.Add<Button>().m_Clicked.Add(this, [this] { Hide(); });
    _blocker = &blocker;
}

void MyDropDown::ValueChange(const LanguageInfo& newValue)
{
    GameManager::Instance->GetGameData().LoadGameText(newValue.languageID);
    // Comes after the loading, since MarkCurrent asks the game for its language and doesn't see
    // newValue.
    MarkCurrent();
}

void MyDropDown::Hide()
{
    // OnDisable calls this too, when the list may be gone or was never opened, hence both checks.
    if (_DropdownList)
        _DropdownList->SetActive(false);
    if (_blocker)
        _blocker->Destroy();
}
