#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <map>
#include <thread>

#include "base/MainThread.h"
#include "net/HttpClient.h"

using namespace std::chrono_literals;

namespace {

// Answers each path of this machine with a fixed text; an unknown path is never answered.
class SmallServer {
public:
    explicit SmallServer(std::map<std::string, std::string> answers) : answers_(std::move(answers)) {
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
            pollfd waiting{listener_, POLLIN, 0};
            if (poll(&waiting, 1, 10) <= 0) continue;
            int client = clients_.emplace_back(accept(listener_, nullptr, nullptr));
            char request[2048] = {};
            if (recv(client, request, sizeof request - 1, 0) <= 0) continue;
            std::string line = request;
            auto answer = answers_.find(line.substr(4, line.find(' ', 4) - 4));
            if (answer == answers_.end()) continue;
            send(client, answer->second.data(), answer->second.size(), MSG_NOSIGNAL);
            shutdown(client, SHUT_WR);
        }
    }

    std::map<std::string, std::string> answers_;
    std::string address_;
    int listener_ = socket(AF_INET, SOCK_STREAM, 0);
    std::vector<int> clients_;
    std::jthread thread_;
};

std::string page(const std::string& status, const std::string& body, const std::string& header = "") {
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\n" + header + "\r\n" + body;
}

class HttpTest : public testing::Test {
protected:
    HttpTest() { setenv("no_proxy", "127.0.0.1", 1); }

    void get(HttpRequest request, const Ref<Object>& requester) {
        client_->get(std::move(request), requester,
                     [this](const HttpResponse& response) { answers_[response.tag] = response; });
    }
    // Lets ticks pass until so many answers are there or the time is over.
    void waitFor(size_t answers, std::chrono::milliseconds longest = 10s) {
        auto end = std::chrono::steady_clock::now() + longest;
        while (answers_.size() < answers && std::chrono::steady_clock::now() < end) {
            mainThread::runPosted();
            std::this_thread::sleep_for(1ms);
        }
    }

    SmallServer server_{{
        {"/text", page("200 OK", "hello")},
        {"/long", page("200 OK", std::string(5000, 'x'))},
        {"/gone", page("404 Not Found", "sorry")},
        {"/moved", page("302 Found", "", "Location: /text\r\n")},
        {"/circle", page("302 Found", "", "Location: /circle\r\n")},
        {"/inside", page("302 Found", "", "Location: file:///etc/hostname\r\n")},
    }};
    std::unique_ptr<HttpClient> client_ = std::make_unique<HttpClient>();
    std::map<std::string, HttpResponse> answers_;
};

}  // namespace

TEST_F(HttpTest, AnswersEveryRequest) {
    struct {
        std::string url;
        size_t sizeLimit;
        int status;
        std::string body;  // of a success
        int timeoutSeconds = 30;
    } cases[] = {
        {server_.at("/text"), 5, 200, "hello"},
        {server_.at("/silence"), 100, 0, "", 1},
        {server_.at("/text"), 4, 200, ""},
        {server_.at("/long"), 4999, 200, ""},
        {server_.at("/gone"), 100, 404, ""},
        {server_.at("/moved"), 100, 200, "hello"},
        {server_.at("/circle"), 100, 302, ""},
        {server_.at("/inside"), 100, 302, ""},
        {"file:///etc/hostname", 100, 0, ""},
        {"http://127.0.0.1:1/", 100, 0, ""},
        {"", 100, 0, ""},
    };
    auto requester = std::make_shared<Object>();
    for (size_t i = 0; i < std::size(cases); ++i) {
        get({.url = cases[i].url,
             .tag = std::to_string(i),
             .sizeLimit = cases[i].sizeLimit,
             .timeoutSeconds = cases[i].timeoutSeconds},
            requester);
    }
    waitFor(std::size(cases));
    for (size_t i = 0; i < std::size(cases); ++i) {
        const HttpResponse& answer = answers_[std::to_string(i)];
        bool success = !cases[i].body.empty();
        EXPECT_EQ(answer.success, success) << i << answer.error;
        EXPECT_EQ(answer.error.empty(), success) << i;
        EXPECT_EQ(answer.status, cases[i].status) << i;
        std::string body = success ? std::string(answer.body.begin(), answer.body.end()) : "";
        EXPECT_EQ(body, cases[i].body) << i;
    }
}

TEST_F(HttpTest, OnlyLivingRequestersThatStillWaitAreAnswered) {
    auto patient = std::make_shared<Object>();
    auto impatient = std::make_shared<Object>();
    auto gone = std::make_shared<Object>();
    get({.url = server_.at("/text"), .tag = "impatient"}, impatient);
    get({.url = server_.at("/text"), .tag = "gone"}, gone);
    std::this_thread::sleep_for(50ms);  // their answers wait for the next tick
    client_->cancel(*impatient);
    gone.reset();
    get({.url = server_.at("/text"), .tag = "patient"}, patient);
    waitFor(1);
    waitFor(3, 50ms);
    EXPECT_EQ(answers_.size(), 1u);
    EXPECT_TRUE(answers_.contains("patient"));
}

TEST_F(HttpTest, EndsAtOnceWithTransfersUnderWay) {
    auto requester = std::make_shared<Object>();
    for (std::string path : {"/silence", "/text", "/more-silence"}) get({.url = server_.at(path)}, requester);
    get({.url = "http://name.invalid/"}, requester);
    std::this_thread::sleep_for(20ms);
    auto start = std::chrono::steady_clock::now();
    client_.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - start, 1s);
    mainThread::runPosted();
    EXPECT_TRUE(answers_.empty());
}
