// Sounds, camera and pictures that come and go.
#include "../frames.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/data/Templates.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/World.h"
#include "framework/MyImageLoader.h"
#include "framework/SoundManager.h"
#include "framework/SpineTextureManager.h"
#include "match/CameraController.h"
#include "match/GameManager.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

struct MediaTest : testing::Test, Frames
{
    MediaTest()
    {
        std::filesystem::remove_all(folder);
        Files::SetUserFolder(folder);
        Preferences::Reload();
        Templates::AddFolder(SOURCE_DIR "/assets/templates/sound");
        GameBasics::Instance = GameManager::Instance = &game;
        SortingLayer("Default"); // they are read once; some tests have no assets
    }
    ~MediaTest() override
    {
        World::Get().Clear();
        game.SetPauseGame(false);
        Files::SetAssetFolder(SOURCE_DIR "/assets");
        Preferences::Reload();
        std::filesystem::remove_all(folder);
    }
    GameManager game;
    const std::string folder = testing::TempDir() + "media_test/";
};

TEST_F(MediaTest, MusicGoesOnUnheardWhileItIsOff)
{
    Object& object = *Instantiate("SoundManager");
    SoundManager& sounds = *SoundManager::Instance;
    const AudioSource& music = *object.Child("MenuMusic")->Get<AudioSource>();
    sounds.PlayMenuBG();
    EXPECT_EQ(music.Volume(), 0.5f);
    game.SetMusicState(-1);
    sounds.PauseMenuBG();
    EXPECT_EQ(music.Volume(), 0.f);
    EXPECT_TRUE(music.IsPlaying());
    game.SetMusicState(1);
    EXPECT_EQ(music.Volume(), 0.5f);
    sounds.PauseMenuBG();
    EXPECT_FALSE(music.IsPlaying());
}

TEST_F(MediaTest, BossesAreAccompaniedUntilTheLastIsGone)
{
    Object& object = *Instantiate("SoundManager");
    const AudioSource& flight = *object.Child("IngameMusic")->Get<AudioSource>();
    const AudioSource& fight = *object.Child("BossMusic")->Get<AudioSource>();
    SoundManager& sounds = *SoundManager::Instance;
    Object &first = NewObject("First"), &second = NewObject("Second");
    sounds.PlayIngameBG();
    sounds.AccompanyBoss(first);
    sounds.AccompanyBoss(second);
    first.Destroy();
    RunFrames(2);
    EXPECT_TRUE(fight.IsPlaying());
    EXPECT_EQ(fight.Volume(), 0.5f);
    EXPECT_TRUE(flight.IsPlaying());
    EXPECT_EQ(flight.Volume(), 0.f);
    second.SetActive(false); // back in its pool
    RunFrames(2);
    EXPECT_FALSE(fight.IsPlaying());
    EXPECT_EQ(flight.Volume(), 0.5f);
    sounds.StopAllBackgroundSound();
    EXPECT_FALSE(flight.IsPlaying()) << "its music goes on over the next scene";
}

TEST_F(MediaTest, ShortSoundsAreHeardOnlyWhenWanted)
{
    Instantiate("SoundManager");
    SoundManager& sounds = *SoundManager::Instance;
    std::string played;
    Audio::Listen([&](const SoundClip& clip, float) {
        if (!clip.name.empty()) // none for ships and sizes that aren't there
            played += clip.name + " ";
    });
    game.SetSoundState(-1);
    sounds.PlayButtonClick();
    game.SetSoundState(1);
    for (const int ship : {0, 5, 6})
        sounds.PlayShootingSound(ship);
    for (const int size : {0, 3, 4})
        sounds.PlayExplosionFx(size);
    SoundManager::PlayFx({"siren"});
    Audio::Listen({});
    EXPECT_EQ(played, "shot_5 explosion_3 siren ");
}

