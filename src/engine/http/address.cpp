#include "engine/http/address.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <memory>

namespace {

using Url = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

std::string partOf(const Url& url, CURLUPart part) {
    char* found = nullptr;
    if (curl_url_get(url.get(), part, &found, 0) != CURLUE_OK) return "";
    const std::string text = found;
    curl_free(found);
    return text;
}

Url read(const std::string& address) {
    Url url(curl_url(), curl_url_cleanup);
    curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0);
    return url;
}

}  // namespace

bool isLoopback(const std::string& address) {
    const std::string host = partOf(read(address), CURLUPART_HOST);
    in_addr number;
    return host == "localhost" || host == "[::1]" ||
           (inet_pton(AF_INET, host.c_str(), &number) == 1 && ntohl(number.s_addr) >> 24 == IN_LOOPBACKNET);
}

bool isSecure(const std::string& address) {
    const std::string scheme = partOf(read(address), CURLUPART_SCHEME);
    return scheme == "https" || (scheme == "http" && isLoopback(address));
}

std::string resolveLink(const std::string& page, const std::string& link) {
    if (link.starts_with('#')) return page;  // a place in it
    const Url url = read(page);
    return curl_url_set(url.get(), CURLUPART_URL, link.c_str(), 0) == CURLUE_OK ? partOf(url, CURLUPART_URL)
                                                                                : "";
}
