/*
 * Runs transfers on one worker thread, which drives them all through a single curl multi handle. A
 * get stores the completion in a list that the main thread reads and changes, then queues an order
 * that adds a Transfer to the worker's map. The worker's loop starts it once its server has room,
 * and posts the finished response to the main thread, where deliver takes the completion out of
 * the list and calls it. Orders are how the main thread reaches the map, so the map itself needs
 * no lock.
 */
#include "net/HttpClient.h"

#include <curl/curl.h>

#include <algorithm>
#include <map>
#include <mutex>
#include <thread>

#include "base/MainThread.h"

namespace {

using TransferId = uint64_t;

constexpr int mostTransfersPerServer = 6;

// Who waits for an answer. Only the main thread knows them, so that what a completion holds dies there.
struct Waiting {
    WeakRef<Object> requester;
    HttpClient::Completion completion;
};
using WaitingList = std::map<TransferId, Waiting>;

// It waits in its server's line until it starts; only then it has a connection, and its time runs.
class Transfer {
public:
    Transfer(TransferId id, HttpRequest request, WeakRef<Object> requester);
    ~Transfer();
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    TransferId id() const { return id_; }
    const std::string& server() const { return server_; }
    bool isWanted() const { return !requester_.expired(); }

    void start(CURLM* multi);
    // Only start sets easy_, so it also tells a running transfer from one still in line.
    bool isStarted() const { return easy_; }
    HttpResponse finish(CURLcode result);

private:
    static size_t receive(char* data, size_t, size_t size, void* transfer);

    CURLM* multi_ = nullptr;
    CURL* easy_ = nullptr;
    TransferId id_;
    HttpRequest request_;
    WeakRef<Object> requester_;
    std::string server_;  // the address up to its path
    HttpResponse response_;
};

Transfer::Transfer(TransferId id, HttpRequest request, WeakRef<Object> requester)
    : id_(id), request_(std::move(request)), requester_(std::move(requester)) {
    const size_t scheme = request_.url.find("://");
    // The search begins behind "://", so it finds the slash that opens the path. Without one, find
    // gives npos and substr takes the whole address. An address without "://" leaves the name
    // empty, and all such share one line.
    if (scheme != std::string::npos) server_ = request_.url.substr(0, request_.url.find('/', scheme + 3));
    response_.tag = request_.tag;
}

// curl keeps this object's address for receive and answerFinished, so a Transfer must not move: it
// can't be copied, and the nodes of a std::map stay in place.
void Transfer::start(CURLM* multi) {
    multi_ = multi;
    easy_ = curl_easy_init();
    curl_easy_setopt(easy_, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy_, CURLOPT_URL, request_.url.c_str());
    curl_easy_setopt(easy_, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy_, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy_, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy_, CURLOPT_MAXREDIRS, 5L);
    // For curl 0 means no limit, so a timeout of 0 or less becomes one second.
    curl_easy_setopt(easy_, CURLOPT_TIMEOUT, std::max(static_cast<long>(request_.timeoutSeconds), 1L));
    curl_easy_setopt(easy_, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy_, CURLOPT_QUICK_EXIT, 1L);  // ending a transfer never waits for a name look-up
    curl_easy_setopt(easy_, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(easy_, CURLOPT_WRITEDATA, this);
    curl_multi_add_handle(multi_, easy_);
}

Transfer::~Transfer() {
    if (!isStarted()) return;
    // curl wants a handle out of its multi handle before it is cleaned up.
    curl_multi_remove_handle(multi_, easy_);
    curl_easy_cleanup(easy_);
}

size_t Transfer::receive(char* data, size_t, size_t size, void* transfer) {
    auto* self = static_cast<Transfer*>(transfer);
    std::vector<uint8_t>& body = self->response_.body;
    // The body never grows past the limit, so this difference can't wrap around. With a limit of
    // 100 and 90 bytes held, 10 more pass and 11 end the transfer.
    if (size > self->request_.sizeLimit - body.size()) {
        // Set before curl reports its general write error, so that finish keeps this text.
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
    // Runs inside the worker's loop: until it returns, curl moves no other transfer on.
    if (response_.success && request_.digest) request_.digest(response_);
    return std::move(response_);
}

// The entry leaves the list before its completion runs, so a completion may call get or cancel. An
// id that cancel took out earlier finds nothing, and its answer is dropped.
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
    // Ids only grow, so going through the map serves the oldest request first. Declared after
    // multi and so destroyed before it, as each started transfer still has to leave that handle.
    std::map<TransferId, Transfer> transfers;

    std::mutex lock;
    std::vector<std::function<void()>> orders;
    // Last of the members, since the thread starts at once and uses all the others.
    std::jthread thread{[this](std::stop_token stop) { run(stop); }};

    // The stop is requested before the wake-up, or the loop could go back to a nap of up to a
    // minute. The join comes before any member goes.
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

    // Orders, answers and lost requesters all can free places, so startWaiting comes after them
    // and fills these in the same round.
    void run(std::stop_token stop) {
        while (!stop.stop_requested()) {
            runOrders();
            int running = 0;
            curl_multi_perform(multi.get(), &running);
            answerFinished();
            leaveUnwanted();
            // Nobody tells when a requester goes and makes room.
            const int longestNap = startWaiting() ? 60'000 : 500;
            // Network activity, curl's own timers or a wake-up end the nap early. A wake-up sent
            // before the poll begins counts too, so no order is slept over.
            curl_multi_poll(multi.get(), nullptr, 0, longestNap, nullptr);
        }
    }

    // Orders run outside the lock, so the main thread never waits for their work.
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
            answer(*transfer, transfer->finish(message->data.result));
            // Destroys the transfer and makes the message invalid, so it comes after the last use
            // of both.
            transfers.erase(transfer->id());
        }
    }

