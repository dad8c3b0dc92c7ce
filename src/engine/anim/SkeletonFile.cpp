// How skeletons are read.
#include "engine/anim/Skeleton.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/draw/Renderer.h"

#include <map>
#include <numeric>

namespace {
// Lengths in the file are hundredths of a world unit: an "At" of 250 becomes 2.5. Angles and
// scales are taken as written.
constexpr float kWorldUnit = 1.f / 100.f;
// Ties a field that an animation may move to the movement it stands for and the kind of value its
// keys must hold.
struct MoveRow
{
    std::string_view name;
    Skeleton::Moves moves;
    Keys::Kind kind;
};
constexpr MoveRow kMoves[] = {{"At", Skeleton::Moves::At, Keys::Kind::Place},
                              {"Angle", Skeleton::Moves::Angle, Keys::Kind::Number},
                              {"Scale", Skeleton::Moves::Scale, Keys::Kind::Place},
                              {"Color", Skeleton::Moves::Color, Keys::Kind::Color},
                              {"Alpha", Skeleton::Moves::Alpha, Keys::Kind::Number},
                              {"Picture", Skeleton::Moves::Picture, Keys::Kind::Name}};

// Owns the skeletons. A name may hold null, which marks one whose file gave nothing. less<> lets a
// string_view be looked up without building a string.
std::map<std::string, std::unique_ptr<Skeleton>, std::less<>>& All()
{
    static std::map<std::string, std::unique_ptr<Skeleton>, std::less<>> all;
    return all;
}

// "wing_left" and "wing_right"; a name without a side keeps it.
std::string OtherSide(std::string name)
{
    for (const auto& [side, other] : {std::pair("left", "right"), std::pair("Left", "Right")})
        if (const std::size_t at = name.find(side); at != name.npos)
            return name.replace(at, std::string_view(side).size(), other);
    return name;
}

// Fills one skeleton from its description. Parts and pictures are referred to by index, so both
// lists may only grow at their end while it reads.
struct SkeletonReader
{
    Skeleton& skeleton;

    // Gives the picture's index and adds it at the end when it is new. An empty name gives -1,
    // which draws nothing.
    int Picture(const std::string& name)
    {
        if (name.empty())
            return -1;
        const auto known = std::find(skeleton.pictures.begin(), skeleton.pictures.end(), name);
        if (known == skeleton.pictures.end())
            skeleton.pictures.push_back(name);
        return static_cast<int>(std::find(skeleton.pictures.begin(), skeleton.pictures.end(), name) -
                                skeleton.pictures.begin());
    }

    // Adds the part, then those below it, then its twin. A parent's index is thus lower than its
    // children's, which SkeletonPose::Finish needs to place them in one pass.
    void ReadPart(const std::string& name, const DataNode& node, int parent)
    {
        Skeleton::Part part;
        part.name = name;
        part.parent = parent;
        DataNode own = node;
        own.Erase("Parts");
        float even = 1.f;
        // A lone number scales both ways: 2 becomes {2, 2}. It is erased from the copy so that the
        // field read below leaves this value alone.
        if (const DataNode* scale = node.Find("Scale"); scale && ParseFloat(scale->AsText(), even)) {
            part.scale = {even, even};
            own.Erase("Scale");
        }
        std::string picture;
        bool hasTwin = false;
        FieldReader reader;
        Fields fields;
        fields("At", part.at)("Angle", part.angle)("Scale", part.scale)("Picture", picture);
        fields("PictureAt", part.pictureAt)("Order", part.order)("Color", part.color)("Blend", part.blend);
        fields("Twin", hasTwin);
        fields.Read(own, reader);
        part.at *= kWorldUnit;
        part.pictureAt *= kWorldUnit;
        part.picture = Picture(picture);
        // The parent's order already holds that of its own parents, so they add up down the tree:
        // 5 under a parent of 10 sorts as 15.
        part.order += parent < 0 ? 0 : skeleton.parts[parent].order;
        // Takes back the part's place and those of its parents, so while nothing is turned or
        // scaled the picture lands on the skeleton's origin. At y 1 under a parent at y 2, it gets
        // y -3. This replaces a "PictureAt" from the file.
        if (skeleton.isCut) {
            part.pictureAt = -part.at;
            for (int above = parent; above >= 0; above = skeleton.parts[above].parent)
                part.pictureAt -= skeleton.parts[above].at;
        }
        // Asked before the part is added, or it would find itself. The second one is still kept,
        // but a search by name reaches the first.
        if (skeleton.PartIndex(name) >= 0)
            FieldReader::Problem(node, "there are two parts \"" + name + "\"");

        // An index stays good while the calls below grow the vector; a reference into it might
        // not.
        const int first = static_cast<int>(skeleton.parts.size());
        skeleton.parts.push_back(std::move(part));
        if (const DataNode* below = node.Find("Parts"))
            for (const auto& [child, description] : below->Members())
                ReadPart(child, description, first);
        if (hasTwin)
            AddTwin(first, node);
    }

