#include "Checks.h"

#include "config/GameData.h"

namespace {
const AddCheck s_Tables("languages of the game's data", [] {
    GameData data;
    const auto& languages = data.GetLanguageInfos();
    data.Load(languages.front().languageID);
    for (std::size_t i = 1; i < languages.size(); ++i)
        data.LoadGameText(languages[i].languageID);
    return static_cast<int>(languages.size());
});
} // namespace
