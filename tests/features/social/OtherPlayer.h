/*
 * Acts as a second account by sending protobuf requests straight to the test server over HTTP,
 * past the game's own models and systems. Construction logs in, keeps the access token, enters
 * world 2 and raises the chapter to 4, so the object is ready for Ask at once. The game loop is
 * held by reference and must outlive it.
 */
#pragma once
#include "../PlayerTest.h"
#include "engine/web/Http.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace App::Runtime::Modules {

/// Another player on the test's server, who acts while the first one watches: the first one's game isn't told.
class OtherPlayer {
 public:
  OtherPlayer(Engine::Loop& loop, const Backend::Server& server, const std::string& name)
      : loop_(loop), address_(server.Address()) {
    Kestrel::Protobuf::LoginReq login;
    login.set_auth_data(R"({"uid":")" + name + R"(","username":"","auth":"secret","channelCode":""})");
    // This first request goes out while token_ is still empty; the ones after it carry the token
    // received here.
    token_ = Ask("api/v1/user/LoginV2", &login)->login_reply().token_data().access_token();
    Kestrel::Protobuf::LoginDataReq world;
    world.set_world_id(2);
    id = Ask("api/v1/user/GetLoginDataV2", &world)->login_data_reply().player_id();
    Protobuf::ChapterSetHighestPassedRequest chapter;
    chapter.set_chapter_id(4);
    Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter);
  }
  std::shared_ptr<Protobuf::ServerMessage> Ask(const std::string& path,
                                               const google::protobuf::Message* message = nullptr) {
    namespace Wire = Kestrel::Protobuf::Wire;
    Protobuf::ClientMessage envelope = Kestrel::App::Api::ApiManager::GetClientMessage();
    if (message) Wire::SetMember(envelope, *message);
    // A null message sends the bare envelope. Stepping the shared loop is what lets the answer
    // arrive, so the call blocks without stopping the game.
    auto answer = Engine::Http::Current().Send({.url = address_ + "/" + path,
                                                .method = "POST",
                                                .headers = {{"Access-Token", token_}},
                                                .body = Wire::Encode(envelope)});
    while (!answer.IsDone()) loop_.Step(1e-4f);  // hardly any time passes for the game
    auto reply = Wire::Decode<Protobuf::ServerMessage>(answer.Result().body);
    // An error fails the test without ending it, and the reply is still returned.
    EXPECT_EQ(reply->result().err_msg(), "") << path;
    return reply;
  }
  int64_t id = 0;

 private:
  Engine::Loop& loop_;
  std::string address_, token_;
};

}  // namespace App::Runtime::Modules