TEST_F(MediaTest, TheCameraScrollsUntilStoppedPausedOrLost)
{
    Templates::Add(DataNode::Parse(R"({ "Name": "Rig", "CameraController":
        { "MainCamera": true, "Speed": 3, "Direction": [0, 2], "Shaker": "Shaken" },
        "Children": [{ "Name": "Shaken", "At": [0, 1], "Shaker": {} }] })",
                                   "rig.json"));
    Object& rig = *Instantiate("Rig");
    CameraController& camera = *game.GetCameraController();
    RunFrames(60);
    EXPECT_NEAR(rig.Position().y, 3.f, 0.001f);

    camera.Stop();
    RunFrames(10);
    EXPECT_NEAR(rig.Position().y, 3.f, 0.001f);
    EXPECT_NEAR(camera.GetMovement().y, 0.05f, 0.0001f) << "whoever flies along goes on";
    camera.Go();
    game.SetPauseGame(true);
    EXPECT_EQ(camera.GetMovement(), Vector3());
    game.SetPauseGame(false);
    game.IsLoss = true;
    RunFrames(10);
    EXPECT_NEAR(rig.Position().y, 3.f, 0.001f);

    const Object& shaken = *rig.Child("Shaken");
    camera.Shake(0.2f);
    float farthest = 0.f;
    for (int frame = 0; frame < 30; ++frame) {
        RunFrames(1);
        farthest = std::max(farthest, (shaken.LocalPosition() - Vector3(0.f, 1.f)).Length());
    }
    EXPECT_GT(farthest, 0.1f);
    RunFrames(60);
    EXPECT_NEAR((shaken.LocalPosition() - Vector3(0.f, 1.f)).Length(), 0.f, 0.001f);
}

TEST_F(MediaTest, AWorldsGroundIsThereOnlyWhileNeeded)
{
    auto& textures = NewObject("Textures").Add<SpineTextureManager>();
    const Material& ground = *textures.GetBackgroundMaterial(2);
    EXPECT_FALSE(ground.sprite);
    textures.LoadBackgroundMaterialByName(2);
    ASSERT_TRUE(ground.sprite);
    const Ref<Texture> texture = ground.sprite->texture;
    EXPECT_FALSE(texture->image.IsEmpty());
    textures.UnloadBackgroundMaterialByName(2);
    EXPECT_FALSE(ground.sprite);
    EXPECT_TRUE(texture->image.IsEmpty());
    EXPECT_EQ(textures.GetBackgroundMaterial(99), nullptr);
}

TEST_F(MediaTest, ASetOfPicturesIsReadyWhenItsCallerIsTold)
{
    Templates::Add(DataNode::Parse(R"([{ "Name": "Nothing", "SpineTextureManager": {} },
        { "Name": "Clouds", "SpineTextureManager": { "FirstScene": ["worlds"] } }])",
                                   "sets.json"));
    Sprites::Find("cloud_1")->texture->Release();
    for (const std::string_view name : {"Nothing", "Clouds"}) {
        Instantiate(name);
        bool done = false;
        SpineTextureManager::Instance->LoadFirstSceneMaterials([&] { done = true; });
        EXPECT_FALSE(done) << "not even an empty set is done inside the call";
        RunFrames(3);
        EXPECT_TRUE(done);
    }
    EXPECT_FALSE(Sprites::Find("cloud_1")->texture->image.IsEmpty());
}

TEST_F(MediaTest, LoadersShareAnImageUntilTheLastIsGone)
{
    Files::SetAssetFolder(folder);
    Image image(2, 2);
    Files::CreateFolder(folder + "Textures/heroes");
    ASSERT_TRUE(Images::SavePng(image, folder + "Textures/heroes/hero1.bytes"));
    Templates::Add(DataNode::Parse(R"([
        { "Name": "Hero", "SpriteRenderer": {}, "MyImageLoader": { "Path": "heroes/hero1" } },
        { "Name": "Nobody", "SpriteRenderer": {}, "MyImageLoader": { "Path": "heroes/hero2" } }])",
                                   "loaders.json"));
    const auto show = [](std::string_view name) { return Ref<Object>(Instantiate(name)); };
    const auto texture = [](const Ref<Object>& object) {
        const SpriteRef sprite = object->Get<SpriteRenderer>()->m_Sprite;
        return sprite ? sprite->texture : nullptr;
    };
    const Ref<Object> first = show("Hero"), second = show("Hero"), nobody = show("Nobody");
    const Ref<Texture> shared = texture(first);
    ASSERT_TRUE(shared);
    EXPECT_EQ(shared->name, "hero1");
    EXPECT_EQ(texture(second), shared);
    EXPECT_FALSE(texture(nobody));

    // One that never got its image gives none back, even when the image has come since.
    Files::Write(folder + "Textures/heroes/hero2.bytes",
                 *Files::Read(folder + "Textures/heroes/hero1.bytes"));
    const Ref<Object> late = show("Nobody");
    nobody->Destroy();
    first->Destroy();
    RunFrames(1);
    EXPECT_TRUE(texture(late));
    EXPECT_EQ(texture(second), shared);
    second->Get<MyImageLoader>()->Refresh();
    EXPECT_FALSE(shared) << "the only one reads its image anew";
    EXPECT_TRUE(texture(second));
}

} // namespace
