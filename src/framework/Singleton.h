// Base of a component of which the game has one: the first in the loaded scenes, or one made when first asked
// for, which then survives scene changes.
//
//     class FlagManager : public Singleton<FlagManager> { ... };
//     FlagManager::Instance().GetFlag("CN");
#pragma once

#include "engine/scene/World.h"

template <class T>
class Singleton : public Component
{
public:
    static T& Instance()
    {
        if (!s_Instance)
            s_Instance = FindComponent<T>();
        if (!s_Instance) {
            Object& home = NewObject("[Singleton]");
            home.KeepAcrossScenes();
            s_Instance = &home.Add<T>();
        }
        return *s_Instance;
    }
    static void SetInstance(T* instance) { s_Instance = instance; }

private:
    static inline Ref<T> s_Instance;
};
