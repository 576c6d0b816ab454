#include "engine/files/files.h"
#include "host/practice/answers.h"
#include "support/engine_test.h"
#include "wire/account.h"
#include "wire/login.h"

namespace {

class AnswersTest : public EngineTest {
protected:
    practice::Answers answers;

    template <class M>
    practice::Answer ask(const std::string& json) {
        return answers.answer(wire::type<M>, *practice::Answers::say(wire::type<M>, json).message);
    }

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
