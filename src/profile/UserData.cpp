#include "profile/UserData.h"

#include "engine/core/Log.h"
#include "engine/data/DataNode.h"
#include "engine/data/Fields.h"

REGISTER_COMPONENT(UserDataEditor);

void UserDataEditor::OnStart()
{
    constexpr std::string_view kSample = R"({"level":"1","star":"3"})";
    if (!text.empty())
        DataNode::Parse(text, "user data");
    Log::Info(kSample);
    for (const auto& [key, value] : DataNode::Parse(kSample, "sample").Members())
        Log::Info("Key " + key);
}

void UserDataEditor::Describe(Fields& fields)
{
    fields("text", text);
}
