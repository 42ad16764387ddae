// Requests to the game's server, which preferences.json names: "server": "account.example". Without one an
// account service inside the program answers, so that everything works on this machine alone.
//
//     ServerRequest::Post("ConsumeItems", {{"items", items}}, [](const Json& reply) { ... });
#pragma once

#include <nlohmann/json.hpp>

#include <functional>
#include <string>

namespace ServerRequest {
using Json = nlohmann::ordered_json;

// The reply comes in a later frame, never at once. While the server can't be reached, or answers nonsense,
// the person is asked to try again, and the handler waits. Then the same request goes out once more, and the
// server knows that it is the same; or what is to be tried in its place. What takes long to gather the worker
// adds, behind every save that is still being written.
void Post(const std::string& operation, Json body, std::function<void(const Json& reply)> whenAnswered,
          std::function<void()> retry = {}, std::function<void(Json& body)> complete = {});
void PostSilently(const std::string& operation, const Json& body); // whether it arrives or not
void Ask(const std::string& operation, std::function<void(const Json& reply)> whenAnswered); // if it ever is
bool Succeeded(const Json& reply);

// Tells that the server can't be reached, or what else is wrong, and tries again when the person wants to.
void ShowRetryError(std::function<void()> retry, const char* reasonKey = "error-server");
} // namespace ServerRequest
