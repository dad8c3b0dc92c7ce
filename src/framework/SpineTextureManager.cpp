#include "framework/SpineTextureManager.h"

#include "engine/scene/Object.h"

REGISTER_COMPONENT(SpineTextureManager);

void SpineTextureManager::OnCreate()
{
    Instance = this;
    GetObject().KeepAcrossScenes();
}

void SpineTextureManager::Describe(Fields& fields)
{
    fields("FirstScene", m_FirstScene)("Permanent", m_Permanent)("Ingame", m_Ingame);
}

Routine SpineTextureManager::Load(std::vector<std::string> folders, TaskCompleteDelegate done)
{
    co_await EndOfFrame(); // an empty set too is done later, never inside the call
    for (const std::string& folder : folders) {
        for (const Ref<Texture>& page : Sprites::Pages(folder)) {
            while (page && page->IsComing())
                co_await EndOfFrame();
            if (page)
                page->Ready();
            co_await EndOfFrame();
        }
    }
    if (done)
        done();
}

void SpineTextureManager::LoadFirstSceneMaterials(TaskCompleteDelegate done)
{
    StartRoutine(Load(m_FirstScene, std::move(done)));
}

void SpineTextureManager::LoadPermanentMaterial(TaskCompleteDelegate done)
{
    StartRoutine(Load(m_Permanent, std::move(done)));
}

void SpineTextureManager::LoadIngameTexture(TaskCompleteDelegate done)
{
    StartRoutine(Load(m_Ingame, std::move(done)));
}

void SpineTextureManager::ReleaseIngameTexture(TaskCompleteDelegate done)
{
    for (const std::string& folder : m_Ingame)
        for (const Ref<Texture>& page : Sprites::Pages(folder))
            page->Release();
    StartRoutine(Load({}, std::move(done)));
}

// --- Worlds.

Material* SpineTextureManager::GetBackgroundMaterial(int world) const
{
    const std::string name = "BG" + std::to_string(world);
    return Sprites::Find(name) ? &Material::Named(name) : nullptr;
}

void SpineTextureManager::LoadBackgroundMaterialByName(int world)
{
    Material* ground = GetBackgroundMaterial(world);
    if (!ground || ground->sprite)
        return;
    ground->sprite = Sprites::Find(ground->name);
    ground->sprite->texture->Ready();
}

void SpineTextureManager::UnloadBackgroundMaterialByName(int world)
{
    Material* ground = GetBackgroundMaterial(world);
    if (!ground || !ground->sprite)
        return;
    ground->sprite->texture->Release();
    ground->sprite = nullptr;
}
