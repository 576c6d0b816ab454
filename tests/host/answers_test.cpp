/*
 * Drives the practice host's answering engine with requests built from JSON and looks at the
 * replies, pushes and link keys that come back. The same engine object serves a whole test, so
 * what one request leaves in memory decides how the next is answered. The sweeping tests go
 * through the full list of wire types, and the damaged save is loaded before such a sweep to show
 * that odd values are survived.
 */
#include "host/practice/answers.h"

#include "engine/core/random.h"
#include "engine/files/files.h"
#include "support/engine_test.h"
#include "wire/account.h"
#include "wire/login.h"

namespace {

class AnswersTest : public EngineTest {
protected:
    practice::Answers answers;

    template <class M>
    practice::Answer ask(const std::string& json) {
        // The JSON text becomes a message of the request's own type first, so the engine gets what
        // it would get from the wire.
        return answers.answer(wire::type<M>, *practice::Answers::say(wire::type<M>, json).message);
    }

    // The client gets its keys before the password is encrypted. Base64 keeps the encrypted bytes
    // from breaking the JSON string around them.
    practice::Answer logIn(const std::string& password) {
        practice::giveKeysToClient();
        return ask<wire::EmailLogin>(
            R"({"email": "a@b", "passwd1": ")" + base64_encode(RSAEncrypt(password)) + "\"}");
    }
};

}  // namespace

TEST_F(AnswersTest, EveryRequestGetsAReplyThatUnpacksAndEveryFileIsRight) {
    int answered = 0;
    for (const wire::Type& type : wire::allTypes()) {
        const practice::Answer answer = answers.answer(type, *practice::Answers::say(type, "{}").message);
        // A type without a reply is passed over, and the count below keeps the test from
        // succeeding when nearly all are passed over.
        if (!answer.reply.message) continue;
        ++answered;
        EXPECT_TRUE(wire::AnyMessage(wire::ProtoCopyImpl(answer.reply.message.get())))
            << type.descriptor->name;
    }
    EXPECT_GT(answered, 300);
    EXPECT_EQ(logged("practice: "), 0);

    for (const FolderEntry& file : files().list("practice")) {
        const auto isItsMessage = [&](const wire::Type& type) {
            return type.descriptor->name + std::string(".json") == file.name;
        };
        const bool isReply = std::isupper(file.name[0]);
        EXPECT_TRUE(!isReply || std::ranges::any_of(wire::allTypes(), isItsMessage)) << file.name;
    }
}

TEST_F(AnswersTest, CasesChooseByRequestAndMemory) {
    // The cases see the memory as it was before this request's $remember. "Bo" therefore gets
    // "Ada" as the last name, and the reference that leads nowhere leaves its field out.
    answers.set(wire::type<wire::CheckNameResult>, R"({"$remember": {"last": "$request.name"}, "$cases": [
        {"$if": {"$request.name": "$memory.last"}, "failed": 1},
        {"$unless": {"$request.name": "Ada"}, "$push": {"SysMessage": {"param": "$memory.last", "index": "$no.such"}}}]})");
    const auto reply = [&](const std::string& name) {
        const practice::Answer answer = ask<wire::CheckName>(R"({"name": ")" + name + "\"}");
        return wire::toText(*(answer.pushes.empty() ? answer.reply : answer.pushes.front()).message);
    };
    EXPECT_EQ(reply("Ada"), "CheckNameResult {}");
    EXPECT_EQ(reply("Ada"), R"(CheckNameResult {"failed": 1})");
    EXPECT_EQ(reply("Bo"), R"(SysMessage {"param": "Ada"})");
}

TEST_F(AnswersTest, OnlyAnAcceptedLoginKeysTheLink) {
    EXPECT_EQ(logIn("first").linkKey, "first");
    EXPECT_EQ(logIn("second").linkKey, "");
    EXPECT_EQ(logIn("first").linkKey, "first");
    EXPECT_EQ(ask<wire::CreateCharacter>("{}").linkKey, "");
}

// A damaged save may hold any type anywhere.
TEST_F(AnswersTest, EveryRequestIsAnsweredFromADamagedSaveToo) {
    const json::Document oddities =
        json::parse(R"(["7", 1e308, -9223372036854775808, 18446744073709551615, -1.5,
        2147483647, null, true, [], {}, [[]], "", {"a": 1e308}])");
    const std::span<const json::Value> odd = json::elements(oddities);
    json::Document save = json::parse(answers.remembered());
    const std::function<void(json::Value&, int)> damage = [&](json::Value& value, int rarity) {
        // The copy uses the save's own allocator, and the walk then goes on into the copy.
        if (randomInt(1, rarity) == 1) value.CopyFrom(*randomElement(odd), save.GetAllocator());
        if (value.IsArray())
            for (json::Value& element : value.GetArray()) damage(element, rarity);
        if (value.IsObject())
            for (auto& member : value.GetObject()) damage(member.value, rarity);
    };
    for (auto& member : save.GetObject()) damage(member.value, 20);
    answers.recall(json::write(save));
    // No reply is compared here: getting through all types without a crash is the result.
    for (const wire::Type& type : wire::allTypes())
        answers.answer(type, *practice::Answers::say(type, "{}").message);
}
