/*
 * Keeps the bullets of a scene in stocks, one for each template, and runs those that fly. Spawn
 * takes a waiting bullet, or makes one, and adds it to m_Flying. Each frame the targets are placed
 * in a grid, then every bullet that was flying at the start is tested against them and moved, and
 * at the end the finished ones go back to their stocks. Until then an ended bullet stays in
 * m_Flying, so code that walks the list has to ask IsFlying. Draw sorts the sprites into layers,
 * and the functions of Bullets pass calls on to the one field.
 */
#include "combat/bullets/BulletField.h"

#include "combat/Battle.h"
#include "combat/bullets/Bullets.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"

#include <unordered_set>

namespace {
// Separate bits, so that a bullet can listen to several groups and one & tells whether a target is
// among them.
enum Group : unsigned
{
    kEnemies = 1,
    kPlayers = 2,
    kWalls = 4
};
// PlaceTargets grows the bounds of each target by this much, which is why the cell under the
// centre of a small bullet already lists all it can reach.
constexpr float kUsualReach = 0.4f; // bullets up to this size need to look into one cell only

// Zero means that bullets pass by; PlaceTargets leaves such colliders out.
unsigned GroupOf(const Collider& collider)
{
    if (collider.HasTag("Enemy") || collider.HasTag("BossBody"))
        return kEnemies;
    if (collider.HasTag("Player"))
        return kPlayers;
    return collider.HasTag("BorderWall") || collider.HasTag("TopBorderWall") ? kWalls : 0u;
}

unsigned GroupsFor(const Bullet& bullet)
{
    const IngameType kind = bullet.GetTargetType();
    return (kind == IngameType::ENEMY          ? kEnemies
            : kind == IngameType::MAIN_FIGHTER ? kPlayers
                                               : 0u) |
           (bullet.IsAffectByBorder ? kWalls : 0u);
}

// Half the length of the bullet, by the larger of its two scales. A radius of 0.2, a half width of
// 0.3, a collider size of 1 and a scale of 2 give 1.
float ReachOf(const Bullet& bullet)
{
    return (bullet.m_Radius + bullet.m_HalfWidth) * bullet.m_ColliderSize *
           std::max(std::abs(bullet.m_Scale.x), std::abs(bullet.m_Scale.y));
}

Shape ShapeOf(const Bullet& bullet)
{
    const float reach = ReachOf(bullet);
    if (bullet.m_HalfWidth == 0.f)
        return Shape::Circle(bullet.m_Position.XY(), reach);
    // Splits the reach in the proportion of radius to length: with a radius of 0.2, a half width
    // of 0.3 and a reach of 1 it is 0.4, so the box measures 2 by 0.8.
    const float thickness = reach * bullet.m_Radius / (bullet.m_Radius + bullet.m_HalfWidth);
    return Shape::Box(bullet.m_Position.XY(), {2.f * reach, 2.f * thickness},
                      bullet.m_Angle + bullet.m_ImageAngle);
}
Ref<BulletField> s_Field;
} // namespace

// --- Bullets come.

BulletField* BulletField::Find()
{
    // Null as long as no field has been made; unlike Get, this makes none.
    return s_Field;
}

BulletField& BulletField::Get()
{
    if (!s_Field)
        s_Field = &NewObject("Bullets").Add<BulletField>();
    return *s_Field;
}

BulletStock* BulletField::StockOf(std::string_view templateName)
{
    auto found = m_Stocks.find(templateName);
    if (found == m_Stocks.end()) {
        // Entered even if the template turns out to be missing, so the warning comes once and
        // later calls just return null. Entries of a map stay where they are, which lets bullets
        // keep a pointer to their stock.
        found = m_Stocks.emplace(templateName, BulletStock{}).first;
        const Object* model = Templates::Find(templateName);
        if (model && model->Get<Bullet>()) {
            found->second.model = Templates::Copy(*model);
            // Children, or a component besides the bullet itself, make it more than a picture.
            found->second.isAlive = model->ChildCount() > 0 || model->Components().size() > 1;
        } else {
            Log::Warning("there is no bullet \"" + std::string(templateName) + "\"");
        }
    }
    return found->second.model ? &found->second : nullptr;
}

void BulletField::Make(BulletStock& stock)
{
    Object* object = nullptr;
    // Living bullets become inactive children of the field's object. The others are plain copies
    // that m_Pictures owns, and waiting and m_Flying merely point to them.
    if (stock.isAlive) {
        object = &Instantiate(*stock.model, {.parent = &GetObject(), .active = false});
    } else {
        m_Pictures.push_back(Templates::Copy(*stock.model));
        object = m_Pictures.back().get();
        object->SetActive(false);
    }
    Bullet* bullet = object->Get<Bullet>();
    bullet->m_Stock = &stock;
    stock.waiting.push_back(bullet);
}

