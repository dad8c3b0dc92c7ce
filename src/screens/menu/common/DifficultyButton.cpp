/*
 * Gives each button in a row of three one of three looks. The static Show compares every mode with
 * the chosen and the hardest open one, and the private Show turns the resulting look into sprite,
 * width, icon and caption colour.
 */
#include "screens/menu/common/DifficultyButton.h"

#include "config/GameText.h"
#include "engine/core/Text.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(DifficultyButton);

void DifficultyButton::Show(const std::array<DifficultyButton*, 3>& row, GameMode chosen, GameMode hardest)
{
    for (std::size_t i = 0; i < row.size(); ++i) {
        const auto mode = static_cast<GameMode>(i);
        // The chosen mode raises the limit too: with hardest 0 and chosen 2, mode 1 is choosable
        // and not locked.
        row[i]->Show(mode == chosen ? CHOSEN : mode <= std::max(hardest, chosen) ? CHOOSABLE : LOCKED);
    }
}

std::string DifficultyButton::HowToOpenNext(int textID, int level, GameMode hardest)
{
    // The names of the modes start at text 1, so mode 0 takes text 1 and mode 2 takes text 3.
    return FillIn(GameText(textID), {std::to_string(level), GameText(static_cast<int>(hardest) + 1)});
}

void DifficultyButton::Show(Look look)
{
    constexpr Color kQuiet{0.68f, 0.74f, 0.86f}, kBright;
    Object& object = GetObject();
    object.Get<Picture>()->m_Sprite = m_Sprites[look];
    object.Get<LayoutItem>()->m_FlexibleWidth = look == CHOSEN ? 2.f : 1.f;
    object.Find("Words/Bolts")->SetActive(look != LOCKED);
    object.Find("Words/Lock")->SetActive(look == LOCKED);
    object.Find("Words/Caption")->Get<Text>()->m_Color = look == CHOSEN ? kBright : kQuiet;
}
