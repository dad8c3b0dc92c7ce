// Texts in all languages, and the screens that show them.
#include "Checks.h"

#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Typeface.h"
#include "framework/UICanvas.h"
#include "screens/menu/common/UIGameText.h"

#include <algorithm>
#include <array>
#include <functional>
#include <map>

namespace {
// "{0}" and the like, in order.
std::string Blanks(const std::string& text)
{
    std::vector<std::string> blanks;
    for (std::size_t at = 0; (at = text.find('{', at)) != std::string::npos; ++at)
        blanks.push_back(text.substr(at, text.find('}', at) - at + 1));
    std::ranges::sort(blanks);
    std::string all;
    for (const std::string& blank : blanks)
        all += blank;
    return all;
}

// What would be empty boxes somewhere.
std::string Undrawn(const std::string& text)
{
    std::u32string letters = FromUtf8(text);
    std::erase_if(letters, [](char32_t letter) {
        return std::ranges::all_of(std::array{"Text", "Bold", "Title"}, [letter](const char* typeface) {
            return Typeface::Named(typeface).Has(letter);
        });
    });
    return ToUtf8(letters);
}

// What the game fills in must have its place in each language.
const AddCheck s_Texts("languages", [] {
    GameData data;
    const std::vector<LanguageInfo>& languages = data.GetLanguageInfos();
    std::map<std::string, std::string> blanks; // by id, in the first language
    const DataNode first = Rows(languages.front().fileName);
    for (const DataNode& row : first.Items())
        blanks[Cell(row, "ID")] = Blanks(Cell(row, "Text"));
    for (const LanguageInfo& language : languages) {
        const DataNode rows = Rows(language.fileName);
        for (const DataNode& row : rows.Items()) {
            if (const std::string letters = Undrawn(Cell(row, "Text")); !letters.empty())
                FieldReader::Problem(row, "the fonts of assets/fonts.json lack these letters: " + letters);
            if (const auto same = blanks.find(Cell(row, "ID"));
                same != blanks.end() && same->second != Blanks(Cell(row, "Text")))
                FieldReader::Problem(row,
                                     "in the first language this text has other blanks: " + same->second);
        }
    }
    return static_cast<int>(languages.size());
});

void ForAll(const Object& object, const std::function<void(const Object&)>& look)
{
    look(object);
    for (int i = 0; i < object.ChildCount(); ++i)
        ForAll(*object.Child(i), look);
}

bool IsOffered(const Object& element, const std::string& operation)
{
    for (const Object* at = &element; at; at = at->Parent())
        if (HasOperation(*at, operation))
            return true;
    return false;
}

const AddCheck s_Screens("screens", [] {
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    int count = 0;
    for (const std::string& name : WholeTemplates()) {
        const Object* screen = Templates::Find(name);
        if (!screen->GetLayout())
            continue;
        ++count;
        ForAll(*screen, [&](const Object& element) {
            const auto* text = element.Get<UIGameText>();
            if (text && text->id != 0 && data.GetGameTextByID(text->id).empty())
                Log::Error("template " + name + ": \"" + element.Name() + "\" shows text " +
                           std::to_string(text->id) + ", which isn't there");
            const auto* button = element.Get<Button>();
            if (!button || !screen->Get<UICanvas>())
                return;
            for (const BoundCall& call : button->m_OnClick)
                if (!call.on && !IsOffered(element, call.call))
                    Log::Error("template " + name + ": nothing at or above \"" + element.Name() +
                               "\" has the operation \"" + call.call + "\" that it calls");
        });
    }
    return count;
});
} // namespace
