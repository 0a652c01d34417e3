#include "net/HttpClient.h"

#include <curl/curl.h>

#include <algorithm>
#include <map>
#include <mutex>
#include <thread>

#include "base/MainThread.h"

namespace {

using TransferId = uint64_t;

// Who waits for an answer. Only the main thread knows them, so that what a completion holds dies there.
struct Waiting {
    WeakRef<Object> requester;
    HttpClient::Completion completion;
};
using WaitingList = std::map<TransferId, Waiting>;

class Transfer {
public:
    Transfer(CURLM* multi, TransferId id, HttpRequest request);
    ~Transfer();
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    TransferId id() const { return id_; }
    HttpResponse finish(CURLcode result);

private:
    static size_t receive(char* data, size_t, size_t size, void* transfer);

    CURLM* multi_;
    CURL* easy_ = curl_easy_init();
    TransferId id_;
    size_t sizeLimit_;
    std::function<void(const HttpResponse&)> digest_;
    HttpResponse response_;
};

Transfer::Transfer(CURLM* multi, TransferId id, HttpRequest request)
    : multi_(multi), id_(id), sizeLimit_(request.sizeLimit), digest_(std::move(request.digest)) {
    response_.tag = std::move(request.tag);
    curl_easy_setopt(easy_, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy_, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy_, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy_, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy_, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy_, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy_, CURLOPT_TIMEOUT, std::max(static_cast<long>(request.timeoutSeconds), 1L));
    curl_easy_setopt(easy_, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy_, CURLOPT_QUICK_EXIT, 1L);  // ending a transfer never waits for a name look-up
    curl_easy_setopt(easy_, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(easy_, CURLOPT_WRITEDATA, this);
    curl_multi_add_handle(multi_, easy_);
}

Transfer::~Transfer() {
    curl_multi_remove_handle(multi_, easy_);
    curl_easy_cleanup(easy_);
}

size_t Transfer::receive(char* data, size_t, size_t size, void* transfer) {
    auto* self = static_cast<Transfer*>(transfer);
    std::vector<uint8_t>& body = self->response_.body;
    if (size > self->sizeLimit_ - body.size()) {
        self->response_.error = "the answer is too long";
        return CURL_WRITEFUNC_ERROR;
    }
    body.insert(body.end(), data, data + size);
    return size;
}

HttpResponse Transfer::finish(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(easy_, CURLINFO_RESPONSE_CODE, &status);
    response_.status = static_cast<int>(status);
    response_.success = result == CURLE_OK && status >= 200 && status < 300;
    if (!response_.success && response_.error.empty()) {
        response_.error =
            result != CURLE_OK ? curl_easy_strerror(result) : "status " + std::to_string(status);
    }
    if (response_.success && digest_) digest_(response_);
    return std::move(response_);
}

void deliver(WaitingList& waiting, TransferId id, const HttpResponse& response) {
    auto asker = waiting.extract(id);
    if (!asker) return;
    if (auto requester = asker.mapped().requester.lock()) asker.mapped().completion(response);
}

}  // namespace

struct HttpClient::Worker {
    // The main thread's.
    std::shared_ptr<WaitingList> waiting = std::make_shared<WaitingList>();
    TransferId lastId = 0;

    // The worker thread's.
    std::unique_ptr<CURLM, CURLMcode (*)(CURLM*)> multi{curl_multi_init(), curl_multi_cleanup};
    std::map<TransferId, Transfer> transfers;

    std::mutex lock;
    std::vector<std::function<void()>> orders;
    std::jthread thread{[this](std::stop_token stop) { run(stop); }};

    ~Worker() {
        thread.request_stop();
        curl_multi_wakeup(multi.get());
        thread.join();
    }

    void order(std::function<void()> work) {
        std::lock_guard guard(lock);
        orders.push_back(std::move(work));
        curl_multi_wakeup(multi.get());
    }

    void run(std::stop_token stop) {
        while (!stop.stop_requested()) {
            runOrders();
            int running = 0;
            curl_multi_perform(multi.get(), &running);
            answerFinished();
            curl_multi_poll(multi.get(), nullptr, 0, 60'000, nullptr);
        }
    }

    void runOrders() {
        std::vector<std::function<void()>> taken;
        {
            std::lock_guard guard(lock);
            taken.swap(orders);
        }
        for (auto& work : taken) work();
    }

    void answerFinished() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi.get(), &left)) {
            Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            TransferId id = transfer->id();
            mainThread::post(
                [list = std::weak_ptr(waiting), id, response = transfer->finish(message->data.result)] {
                    if (auto waiting = list.lock()) deliver(*waiting, id, response);
                });
            transfers.erase(id);
        }
    }
};

HttpClient::HttpClient() : worker_(std::make_unique<Worker>()) {}
HttpClient::~HttpClient() = default;

void HttpClient::get(HttpRequest request, const Ref<Object>& requester, Completion completion) {
    TransferId id = ++worker_->lastId;
    worker_->waiting->emplace(id, Waiting{requester, std::move(completion)});
    worker_->order([worker = worker_.get(), id, request = std::move(request)] {
        worker->transfers.try_emplace(id, worker->multi.get(), id, request);
    });
}

void HttpClient::cancel(const Object& requester) {
    WaitingList& waiting = *worker_->waiting;
    std::vector<WaitingList::node_type> cancelled;  // a completion may bring others down as it goes
    for (auto next = waiting.begin(); next != waiting.end();) {
        auto asker = next++;
        if (asker->second.requester.lock().get() == &requester) cancelled.push_back(waiting.extract(asker));
    }
    for (const auto& asker : cancelled) {
        worker_->order([worker = worker_.get(), id = asker.key()] { worker->transfers.erase(id); });
    }
}
