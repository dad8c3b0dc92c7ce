// A text on a canvas. Its members may change at any time, each frame if need be: letters are drawn once and
// kept.
#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/TextBlock.h"

#include <string>

enum class TextAlign
{
    Left,
    Center,
    Right
};
enum class VerticalAlign
{
    Top,
    Middle,
    Bottom
};
struct Glyph;

// A name from assets/fonts.json.
struct FontName : std::string
{
    using std::string::string;
    using std::string::operator=;
};

class Text : public Graphic
{
public:
    Text() : Graphic(false) {}
    // The stroke behind the last letter, in an element of this size; from its lower left corner.
    Rect Caret(Vector2 room) const;

    std::string m_Text;
    FontName m_Font = "Text";
    float m_Size = 40.f;
    TextAlign m_Align = TextAlign::Center;
    VerticalAlign m_VerticalAlign = VerticalAlign::Middle;
    bool m_Wrap = true; // into the element's width
    float m_LineSpacing = 1.f;
    // The text shrinks, down to this size, until it fits into its element; 0 keeps it as it is.
    float m_SmallestSize = 0.f;
    // If a single line is too long even then, it ends with an ellipsis.
    bool m_Shortens = false;
    // The element takes the text's width or height.
    bool m_FitWidth = false, m_FitHeight = false;
    // Only the first so many letters are seen, each where it belongs in the whole text; below 0: all.
    int m_ShownLetters = -1;

    // The foot of the letters is multiplied by this one.
    Color m_LowerColor;
    float m_Outline = 0.f;
    Color m_OutlineColor{0.f, 0.f, 0.f, 1.f};
    Vector2 m_Shadow; // from the text to its shadow; none at (0, 0)
    Color m_ShadowColor{0.f, 0.f, 0.f, 0.5f};

    void Paint(DrawList& list, const ElementFrame& frame) override;
    Vector2 FitSize(Vector2 size) const override;
    void Describe(Fields& fields) override; // the members above but the last, without their "m_"

private:
    // All that the lines depend on.
    struct Setting
    {
        std::string text, font;
        float size = 0.f, smallest = 0.f, spacing = 0.f, width = 0.f, height = 0.f;
        bool wrap = false;
        bool operator==(const Setting&) const = default;
    };
    // All that the letters' pictures depend on.
    struct Inking
    {
        int generation = 0, pixels = 0, outline = 0;
        bool operator==(const Inking&) const = default;
    };
    const TextBlock& LinesFor(Vector2 room) const;
    // Where a line begins on its baseline, from the lower left corner.
    Vector2 LineStart(int line, Vector2 room) const;
    void Ink(const Inking& inking) const;

    mutable Setting m_Setting;
    mutable TextBlock m_Block;
    mutable Inking m_Inking;
    mutable std::vector<const Glyph*> m_Letters, m_Outlines;
    float m_LastScale = 0.f, m_InkScale = 0.f;
};

template <>
struct FieldTraits<FontName> : PlainFieldTraits<FontName>
{
    static std::string Expects() { return "a name from assets/fonts.json"; }
    static bool Read(const DataNode& node, FontName& value, FieldReader& reader);
};
template <>
struct FieldNames<TextAlign>
{
    static constexpr std::pair<std::string_view, TextAlign> kNames[] = {
        {"Left", TextAlign::Left}, {"Center", TextAlign::Center}, {"Right", TextAlign::Right}};
};
template <>
struct FieldNames<VerticalAlign>
{
    static constexpr std::pair<std::string_view, VerticalAlign> kNames[] = {
        {"Top", VerticalAlign::Top}, {"Middle", VerticalAlign::Middle}, {"Bottom", VerticalAlign::Bottom}};
};
