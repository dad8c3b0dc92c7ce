// Where all bullets of a scene are kept, moved, tested and drawn. Only for the files of this folder; others use
// Bullets.h.
#pragma once

#include "combat/bullets/Bullet.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Grid.h"

#include <map>

// The bullets of one template.
struct BulletStock
{
    std::unique_ptr<Object> model; // none when there is no such template
    bool isAlive =
        false; // their objects take part in the scene, because there is more to them than a picture
    std::vector<Bullet*> waiting;
    std::size_t unneeded = 0; // of them, since the last look: the first ones
};

class BulletField : public Renderer
{
public:
    // The one of this scene, made when first asked for.
    static BulletField& Get();
    static BulletField* Find();

    Bullet* Spawn(std::string_view templateName, Vector3 position);
    void Preload(std::string_view templateName, int count);
    void ReleaseUnneeded();
    int CountFlying() const;
    std::vector<const Bullet*> FindHostile() const;
    void ClearHostile(const Shape& area);

    void OnFrame() override;
    void Draw(DrawList& list) override;

private:
    // Someone or something that bullets listen to.
    struct Target
    {
        Shape shape;
        Collider* collider;
        std::uint64_t turn;
        unsigned group;
    };
    // Pictures of one place in the sorting order.
    struct Layer
    {
        SortingPlace place;
        std::vector<std::pair<const Sprite*, Affine>> pictures;
    };
    // None when there is no such template; the log tells once.
    BulletStock* StockOf(std::string_view templateName);
    void Make(BulletStock& stock);
    void PlaceTargets();
    void Touch(Bullet& bullet);
    void FindTouching(const Bullet& bullet);
    void TellContacts(Bullet& bullet);
    void Move(Bullet& bullet, Vector3 camera);
    void BringHome();

    std::map<std::string, BulletStock, std::less<>> m_Stocks;
    std::vector<std::unique_ptr<Object>> m_Pictures; // bullets whose objects are not alive
    std::vector<Bullet*> m_Flying; // the oldest first; ended ones stay until the frame is over
    std::vector<Target> m_Targets;
    Grid m_Grid;                 // over m_Targets
    std::vector<int> m_Touching; // of m_Targets, for one bullet
    std::vector<Layer> m_Layers;
};
