// A web server for tests, on this machine and for as long as it lives.
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <map>
#include <string>
#include <thread>
#include <vector>

// Answers each path of this machine with a fixed text; an unknown path is never answered.
class SmallServer {
public:
    // The port is left at 0, so the system picks a free one and servers can run side by side;
    // getsockname then tells which. The thread starts last, when the listener and the address are
    // ready.
    explicit SmallServer(std::map<std::string, std::string> answers) : answers_(std::move(answers)) {
        // Keeps clients that heed this variable from asking a proxy for the local address. It
        // stays set for the whole process.
        setenv("no_proxy", "127.0.0.1", 1);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(listener_, reinterpret_cast<sockaddr*>(&address), size);
        listen(listener_, 16);
        getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
        address_ = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        thread_ = std::jthread([this](std::stop_token stop) { serve(stop); });
    }
    // The thread must have ended before the sockets are closed, because serve uses both the list
    // and the listener.
    ~SmallServer() {
        thread_.request_stop();
        thread_.join();
        for (int client : clients_) close(client);
        close(listener_);
    }

    std::string at(const std::string& path) const { return address_ + path; }

private:
    void serve(std::stop_token stop) {
        while (!stop.stop_requested()) {
            // Waits at most 10 ms at a time, so that a request to stop is noticed without a
            // visitor.
            pollfd waiting{listener_, POLLIN, 0};
            if (poll(&waiting, 1, 10) <= 0) continue;
            // Kept open until the destructor, so an unknown path meets silence and not a closed
            // connection.
            int client = clients_.emplace_back(accept(listener_, nullptr, nullptr));
            char request[2048] = {};
            // One byte less than the buffer leaves a zero at the end for the string made from it.
            if (recv(client, request, sizeof request - 1, 0) <= 0) continue;
            std::string line = request;
            // Skips "GET " and takes all up to the next space: in "GET /a HTTP/1.1" that space is
            // at 6, so the path is the two characters "/a".
            auto answer = answers_.find(line.substr(4, line.find(' ', 4) - 4));
            if (answer == answers_.end()) continue;
            send(client, answer->second.data(), answer->second.size(), MSG_NOSIGNAL);
            // Tells the client that the answer is complete; page gives no length.
            shutdown(client, SHUT_WR);
        }
    }

    std::map<std::string, std::string> answers_;
    std::string address_;
    int listener_ = socket(AF_INET, SOCK_STREAM, 0);
    std::vector<int> clients_;
    std::jthread thread_;
};

// A header must bring its own line end, since the empty line before the body follows at once.
inline std::string page(const std::string& status, const std::string& body, const std::string& header = "") {
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\n" + header + "\r\n" + body;
}
