#include "SecureServer.h"

#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>

#include <csignal>

namespace {
template <class Thing, void (*Free)(Thing*)>
struct Freed {
    void operator()(Thing* thing) const { Free(thing); }
};
template <class Thing, void (*Free)(Thing*)>
using Owned = std::unique_ptr<Thing, Freed<Thing, Free>>;

using Key = Owned<EVP_PKEY, EVP_PKEY_free>;
using Certificate = Owned<X509, X509_free>;

Certificate makeCertificate(EVP_PKEY* key) {
    constexpr long hour = 3600;
    Certificate made(X509_new());
    X509_set_version(made.get(), X509_VERSION_3);
    X509_gmtime_adj(X509_getm_notBefore(made.get()), -hour);
    X509_gmtime_adj(X509_getm_notAfter(made.get()), hour);
    X509_set_pubkey(made.get(), key);
    X509_NAME* name = X509_get_subject_name(made.get());
    const auto* text = reinterpret_cast<const unsigned char*>("The game's server");
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, text, -1, -1, 0);
    X509_set_issuer_name(made.get(), name);
    const Owned<X509_EXTENSION, X509_EXTENSION_free> place(
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1"));
    X509_add_ext(made.get(), place.get(), -1);
    X509_sign(made.get(), key, EVP_sha256());
    return made;
}
} // namespace

struct SecureServer::Identity {
    const Key key{EVP_EC_gen("P-256")};
    const Certificate certificate = makeCertificate(key.get());
    const Owned<SSL_CTX, SSL_CTX_free> context{SSL_CTX_new(TLS_server_method())};

    Identity() {
        SSL_CTX_use_certificate(context.get(), certificate.get());
        SSL_CTX_use_PrivateKey(context.get(), key.get());
    }
};

SecureServer::SecureServer(Answer answer)
    : answer(std::move(answer)), identity(std::make_unique<Identity>()),
      listener([this](int caller) { serve(caller); }) {
    std::signal(SIGPIPE, SIG_IGN); // whoever mistrusts it hangs up
}
SecureServer::~SecureServer() = default;

void SecureServer::Certify(const std::filesystem::path& file) const {
    const std::unique_ptr<std::FILE, int (*)(std::FILE*)> out(std::fopen(file.c_str(), "w"), std::fclose);
    PEM_write_X509(out.get(), identity->certificate.get());
}

void SecureServer::serve(int caller) const {
    const Owned<SSL, SSL_free> line(SSL_new(identity->context.get()));
    SSL_set_fd(line.get(), caller);
    if (SSL_accept(line.get()) <= 0) return;
    const std::string asked =
        Listener::Hear([&line](char* part, int size) { return SSL_read(line.get(), part, size); });
    const auto operation = asked.find('/') + 1;
    const std::string reply = answer(asked.substr(operation, asked.find(' ', operation) - operation),
                                     asked.substr(asked.find("\r\n\r\n") + 4));
    if (reply.empty()) return;
    SSL_write(line.get(), reply.data(), static_cast<int>(reply.size()));
    SSL_shutdown(line.get());
}
