// Fetches http and https addresses in the background, a few at a time from each server: the others wait in
// line. Answers come on the main thread, and only while the requester lives.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Shared.h"
#include "scene/Object.h"

struct HttpResponse {
    std::string tag;
    bool success = false;  // the transfer went through and the status is 2xx
    int status = 0;
    std::string error;  // empty on success
    std::vector<uint8_t> body;
};

struct HttpRequest {
    std::string url;
    std::string tag{};
    size_t sizeLimit = 8 << 20;  // a longer answer fails
    int timeoutSeconds = 30;     // without the time in line
    // What takes long to do with a successful answer. The client's own thread does it, one after another,
    // before the completion comes; it may hold nothing that has to end on the main thread.
    std::function<void(const HttpResponse&)> digest{};
};

class HttpClient {
public:
    using Completion = std::function<void(const HttpResponse&)>;

    HttpClient();
    ~HttpClient();  // ends what is under way

    void get(HttpRequest request, const Ref<Object>& requester, Completion completion);
    // The requester's answers never come.
    void cancel(const Object& requester);

private:
    struct Worker;
    std::unique_ptr<Worker> worker_;
};

inline HttpClient& httpClient() { return shared<HttpClient>(); }
