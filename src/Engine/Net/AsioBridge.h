// Asio's addresses and errors in the platform layer's terms. Only for the sources of this folder.
#pragma once

#include <asio/io_context.hpp>
#include <asio/ip/address.hpp>

#include "Engine/Net/Network.h"

namespace Engine::AsioBridge {

// Its handlers run on the socket thread, which starts with the first call.
asio::io_context& ServedContext();
// For operations that are done on the calling thread.
asio::io_context& IdleContext();

asio::ip::address ToAsio(const IpAddress& address);
IpAddress FromAsio(const asio::ip::address& address);
SocketError FromAsio(const asio::error_code& error);

}  // namespace Engine::AsioBridge
