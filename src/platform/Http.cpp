#include "platform/Http.h"

#include "core/Text.h"
#include "platform/Routine.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <mutex>
#include <string_view>
#include <thread>
#include <utility>

namespace Http {

namespace {

bool IsAllowed(const std::string& address) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return false;
    const auto part = [&](CURLUPart which) {
        char* text = nullptr;
        curl_url_get(url.get(), which, &text, 0);
        const std::unique_ptr<char, decltype(&curl_free)> owner(text, curl_free);
        return std::string(text ? text : "");
    };
    constexpr std::string_view thisMachine[] = {"localhost", "127.0.0.1", "[::1]"};
    const std::string scheme = part(CURLUPART_SCHEME);
    return scheme == "https"
           || (scheme == "http" && std::ranges::count(thisMachine, part(CURLUPART_HOST)) > 0);
}

constexpr long LongestSilence = 30; // seconds: a server that says nothing has nothing to say

struct Transfer {
    explicit Transfer(Request asked) : request(std::move(asked)) {
        for (const std::string& header : request.headers)
            headers = curl_slist_append(headers, header.c_str());
        Set(CURLOPT_URL, request.address.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "https,http");
        Set(CURLOPT_NOPROXY, "localhost,127.0.0.1,::1");
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_TIMEOUT, static_cast<long>(request.timeoutSeconds));
        Set(CURLOPT_CONNECTTIMEOUT, LongestSilence);
        Set(CURLOPT_ACCEPT_ENCODING, "");
        if (const char* trusted = std::getenv("CURL_CA_BUNDLE")) Set(CURLOPT_CAINFO, trusted);
        Set(CURLOPT_WRITEFUNCTION, &Transfer::Receive);
        Set(CURLOPT_WRITEDATA, this);
        if (request.method == "GET") {
            Set(CURLOPT_LOW_SPEED_LIMIT, 1L); // bytes a second
            Set(CURLOPT_LOW_SPEED_TIME, LongestSilence);
            Set(CURLOPT_FOLLOWLOCATION, 1L);
            Set(CURLOPT_MAXREDIRS, 5L);
            Set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
        } else {
            Set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
            Set(CURLOPT_POSTFIELDS, request.body.data());
        }
        Set(CURLOPT_HTTPHEADER, headers);
    }
    ~Transfer() {
        curl_easy_cleanup(curl);
        curl_slist_free_all(headers);
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    void End(CURLcode result) {
        if (result == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
            answer.status = static_cast<int>(status);
        } else {
            answer.body.clear();
            answer.error = curl_easy_strerror(result);
        }
        isOver = true;
    }

    const Request request;
    Answer answer; // to be read once it is over
    std::atomic<bool> isOver = false;
    CURL* curl = curl_easy_init();

  private:
    curl_slist* headers = nullptr;

    template <class Value>
    void Set(CURLoption option, Value value) {
        curl_easy_setopt(curl, option, value);
    }

    static std::size_t Receive(char* data, std::size_t, std::size_t size, void* self) {
        Transfer& transfer = *static_cast<Transfer*>(self);
        if (transfer.answer.body.size() + size > transfer.request.answerLimit) return 0; // ends it
        transfer.answer.body.append(data, size);
        return size;
    }
};

// One thread for all transfers: to greet a server safely takes longer than a frame.
class Network {
  public:
    Network() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        transfers = curl_multi_init();
        thread = std::thread([this] { Work(); });
    }
    ~Network() {
        ending = true;
        curl_multi_wakeup(transfers);
        thread.join();
        underWay.clear();
        curl_multi_cleanup(transfers);
    }
    void Take(std::shared_ptr<Transfer> transfer) {
        {
            const std::scoped_lock lock(guard);
            arriving.push_back(std::move(transfer));
        }
        curl_multi_wakeup(transfers);
    }

  private:
    void Work() {
        while (!ending) {
            Admit();
            int count = 0;
            curl_multi_perform(transfers, &count);
            while (const CURLMsg* message = curl_multi_info_read(transfers, &count))
                Dismiss(message->easy_handle, message->data.result);
            curl_multi_poll(transfers, nullptr, 0, 1000, nullptr);
        }
        for (const auto& transfer : underWay) curl_multi_remove_handle(transfers, transfer->curl);
    }
    void Admit() {
        const std::scoped_lock lock(guard);
        for (auto& transfer : std::exchange(arriving, {})) {
            curl_multi_add_handle(transfers, transfer->curl);
            underWay.push_back(std::move(transfer));
        }
    }
    void Dismiss(CURL* curl, CURLcode result) {
        const auto ended = std::ranges::find(underWay, curl, &Transfer::curl);
        curl_multi_remove_handle(transfers, curl);
        (*ended)->End(result);
        underWay.erase(ended);
    }

    CURLM* transfers;
    std::mutex guard;
    std::vector<std::shared_ptr<Transfer>> arriving, underWay;
    std::atomic<bool> ending = false;
    std::thread thread;
};

Routine Exchange(Request request, std::shared_ptr<Answer> answer) {
    static Network network;
    const Scheduler::RealWork work;
    if (IsAllowed(request.address)) {
        const auto transfer = std::make_shared<Transfer>(std::move(request));
        network.Take(transfer);
        co_await Until([&] { return transfer->isOver.load(); });
        *answer = std::move(transfer->answer);
    } else {
        co_await NextFrame();
        answer->error = "the address isn't https";
    }
    answer->done = true;
}

} // namespace

bool IsHttps(const std::string& address) {
    return ToLower(address).starts_with("https://");
}

std::shared_ptr<const Answer> Send(Request request) {
    const auto answer = std::make_shared<Answer>();
    Start(Exchange(std::move(request), answer));
    return answer;
}

std::shared_ptr<const Answer> Get(const std::string& address, int timeoutSeconds) {
    return Send({"GET", address, timeoutSeconds});
}
std::shared_ptr<const Answer> Post(const std::string& address, const std::string& json, int timeoutSeconds) {
    return Send({"POST", address, timeoutSeconds, json, {"Content-Type: application/json"}});
}
std::shared_ptr<const Answer> Put(const std::string& address, const std::string& bytes, int timeoutSeconds) {
    return Send({"PUT", address, timeoutSeconds, bytes, {"Content-Type: application/octet-stream"}});
}

} // namespace Http
