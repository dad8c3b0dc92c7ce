// Templates: reading, basing one on another, references, copies, and what the log says of slips.
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/data/Templates.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"

#include <gtest/gtest.h>

enum class Glow
{
    Dark,
    Bright
};
template <>
struct FieldNames<Glow>
{
    static constexpr std::pair<std::string_view, Glow> kNames[] = {{"Dark", Glow::Dark},
                                                                   {"Bright", Glow::Bright}};
};

struct TestLamp : Component
{
    void Describe(Fields& fields) override
    {
        fields("Power", m_Power)("Glow", m_Glow)("Next", m_Next)("Parts", m_Parts)("Steps", m_Steps);
        fields.Operation<&TestLamp::Add>("Add", this);
    }
    void Add(int amount) { m_Power += amount; }
    int m_Power = 1;
    Glow m_Glow = Glow::Dark;
    Ref<TestLamp> m_Next;
    std::vector<Ref<Object>> m_Parts;
    std::vector<Vector2> m_Steps;
};
REGISTER_COMPONENT(TestLamp);

struct TestLantern : TestLamp
{
};
REGISTER_COMPONENT(TestLantern);

struct TemplatesTest : testing::Test
{
    static void Read(std::string_view text) { Templates::Add(DataNode::Parse(text, "lamps.json")); }
    std::vector<std::string> log;
    Log::Capture capture{[this](LogLevel, std::string_view line) { log.emplace_back(line); }};
};

TEST_F(TemplatesTest, CopiesKeepTheirOwnReferences)
{
    Read(R"([
        // a pair
        { "Name": "Pair", "At": [1, 2], "TestLamp": { "Power": 3, "Next": "Second", "Parts": [".", "@Single"] },
          "Children": [ { "Name": "Second", "TestLamp": { "Glow": "Bright", "Next": "..", "Steps": [[1, 2], [3, 4]] } } ] },
        { "Name": "Single", "TestLamp": {} },
        { "Name": "Strong", "Base": "Pair", "TestLamp": { "Power": 9 },
          "Children": [ { "Name": "Second", "TestLamp": { "Glow": "Dark" } }, { "Name": "Third", "Base": "Single" } ] }
    ])");
    Object* strong = Instantiate("Strong", {.position = Vector3{5.f, 5.f}, .name = "mine"});
    ASSERT_TRUE(strong);
    EXPECT_EQ(log, std::vector<std::string>{});
    EXPECT_EQ(strong->TemplateName(), "Strong");
    EXPECT_EQ(strong->Position(), Vector3(5.f, 5.f));
    const auto* lamp = strong->Get<TestLamp>();
    const auto* second = strong->Child("Second")->Get<TestLamp>();
    EXPECT_EQ(lamp->m_Power, 9);
    EXPECT_EQ(lamp->m_Next, second);
    EXPECT_EQ(second->m_Next, lamp);
    EXPECT_EQ(second->m_Glow, Glow::Dark);
    EXPECT_EQ(second->m_Steps[1], Vector2(3.f, 4.f));
    EXPECT_EQ(lamp->m_Parts[0], strong);
    EXPECT_EQ(lamp->m_Parts[1], Templates::Find("Single")) << "a template stays one";
    EXPECT_TRUE(strong->Child("Third")->Get<TestLamp>());

    EXPECT_TRUE(CallOperation(*strong, "Add", 2));
    EXPECT_EQ(lamp->m_Power, 11);
    Object& copy = Instantiate(*strong);
    EXPECT_EQ(copy.Get<TestLamp>()->m_Power, 11);
    EXPECT_EQ(copy.Get<TestLamp>()->m_Next, copy.Child("Second")->Get<TestLamp>());
}