    int OtherPicture(int picture)
    {
        return picture < 0 ? picture : Picture(OtherSide(skeleton.pictures[picture]));
    }

    // The parts from `first` on once more, seen in a mirror.
    void AddTwin(int first, const DataNode& node)
    {
        // Taken before the loop, so that the copies aren't copied again.
        const int end = static_cast<int>(skeleton.parts.size());
        for (int i = first; i < end; ++i) {
            Skeleton::Part twin = skeleton.parts[i];
            twin.name = OtherSide(twin.name);
            twin.twin = i;
            // When the other side has a picture of its own, Draw turns the x axis back, so that
            // this picture isn't shown mirrored.
            if (const int other = OtherPicture(twin.picture); other != twin.picture) {
                twin.picture = other;
                twin.showsOwnSide = true;
            }
            if (i == first) {
                if (twin.name == skeleton.parts[i].name)
                    FieldReader::Problem(node, "a part with a twin needs \"left\" or \"right\" in its name");
                // Only the top copy is mirrored. Those below it inherit that through its placing,
                // and mirroring them as well would turn them back.
                twin.mirrored = true;
                twin.at.x = -twin.at.x;
                twin.angle = -twin.angle;
                twin.scale.x = -twin.scale.x;
            } else {
                // The copies keep their order, end - first places further on. With first 2 and end
                // 5, part 3 under part 2 becomes part 6 under part 5. The top copy keeps its
                // parent and stands beside the original.
                twin.parent += end - first;
                twin.mirrored = false;
            }
            skeleton.parts.push_back(std::move(twin));
        }
    }

    // Makes one line of each field. A field that can't be used is reported and left out, and the
    // others still count.
    void ReadLines(Skeleton::Animation& animation, int part, const DataNode& fields, Ease usual)
    {
        for (const auto& [field, keys] : fields.Members()) {
            const auto known = std::find_if(std::begin(kMoves), std::end(kMoves),
                                            [&field](const MoveRow& row) { return row.name == field; });
            if (known == std::end(kMoves)) {
                FieldReader::Problem(keys, "a part has no \"" + field + "\" to move");
                continue;
            }
            Skeleton::Line line{part, known->moves, Keys::Read(keys, usual), {}};
            // A single number may stand where a place is wanted, but not the other way round.
            const Keys::Kind kind = line.keys.GetKind();
            const bool fits =
                kind == known->kind || (kind == Keys::Kind::Number && known->kind == Keys::Kind::Place);
            if (line.keys.IsEmpty() || !fits) {
                FieldReader::Problem(keys, "these are no values for \"" + field + "\"");
                continue;
            }
            if (line.moves == Skeleton::Moves::At)
                line.keys.Multiply({kWorldUnit, kWorldUnit, kWorldUnit, kWorldUnit});
            // Names become indices here, so that posing needs no search. Pictures that only an
            // animation shows join the list this way, too.
            if (line.moves == Skeleton::Moves::Picture)
                for (const std::string& picture : line.keys.Names())
                    line.pictures.push_back(Picture(picture));
            animation.length = std::max(animation.length, line.keys.Length());
            animation.lines.push_back(std::move(line));
        }
    }

