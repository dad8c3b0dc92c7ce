/*
 * Places all listed groups in one go at the start, stacking them by the height of the last row,
 * while a routine changes the ground behind the clouds. There are no turns, and nothing is
 * released afterwards.
 */
#include "levels/endless/EndlessSpawnerEditor.h"

#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "framework/SpineTextureManager.h"
#include "levels/EnviromentController.h"
#include "levels/Stage.h"

REGISTER_COMPONENT(EndlessSpawnerEditor);

void EndlessSpawnerEditor::OnCreate()
{
    Stage::Instance->m_EndlessSpawnerEditor = this;
}

void EndlessSpawnerEditor::OnStart()
{
    Stage::Instance->CloudOut();
    StartRoutine(OnWaitingChangeMap());
    for (const std::string& name : m_SpawnerGroup) {
        const Object* model = Templates::Find(name);
        // A missing template and one without an EndlessWave are logged alike, and the remaining
        // names are still placed.
        if (const auto* wave = model ? model->Get<EndlessWave>() : nullptr)
            SpawnNextWave(*wave);
        else
            Log::Error("there is no wave group \"" + name + "\"");
    }
}

void EndlessSpawnerEditor::SpawnNextWave(const EndlessWave& model)
{
    constexpr float kOverlap = 3.f;
    // The next group starts 3 below the last row: if that row stands at 20, it begins at 17.
    m_NextSpawnPointY = EndlessWave::Place(model, m_NextSpawnPointY, 1)->Top() - kOverlap;
}

Routine EndlessSpawnerEditor::OnWaitingChangeMap()
{
    constexpr float kCloudsClose = 2.f;
    // Loaded before the wait, so the ground is requested well before SetupWorldMap needs it.
    SpineTextureManager::Instance->LoadBackgroundMaterialByName(1);
    co_await Seconds(kCloudsClose);
    if (EnviromentController* environment = Stage::Instance->GetEnviromentController())
        environment->SetupWorldMap(1);
}

void EndlessSpawnerEditor::Describe(Fields& fields)
{
    fields("Waves", m_SpawnerGroup);
}