Bullet* BulletField::Spawn(std::string_view templateName, Vector3 position)
{
    BulletStock* stock = StockOf(templateName);
    if (!stock)
        return nullptr;
    if (stock->waiting.empty())
        Make(*stock);
    // Taken from the back, where bullets also return, so those at the front are the ones that have
    // gone unused.
    Bullet& bullet = *stock->waiting.back();
    stock->waiting.pop_back();
    // The lowest number of waiting bullets since the last ReleaseUnneeded. If 10 wait and 4 are
    // taken, it stays 6 even after all 4 have come back.
    stock->unneeded = std::min(stock->unneeded, stock->waiting.size());
    bullet.m_IsFlying = true;
    bullet.m_Position = position;
    bullet.m_Angle = 0.f;
    m_Flying.push_back(&bullet);
    if (stock->isAlive) {
        bullet.GetObject().SetPosition(position);
        bullet.GetObject().SetActive(true);
    }
    return &bullet;
}

// Counts waiting bullets, not flying ones. Those made here do not raise unneeded, so the next
// ReleaseUnneeded leaves them alone.
void BulletField::Preload(std::string_view templateName, int count)
{
    if (BulletStock* stock = StockOf(templateName))
        while (static_cast<int>(stock->waiting.size()) < count)
            Make(*stock);
}

void BulletField::ReleaseUnneeded()
{
    // Gathered first, so that m_Pictures is gone through once for all stocks together.
    std::unordered_set<const Object*> pictures;
    for (auto& [name, stock] : m_Stocks) {
        const auto end = stock.waiting.begin() + static_cast<std::ptrdiff_t>(stock.unneeded);
        for (auto bullet = stock.waiting.begin(); bullet != end; ++bullet) {
            if (stock.isAlive)
                (*bullet)->GetObject().Destroy();
            else
                pictures.insert(&(*bullet)->GetObject());
        }
        stock.waiting.erase(stock.waiting.begin(), end);
        // A new count begins: all that wait are held unneeded until Spawn lowers the number.
        stock.unneeded = stock.waiting.size();
    }
    std::erase_if(m_Pictures, [&](const auto& picture) { return pictures.contains(picture.get()); });
}

// --- Every frame, for each bullet: whom it touches, then its step.

void BulletField::OnFrame()
{
    PlaceTargets();
    const Vector3 camera = Battle::Get().CameraMovement();
    const std::size_t count = m_Flying.size(); // hits and bursts bring new ones
    // By index, because a Spawn during the loop may move the contents of m_Flying. Bullets that
    // join now are first tested and moved in the next frame.
    for (std::size_t i = 0; i < count; ++i) {
        Bullet& bullet = *m_Flying[i];
        if (bullet.IsFlying())
            Touch(bullet);
        // Asked again, since a touch may have ended the bullet.
        if (bullet.IsFlying())
            Move(bullet, camera);
    }
    BringHome();
}

void BulletField::PlaceTargets()
{
    m_Targets.clear();
    m_Grid.Clear();
    for (const auto& [collider, shape, bounds] : Physics::Placed()) {
        const unsigned group = GroupOf(*collider);
        if (group == 0)
            continue;
        // Targets and grid entries are added in step, as the numbers that the grid gives back are
        // used as indexes into m_Targets.
        m_Targets.push_back({shape, collider, collider->Turn(), group});
        m_Grid.Add(bounds.Grown(kUsualReach));
    }
    m_Grid.Build();
}

void BulletField::Touch(Bullet& bullet)
{
    FindTouching(bullet);
    // With nothing touched now or before there is neither a leaving nor an entering to tell.
    if (!m_Touching.empty() || !bullet.m_Touched.empty())
        TellContacts(bullet);
    if (bullet.IsClearBullet && bullet.IsFlying())
        ClearHostile(ShapeOf(bullet));
}

void BulletField::FindTouching(const Bullet& bullet)
{
    m_Touching.clear();
    const unsigned groups = GroupsFor(bullet);
    const float reach = ReachOf(bullet);
    // The short way for small round bullets: one cell and a circle test. Larger or long ones ask
    // for all cells under their bounds.
    if (reach <= kUsualReach && bullet.m_HalfWidth == 0.f) {
        for (const int target : m_Grid.At(bullet.m_Position.XY()))
            if ((m_Targets[target].group & groups) &&
                m_Targets[target].shape.TouchesCircle(bullet.m_Position.XY(), reach))
                m_Touching.push_back(target);
        return;
    }
    const Shape shape = ShapeOf(bullet);
    m_Grid.ForEachIn(shape.GetBounds(), [&](int target) {
        if ((m_Targets[target].group & groups) && m_Targets[target].shape.Touches(shape))
            m_Touching.push_back(target);
    });
}

void BulletField::TellContacts(Bullet& bullet)
{
    std::vector<Bullet::Touch>& touched = bullet.m_Touched;
    bool hasLeftWall = false;
    // Touches are matched by turn. One that is no longer found is forgotten, so coming back to the
    // same target counts as a new contact.
    std::erase_if(touched, [&](const Bullet::Touch& touch) {
        const bool stays = std::any_of(m_Touching.begin(), m_Touching.end(),
                                       [&](int target) { return m_Targets[target].turn == touch.turn; });
        hasLeftWall |= !stays && touch.isWall;
        return !stays;
    });
    // Told once, however many walls were left in this frame.
    if (hasLeftWall)
        bullet.OnWallLeft();

    for (const int index : m_Touching) {
        const Target& target = m_Targets[index];
        // Somebody hit before may have ended it.
        if (target.collider->Turn() != target.turn || !target.collider->IsAtWork() ||
            std::any_of(touched.begin(), touched.end(),
                        [&](const Bullet::Touch& touch) { return touch.turn == target.turn; }))
            continue;
        // Noted before the call, so a target is told on entering and not again while the bullet
        // stays in it.
        touched.push_back({target.turn, target.group == kWalls});
        bullet.OnContactEnter(*target.collider);
        // An ended bullet hits nobody else, even if it touched several targets.
        if (!bullet.IsFlying())
            return;
    }
}