    // Twins do as the others do, unless the file moves them itself.
    void AddTwinLines(Skeleton::Animation& animation)
    {
        // Going upwards matters for a twin inside a twin: a copy has a higher index than its
        // source, so lines given to the source are there by the time the copy needs them.
        for (int part = 0; part < static_cast<int>(skeleton.parts.size()); ++part) {
            const Skeleton::Part& twin = skeleton.parts[part];
            const auto moves = [&animation](int wanted) {
                return std::any_of(animation.lines.begin(), animation.lines.end(),
                                   [wanted](const Skeleton::Line& line) { return line.part == wanted; });
            };
            if (twin.twin < 0 || moves(part))
                continue;
            // The count is fixed first, so lines added here aren't visited. Each line is copied
            // before it is added, because growing the vector may move its source.
            for (std::size_t i = 0, count = animation.lines.size(); i < count; ++i) {
                if (animation.lines[i].part != twin.twin)
                    continue;
                Skeleton::Line line = animation.lines[i];
                line.part = part;
                for (int& picture : line.pictures)
                    picture = OtherPicture(picture);
                // Only the sideways place and the angle change sign: 0.5 becomes -0.5. Scale keys
                // multiply the built scale, which already holds the mirroring, so they are copied
                // unchanged.
                if (twin.mirrored && line.moves == Skeleton::Moves::At)
                    line.keys.Multiply({-1.f, 1.f, 1.f, 1.f});
                if (twin.mirrored && line.moves == Skeleton::Moves::Angle)
                    line.keys.Multiply({-1.f, 1.f, 1.f, 1.f});
                animation.lines.push_back(std::move(line));
            }
        }
    }

    void ReadAnimation(const std::string& name, const DataNode& node)
    {
        Skeleton::Animation animation;
        animation.name = name;
        animation.mix = skeleton.mix;
        float length = 0.f;
        Ease usual = Ease::Linear;
        DataNode own = node;
        own.Erase("Keys");
        own.Erase("Events");
        FieldReader reader;
        Fields fields;
        fields("Length", length)("Ease", usual)("Mix", animation.mix);
        fields.Read(own, reader);
        if (const DataNode* keys = node.Find("Keys")) {
            for (const auto& [part, moved] : keys->Members()) {
                const int index = skeleton.PartIndex(part);
                if (index < 0)
                    FieldReader::Problem(moved, "there is no part \"" + part + "\"");
                else
                    ReadLines(animation, index, moved, usual);
            }
        }
        AddTwinLines(animation);
        if (const DataNode* events = node.Find("Events"))
            animation.events = TimedCall::Read(*events);
        for (const TimedCall& event : animation.events)
            animation.length = std::max(animation.length, event.time);
        // A given length wins, even over later keys or events. With the last key at 0.8 and an
        // event at 1, the length is 1 unless "Length" says otherwise.
        if (length > 0.f)
            animation.length = length;
        // One flag for each movement of each part; those of part p begin at p * Count. The table
        // is sized by the parts, so they must all be known by now.
        animation.has.resize(skeleton.parts.size() * static_cast<std::size_t>(Skeleton::Moves::Count));
        for (const Skeleton::Line& line : animation.lines)
            animation
                .has[line.part * static_cast<int>(Skeleton::Moves::Count) + static_cast<int>(line.moves)] =
                true;
        skeleton.animations.push_back(std::move(animation));
    }