TEST_F(TemplatesTest, AnotherClassKeepsTheValuesOfTheBase)
{
    Read(R"([ { "Name": "Plain", "TestLamp": { "Power": 5 } },
        { "Name": "Other", "Base": "Plain", "TestLamp": { "Class": "TestLantern", "Glow": "Bright" } },
        { "Name": "Wrong", "Base": "Plain", "TestLamp": { "Class": "Button" } } ])");
    const Object* other = Instantiate("Other");
    ASSERT_TRUE(other->Get<TestLantern>());
    EXPECT_EQ(other->Get<TestLantern>()->m_Power, 5);
    EXPECT_EQ(other->Get<TestLantern>()->m_Glow, Glow::Bright);
    EXPECT_EQ(log, std::vector<std::string>{});
    EXPECT_TRUE(Instantiate("Wrong")->Get<TestLamp>());
    EXPECT_EQ(log, std::vector<std::string>{"lamps.json:3: \"Button\" is no \"TestLamp\""});
}

TEST_F(TemplatesTest, ElementsBearTheNamesOfTheFieldsThatTheyAre)
{
    Read(R"([
        { "Name": "Board", "Rect": "Fill", "TestLamp": {}, "Children": [
            { "Name": "Row", "Children": [
                { "Name": "Next" },
                { "Name": "Box", "Children": [ { "Name": "Next", "TestLamp": { "Power": 7 } }, { "Name": "Parts[1]" } ] },
                { "Name": "Parts[0]", "Button": { "OnClick": [ { "Call": "Add", "Argument": 4 } ] } }
            ] }
        ] },
        { "Name": "Told", "Base": "Board", "TestLamp": { "Next": "." } },
        { "Name": "NoElement", "TestLamp": {}, "Children": [ { "Name": "Next", "TestLamp": {} } ] }
    ])");
    const auto* board = Instantiate("Board")->Get<TestLamp>();
    EXPECT_EQ(board->m_Next->m_Power, 7) << "the nearest that has the kind wanted";
    ASSERT_EQ(board->m_Parts.size(), 2u);
    EXPECT_EQ(board->m_Parts[1]->Name(), "Parts[1]");
    board->m_Parts[0]->Get<Button>()->Click();
    EXPECT_EQ(board->m_Power, 5) << "a button without a target calls what stands above it";

    const auto* told = Instantiate("Told")->Get<TestLamp>();
    EXPECT_EQ(told->m_Next, told);
    EXPECT_FALSE(Instantiate("NoElement")->Get<TestLamp>()->m_Next);
    EXPECT_EQ(log, std::vector<std::string>{});
}

TEST_F(TemplatesTest, SlipsAreToldWithTheirLine)
{
    Read("{ \"Name\": \"Bad\",\n\"TestLamp\": {\n\"Power\": \"much\",\n\"Colour\": 1, \"Glow\": "
         "\"Dim\",\n\"Next\": \"Nobody\" },\n\"Lamp\": {} }");
    EXPECT_TRUE(Instantiate("Bad"));
    ASSERT_EQ(log.size(), 5u);
    EXPECT_EQ(log[0], "lamps.json:3: \"Power\" expects a whole number");
    EXPECT_TRUE(log[1].starts_with("lamps.json:4: unknown field \"Colour\"; known are: Power, Glow"))
        << log[1];
    EXPECT_EQ(log[2], "lamps.json:4: \"Glow\" expects one of Dark Bright");
    EXPECT_EQ(log[3], "lamps.json:6: \"Lamp\" is neither a component nor a property of an object");
    EXPECT_EQ(log[4], "lamps.json:5: no object stands at \"Nobody\", seen from \"Bad\"");
    log.clear();
    Read(R"({ "Name": "Panel", "TestLamp": {}, "Children": [
        { "Name": "More", "Button": { "OnClick": [{ "On": "..", "Call": "Add" }] } },
        { "Name": "Less", "Button": { "OnClick": [{ "On": "..", "Call": "Take" }] },
          "Text": { "Font": "Scrawl" } } ] })");
    EXPECT_TRUE(Instantiate("Panel"));
    EXPECT_EQ(log, (std::vector<std::string>{"lamps.json:4: \"Font\" expects a name from assets/fonts.json",
                                             "lamps.json:3: \"Panel\" has no operation \"Take\""}));
    log.clear();
    Read("{ \"Name\": \"Broken\",\n ]");
    ASSERT_EQ(log.size(), 1u);
    EXPECT_TRUE(log[0].starts_with("lamps.json:2: ")) << log[0];
}