    void answer(const Transfer& transfer, HttpResponse response) {
        // Holds the list weakly: an answer that arrives after the client is gone finds no list and
        // does nothing.
        mainThread::post([list = std::weak_ptr(waiting), id = transfer.id(), response = std::move(response)] {
            if (auto waiting = list.lock()) deliver(*waiting, id, response);
        });
    }

    // Their requesters are gone. The main thread forgets them with their answer.
    void leaveUnwanted() {
        std::erase_if(transfers, [this](const auto& entry) {
            if (entry.second.isWanted()) return false;
            answer(entry.second, {});
            return true;
        });
    }

    // Answers whether nobody is left in line.
    bool startWaiting() {
        std::map<std::string_view, int> started;
        for (const auto& [id, transfer] : transfers) started[transfer.server()] += transfer.isStarted();
        bool areAllStarted = true;
        for (auto& [id, transfer] : transfers) {
            if (transfer.isStarted()) continue;
            // Of seven transfers to one server six start; the seventh stays in line and makes the
            // result false, which shortens the nap.
            if (started[transfer.server()] == mostTransfersPerServer) {
                areAllStarted = false;
                continue;
            }
            transfer.start(multi.get());
            ++started[transfer.server()];
        }
        return areAllStarted;
    }
};

HttpClient::HttpClient() : worker_(std::make_unique<Worker>()) {}
HttpClient::~HttpClient() = default;

void HttpClient::get(HttpRequest request, const Ref<Object>& requester, Completion completion) {
    TransferId id = ++worker_->lastId;
    worker_->waiting->emplace(id, Waiting{requester, std::move(completion)});
    worker_->order([worker = worker_.get(), id, request = std::move(request), asker = WeakRef(requester)] {
        worker->transfers.try_emplace(id, id, request, asker);
    });
}

void HttpClient::cancel(const Object& requester) {
    WaitingList& waiting = *worker_->waiting;
    std::vector<WaitingList::node_type> cancelled;  // a completion may bring others down as it goes
    for (auto next = waiting.begin(); next != waiting.end();) {
        auto asker = next++;
        // A requester that is already gone locks to null and matches nobody here; leaveUnwanted
        // clears up after it.
        if (asker->second.requester.lock().get() == &requester) cancelled.push_back(waiting.extract(asker));
    }
    for (const auto& asker : cancelled) {
        // Orders run in the order given, so this one follows the get that added the transfer. If
        // the transfer has ended by then, erase finds nothing.
        worker_->order([worker = worker_.get(), id = asker.key()] { worker->transfers.erase(id); });
    }
}
