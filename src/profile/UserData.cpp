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
    const DataNode sample = DataNode::Parse(kSample, "sample");
    for (const auto& [key, value] : sample.Members())
        Log::Info("Key " + key);
}

void UserDataEditor::Describe(Fields& fields)
{
    fields("text", text);
}
