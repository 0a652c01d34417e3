/*
 * Runs an HttpClient against a SmallServer and against addresses that lead nowhere. The client
 * works off the test's thread and posts its answers; they reach a test when it calls runPosted,
 * which waitFor does about once a millisecond. So the callbacks run on the test's thread and fill
 * answers_, a map by tag, without a lock. A test that has to tell several answers apart gives each
 * request a tag of its own.
 */
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <map>
#include <thread>

#include "SmallServer.h"
#include "base/MainThread.h"
#include "net/HttpClient.h"

using namespace std::chrono_literals;

namespace {

class HttpTest : public testing::Test {
protected:
    void get(HttpRequest request, const Ref<Object>& requester) {
        client_->get(std::move(request), requester,
                     [this](const HttpResponse& response) { answers_[response.tag] = response; });
    }
    // Lets ticks pass until so many answers are there or the time is over.
    void waitFor(size_t answers, std::chrono::milliseconds longest = 10s) {
        auto end = std::chrono::steady_clock::now() + longest;
        // Running out of time is no failure here; the caller's own checks must notice the missing
        // answers.
        while (answers_.size() < answers && std::chrono::steady_clock::now() < end) {
            mainThread::runPosted();
            std::this_thread::sleep_for(1ms);
        }
    }

    // "/silence" has no page here; the tests count on it staying unanswered.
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
    // An empty body marks a request that must fail. The status then tells how far it got: 200 when
    // only the size limit stopped it, 302 when the redirect led in a circle or to a file, 0 when
    // no answer came at all. The limit itself is allowed: five bytes fit "hello", four don't.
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

TEST_F(HttpTest, DigestsSuccessesOffTheMainThread) {
    mainThread::runPosted();
    // Held by the digest as well, so it lives as long as the callback, and atomic because another
    // thread adds to it.
    auto digested = std::make_shared<std::atomic<int>>(0);
    auto requester = std::make_shared<Object>();
    for (const char* path : {"/text", "/gone"}) {
        get({.url = server_.at(path),
             .tag = path,
             .digest =
                 [digested](const HttpResponse& response) {
                     if (!mainThread::isCurrent()) *digested += static_cast<int>(response.body.size());
                 }},
            requester);
    }
    waitFor(2);
    // "hello" counts 5. "sorry" is as long, so digesting the failure as well would give 10, and
    // digesting on the main thread 0.
    EXPECT_EQ(*digested, 5);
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
    // Nobody else should be answered; the extra 50 ms give a wrong answer the time to show up.
    waitFor(3, 50ms);
    EXPECT_EQ(answers_.size(), 1u);
    EXPECT_TRUE(answers_.contains("patient"));
}

TEST_F(HttpTest, ASilentServerHoldsFewConnectionsAndNobodysTimeRunsInLine) {
    auto requester = std::make_shared<Object>();
    // Eighteen requests that each last a second are more than the client serves at once. With six
    // connections, say, "/text" would start after three seconds, so it can only succeed if its own
    // two seconds begin when it leaves the line.
    constexpr int silent = 18;
    for (int i = 0; i < silent; ++i)
        get({.url = server_.at("/silence"), .tag = std::to_string(i), .timeoutSeconds = 1}, requester);
    client_->get({.url = server_.at("/text"), .timeoutSeconds = 2}, requester,
                 [this](const HttpResponse& response) {
                     EXPECT_FALSE(answers_.empty()) << "it didn't wait in line";
                     answers_["text"] = response;
                 });
    waitFor(silent + 1);
    EXPECT_TRUE(answers_["text"].success) << answers_["text"].error;
}

TEST_F(HttpTest, WhoIsGoneLeavesTheLine) {
    auto gone = std::make_shared<Object>();
    auto patient = std::make_shared<Object>();
    for (int i = 0; i < 100; ++i) get({.url = server_.at("/silence")}, gone);
    get({.url = server_.at("/text"), .tag = "patient"}, patient);
    waitFor(1, 50ms);
    EXPECT_TRUE(answers_.empty());
    // With the last reference gone, these requests must give up their places; otherwise the
    // patient one would go on waiting behind them.
    gone.reset();
    waitFor(1);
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
    // Answers posted before the client went may still be in the queue; running them must deliver
    // nothing.
    mainThread::runPosted();
    EXPECT_TRUE(answers_.empty());
}
