#include "framework/SpineTextureManager.h"

#include "engine/scene/Object.h"

REGISTER_COMPONENT(SpineTextureManager);

void SpineTextureManager::OnCreate()
{
    Instance = this;
    GetObject().KeepAcrossScenes();
}

void SpineTextureManager::LoadBackgroundMaterialByName(int world)
{
    GetBackgroundMaterial(world)->sprite = Sprites::Find("BG" + std::to_string(world));
}

void SpineTextureManager::UnloadBackgroundMaterialByName(int world)
{
    GetBackgroundMaterial(world)->sprite = {};
}

Material* SpineTextureManager::GetBackgroundMaterial(int world) const
{
    return &Material::Named("BG" + std::to_string(world));
}
