#include "platform/Http.h"

#include "platform/Files.h"

#include <curl/curl.h>

#include <optional>
#include <thread>

namespace Http {

struct Transfer {
    std::string address;
    std::optional<std::string> json; // sent with POST
    int timeoutSeconds;
    std::shared_ptr<Answer> answer = std::make_shared<Answer>();

    void run() {
        if (CURL* curl = curl_easy_init()) {
            perform(curl);
            curl_easy_cleanup(curl);
        }
        answer->isDone = true;
    }

  private:
    static std::size_t receive(char* data, std::size_t, std::size_t size, void* body) {
        auto& text = *static_cast<std::string*>(body);
        if (text.size() + size > Files::SizeLimit) return 0; // ends the transfer
        text.append(data, size);
        return size;
    }

    void perform(CURL* curl) {
        curl_slist* headers = curl_slist_append(nullptr, "Content-Type: application/json");
        curl_easy_setopt(curl, CURLOPT_URL, address.c_str());
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "https,http");
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_TIMEOUT, static_cast<long>(timeoutSeconds));
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Transfer::receive);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, &answer->body);
        if (json) {
            curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
            curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, static_cast<long>(json->size()));
            curl_easy_setopt(curl, CURLOPT_POSTFIELDS, json->c_str());
        }
        if (curl_easy_perform(curl) == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
            answer->status = static_cast<int>(status);
        }
        curl_slist_free_all(headers);
    }
};

namespace {
std::shared_ptr<const Answer> begin(Transfer transfer) {
    static const auto initialised = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)initialised;
    const auto answer = transfer.answer;
    std::thread([transfer = std::move(transfer)]() mutable { transfer.run(); }).detach();
    return answer;
}
} // namespace

std::shared_ptr<const Answer> Post(const std::string& address, const std::string& json, int timeoutSeconds) {
    return begin({address, json, timeoutSeconds});
}
std::shared_ptr<const Answer> Get(const std::string& address, int timeoutSeconds) {
    return begin({address, std::nullopt, timeoutSeconds});
}

} // namespace Http
