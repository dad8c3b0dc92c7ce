// A match with the popups that interrupt or end it.
#pragma once

#include "Match.h"

#include "engine/ui/Button.h"
#include "engine/ui/Widgets.h"

struct MatchPopups : Match
{
    template <class Popup, class... Values>
    static Popup& Open(UIID id, Values... values)
    {
        auto& popup = *Screens().GetScreen<Popup>(id);
        popup.Setup(values...);
        Screens().ShowUIPopup(&popup, true);
        return popup;
    }
    static Object& Named(const std::string& path)
    {
        Object* found = Widgets::Find(path).object;
        EXPECT_TRUE(found) << path;
        return *found;
    }
    static bool IsSeen(const std::string& path) { return Named(path).IsActiveInScene(); }
    static std::string TextOf(const std::string& path) { return Widgets::TextOf(Named(path)); }
    static void Tap(const std::string& path) { Named(path).Get<Button>()->Click(); }
};