    // After all pictures are known.
    void ReadSkin(const std::string& name, const DataNode& node, const DataNode& at)
    {
        // Sprites stand in the order of the pictures, because SkeletonPose::Draw uses a picture's
        // index here. A picture that the skin doesn't name is looked up under its own name. A
        // missing sprite keeps its empty place, so that the later ones don't shift.
        Skeleton::Skin skin;
        skin.name = name;
        for (const std::string& picture : skeleton.pictures) {
            const DataNode* other = node.Find(picture);
            const std::string& wanted = other ? other->AsText() : picture;
            skin.sprites.push_back(Sprites::Find(wanted));
            if (!skin.sprites.back() && !wanted.empty())
                FieldReader::Problem(other ? *other : at, "there is no picture \"" + wanted + "\"");
        }
        for (const auto& [picture, other] : node.Members())
            if (std::find(skeleton.pictures.begin(), skeleton.pictures.end(), picture) ==
                skeleton.pictures.end())
                FieldReader::Problem(other, "no part shows \"" + picture + "\"");
        skeleton.skins.push_back(std::move(skin));
    }

    void Read(const DataNode& file)
    {
        DataNode own = file;
        for (const char* list : {"Parts", "Skins", "Animations"})
            own.Erase(list);
        FieldReader reader;
        Fields fields;
        fields("Mix", skeleton.mix)("IsCut", skeleton.isCut);
        fields.Read(own, reader);
        // The order counts: animations look up parts by name, both add pictures, and a skin needs
        // the finished list of pictures.
        if (const DataNode* parts = file.Find("Parts"))
            for (const auto& [name, node] : parts->Members())
                ReadPart(name, node, -1);
        if (const DataNode* animations = file.Find("Animations"))
            for (const auto& [name, node] : animations->Members())
                ReadAnimation(name, node);
        if (const DataNode* skins = file.Find("Skins"))
            for (const auto& [name, node] : skins->Members())
                ReadSkin(name, node, node);
        // Without any skins, one with an empty name is made in which the pictures keep their own
        // names, so there is at least one to draw with.
        if (skeleton.skins.empty())
            ReadSkin({}, DataNode(), file);
        skeleton.drawn.resize(skeleton.parts.size());
        std::iota(skeleton.drawn.begin(), skeleton.drawn.end(), 0);
        // A stable sort leaves parts of equal order as they were read, a parent before its
        // children.
        std::stable_sort(skeleton.drawn.begin(), skeleton.drawn.end(),
                         [this](int a, int b) { return skeleton.parts[a].order < skeleton.parts[b].order; });
    }
};
} // namespace

int Skeleton::PartIndex(std::string_view part) const
{
    for (std::size_t i = 0; i < parts.size(); ++i)
        if (parts[i].name == part)
            return static_cast<int>(i);
    return -1;
}

// The pointer leads into the skeleton's own list, so it is good only while the skeleton lives and
// the list doesn't change.
const Skeleton::Animation* Skeleton::FindAnimation(std::string_view animation) const
{
    for (const Animation& known : animations)
        if (known.name == animation)
            return &known;
    return nullptr;
}

const Skeleton::Skin* Skeleton::FindSkin(std::string_view skin) const
{
    for (const Skin& known : skins)
        if (known.name == skin)
            return &known;
    return nullptr;
}

// The skeleton is read in full before it is entered. One already held under that name is
// destroyed, and pointers into it go bad.
void Skeleton::Add(std::string name, const DataNode& description)
{
    auto made = std::make_unique<Skeleton>();
    made->name = name;
    SkeletonReader{*made}.Read(description);
    All()[std::move(name)] = std::move(made);
}

// Reads a file only when the name isn't in the map yet. A failure is entered as null, so later
// calls return null without trying the file again.
Ref<const Skeleton> Skeleton::Find(std::string_view name)
{
    const auto known = All().find(name);
    if (known != All().end())
        return known->second.get();
    const DataNode description = DataNode::FromFile(Files::Asset("skeletons/" + std::string(name) + ".json"));
    if (description.IsNull()) {
        All().emplace(name, nullptr); // told once
        return nullptr;
    }
    Add(std::string(name), description);
    return All().find(name)->second.get();
}