void BulletField::ClearHostile(const Shape& area)
{
    // By index and with the size read each time, so the list may grow while bullets are being
    // destroyed.
    for (std::size_t i = 0; i < m_Flying.size(); ++i)
        if (Bullet& bullet = *m_Flying[i]; bullet.IsFlying() &&
                                           bullet.m_TargetType == IngameType::MAIN_FIGHTER &&
                                           area.Touches(ShapeOf(bullet)))
            bullet.DestroyByClearBullet();
}

void BulletField::Move(Bullet& bullet, Vector3 camera)
{
    bullet.m_StateMachine.Update();
    if (bullet.IsFollowCamera)
        bullet.m_Position += camera;
    // The state machine may just have ended the bullet. Plain pictures need no update of their
    // objects, as Draw reads the bullet's own position, angle and scale.
    if (bullet.m_Stock->isAlive && bullet.IsFlying()) {
        Object& object = bullet.GetObject();
        object.SetPosition(bullet.m_Position);
        object.SetAngle(bullet.m_Angle + (bullet.IsRotate ? 0.f : bullet.m_ImageAngle));
        object.SetLocalScale(bullet.m_Scale * bullet.m_Size); // its light grows with its picture
    }
}

// Only now: a bullet that ended must not fly again in the same frame.
void BulletField::BringHome()
{
    // The test also does the returning, once for each ended bullet; the rest keep their order,
    // oldest first.
    std::erase_if(m_Flying, [](Bullet* bullet) {
        if (!bullet->IsFlying())
            bullet->m_Stock->waiting.push_back(bullet);
        return !bullet->IsFlying();
    });
}

int BulletField::CountFlying() const
{
    // The size of m_Flying would include bullets that ended in this frame.
    return static_cast<int>(std::count_if(m_Flying.begin(), m_Flying.end(),
                                          [](const Bullet* bullet) { return bullet->IsFlying(); }));
}

// Meant for use at once: a bullet that ends goes back to its stock and may fly again as another.
std::vector<const Bullet*> BulletField::FindHostile() const
{
    std::vector<const Bullet*> found;
    std::ranges::copy_if(m_Flying, std::back_inserter(found), [](const Bullet* bullet) {
        return bullet->IsFlying() && bullet->m_TargetType == IngameType::MAIN_FIGHTER;
    });
    return found;
}

// --- Drawing: one place of the sorting order after the other, so that each is one batch.

void BulletField::Draw(DrawList& list)
{
    for (const Bullet* bullet : m_Flying) {
        const Sprite* sprite = bullet->m_Sprite;
        if (!sprite || !bullet->IsFlying())
            continue;
        auto layer = std::find_if(m_Layers.begin(), m_Layers.end(),
                                  [bullet](const Layer& known) { return known.place == bullet->m_Place; });
        // A new place goes to the end, so the layers stand in the order in which they were first
        // met.
        if (layer == m_Layers.end())
            layer = m_Layers.insert(layer, {bullet->m_Place, {}});
        layer->pictures.emplace_back(sprite, Affine::Of(bullet->m_Position.XY(),
                                                        bullet->m_Angle + bullet->m_ImageAngle,
                                                        bullet->m_Scale.XY() * bullet->m_ImageScale));
    }
    for (Layer& layer : m_Layers) {
        list.SetPlace(layer.place);
        for (const auto& [sprite, placing] : layer.pictures)
            list.Add(*sprite, placing);
        // Empties the layer but keeps it, so the next frame finds it again with its memory.
        layer.pictures.clear();
    }
}

// --- The way in.

Bullet* Bullets::Spawn(std::string_view templateName, Vector3 position)
{
    return BulletField::Get().Spawn(templateName, position);
}

void Bullets::Preload(std::string_view templateName, int count)
{
    BulletField::Get().Preload(templateName, count);
}

// This and the functions below use Find, so asking or clearing does not make a field where no
// bullet was wanted yet.
void Bullets::ReleaseUnneeded()
{
    if (BulletField* field = BulletField::Find())
        field->ReleaseUnneeded();
}

int Bullets::CountFlying()
{
    return BulletField::Find() ? BulletField::Find()->CountFlying() : 0;
}

std::vector<const Bullet*> Bullets::FindHostile()
{
    return BulletField::Find() ? BulletField::Find()->FindHostile() : std::vector<const Bullet*>{};
}

void Bullets::ClearHostile(const Shape& area)
{
    if (BulletField* field = BulletField::Find())
        field->ClearHostile(area);
}
