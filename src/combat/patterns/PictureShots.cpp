// Bullets that draw: a picture that flies on, or a way through the world.
#include "combat/ShootPattern.h"
#include "combat/bullets/PaintPicture.h"
#include "engine/anim/Path.h"
#include "engine/core/Log.h"

struct SPPaint : ShootPattern
{
    std::vector<PaintPicture> _PaintDataText; // one a shot, in turn
    float _PaintCenterAngle = 180.f, _BetweenAngle = 2.f;
    float _NextLineDelay = 0.075f;
    std::size_t indexData = 0;

    Routine Shot() override
    {
        OnStartShoot();
        // The rows are a copy of their own, so the waits below don't depend on the picture list or
        // on indexData, which has already moved on.
        const std::vector<PaintPicture::Row> rows = LoadPaintData();
        const float start = PaintPicture::FirstAngle(rows, _PaintCenterAngle, _BetweenAngle);
        for (std::size_t row = 0; row < rows.size(); ++row) {
            if (row > 0 && _NextLineDelay > 0.f)
                co_await Seconds(_NextLineDelay);
            for (const int column : rows[row].bullets) {
                Bullet* bullet = MakeBullet(GetGunPos());
                // Leaves only this row; the next one tries again.
                if (!bullet)
                    break;
                // With five columns, 2 degrees apart around 180, column 0 flies at 176 and column
                // 4 at 176 + 8 = 184.
                bullet->OnPaintSetup(start + _BetweenAngle * static_cast<float>(column));
                OnBulletAppear();
            }
        }
        OnShotDone();
    }
    std::vector<PaintPicture::Row> LoadPaintData()
    {
        // Also keeps an empty list away from the modulo below, which would divide by zero. The
        // caller gets no rows, fires nothing and still reports the shot as done.
        if (indexData >= _PaintDataText.size() || _PaintDataText[indexData].IsEmpty()) {
            Log::Warning("Cannot load paint data because PaintDataText file is empty.");
            return {};
        }
        const PaintPicture& picture = _PaintDataText[indexData];
        indexData = (indexData + 1) % _PaintDataText.size();
        return picture.Rows();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("PaintData", _PaintDataText)("PaintCenterAngle", _PaintCenterAngle);
        fields("BetweenAngle", _BetweenAngle)("NextLineDelay", _NextLineDelay);
    }
};
REGISTER_COMPONENT(SPPaint);

struct SPMovePath : ShootPattern
{
    std::vector<Ref<Path>> paths; // one a shot, in turn
    int _BulletNum = 0, _IndexPath = 0;
    Vector3 _BulletScale{1.f, 1.f, 1.f};

    // The number is fixed here, so a later change of the gun's bullet amount doesn't reach this
    // pattern.
    void OnStart() override { _BulletNum = GetBulletAmount(); }
    Routine Shot() override
    {
        OnStartShoot();
        const Path* path = paths.empty() ? nullptr : paths[_IndexPath].Get();
        // All bullets of a shot fly where the path lies now.
        const auto points = std::make_shared<const std::vector<Vector3>>(
            path ? path->SampleAt(path->GetObject().Position()) : std::vector<Vector3>{});
        // Without a path, or with one that has no points, nothing is fired, but the shot still
        // ends properly below. The bullets share one list of points, which lives as long as
        // someone holds it.
        for (int i = 0; i < _BulletNum && !points->empty(); ++i) {
            Bullet* bullet = MakeBullet(GetGunPos());
            if (!bullet)
                break;
            bullet->SetLocalScale(_BulletScale);
            bullet->OnBulletMovePathSetup(points);
            OnBulletAppear();
            co_await Seconds(m_FireRate);
        }
        OnShotDone();
        // With two paths the index goes 0, 1, 0. An empty list gives 1 >= 0 and so falls back to 0
        // too.
        if (++_IndexPath >= static_cast<int>(paths.size()))
            _IndexPath = 0;
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("paths", paths)("BulletScale", _BulletScale);
    }
};
REGISTER_COMPONENT(SPMovePath);
