// Protects stored secrets with AES-256-GCM. The key is made on first use and lies in a file of the persistent data
// folder that only the user's account can read.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine::KeyStore {

// Printable text that differs at every call.
std::string Protect(std::string_view secret);
// Whether the text has the form that Protect gives.
bool IsProtected(std::string_view stored);
// None when the text was changed or belongs to another key.
std::optional<std::string> Unprotect(std::string_view stored);

}  // namespace Engine::KeyStore
