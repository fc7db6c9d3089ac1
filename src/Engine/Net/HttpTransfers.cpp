/*
 * Carries out HTTP orders side by side on one worker thread, through a single curl multi handle.
 * An order enters through a waiting list behind a mutex; the loop turns it into a Transfer, which
 * sets up an easy handle, gathers the body and at the end hands the reply to the order's callback.
 * Other threads touch the waiting list, the two atomic flags and the wakeup call, so the map of
 * running transfers needs no lock. Whatever they change is followed by a wakeup, because the loop
 * may be asleep in its poll.
 */
#include "Engine/Net/HttpTransfers.h"

#include <curl/curl.h>

#include <map>
#include <mutex>
#include <utility>

#include "Engine/Io/Worker.h"

namespace Engine::HttpTransfers {
namespace {

constexpr long kMaxRedirects = 10;
constexpr int kFirstErrorStatus = 400;
constexpr int kIdleWaitMs = 60'000;
constexpr const char* kProtocols = "http,https";

// Owns what its easy handle points to: the header list, the form parts and, as the target of
// OnBody, the object itself. It must therefore stay at one address while the transfer runs, which
// is why the loop keeps it behind a unique_ptr.
class Transfer {
 public:
  explicit Transfer(std::shared_ptr<Order> order) : m_order(std::move(order)) {
    const WebQuery& query = m_order->query;
    // curl copies string options, so the pointers need not outlive these calls. The header list
    // and the form parts are not copied and live in members.
    Set(CURLOPT_URL, query.url.c_str());
    Set(CURLOPT_PROTOCOLS_STR, kProtocols);
    Set(CURLOPT_REDIR_PROTOCOLS_STR, kProtocols);
    Set(CURLOPT_FOLLOWLOCATION, 1L);
    Set(CURLOPT_MAXREDIRS, kMaxRedirects);
    // Keeps curl from using signals for its time-outs, which would disturb a program with several
    // threads.
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_ACCEPT_ENCODING, "");
    Set(CURLOPT_TIMEOUT_MS, static_cast<long>(query.timeoutMs));
    Set(CURLOPT_CONNECTTIMEOUT, static_cast<long>(query.stallSeconds));
    // Less than one byte per second over the whole stall time ends the transfer. With stallSeconds
    // at 20, twenty silent seconds give CURLE_OPERATION_TIMEDOUT, which Finish reports as
    // timedOut.
    Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    Set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(query.stallSeconds));
    Set(CURLOPT_WRITEFUNCTION, &Transfer::OnBody);
    Set(CURLOPT_WRITEDATA, this);
    Set(CURLOPT_HTTPHEADER, m_headers.get());
    SetProxy(query.proxy);
    if (query.form) SetForm(*query.form);
  }

  CURL* Handle() const { return m_handle.get(); }
  bool IsCancelled() const { return m_order->cancelled; }

  void Finish(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(Handle(), CURLINFO_RESPONSE_CODE, &status);
    m_reply.status = static_cast<int>(status);
    m_reply.timedOut = result == CURLE_OPERATION_TIMEDOUT;
    // A failed transfer loses its partial body, while a reply with status 404, say, keeps the body
    // next to its error. CURLE_WRITE_ERROR stands for the size limit because OnBody refuses data
    // for no other reason.
    if (result != CURLE_OK) {
      m_reply.error = result == CURLE_WRITE_ERROR ? "the reply is too large" : curl_easy_strerror(result);
      m_reply.body.clear();
    } else if (m_reply.status >= kFirstErrorStatus) {
      m_reply.error = "HTTP status " + std::to_string(status);
    }
    m_order->finished(std::move(m_reply));
  }

 private:
  template <typename Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(Handle(), option, value);
  }

  // Without a proxy of its own a request follows the system's, except to this machine.
  void SetProxy(const std::string& proxy) {
    // Applies when the proxy text has no port: "host" is reached at port 80, "host:8080" at 8080.
    constexpr long kDefaultProxyPort = 80;
    Set(CURLOPT_NOPROXY, proxy.empty() ? "localhost,127.0.0.1,::1" : "");
    if (proxy.empty()) return;
    Set(CURLOPT_PROXY, proxy.c_str());
    Set(CURLOPT_PROXYPORT, kDefaultProxyPort);
  }

  // Fields "a" = "1 2" and "b" = "x" become "a=1%202&b=x". Escaping also turns a zero byte into
  // "%00", so c_str() cannot cut the body short, and curl takes its own copy of the local string.
  void SetForm(const WebForm& form) {
    if (!form.files.empty()) return SetMultipartForm(form);
    std::string body;
    for (const WebForm::Field& field : form.fields) {
      if (!body.empty()) body += '&';
      body += EscapeUrl(field.name) + '=' + EscapeUrl(field.value);
    }
    Set(CURLOPT_COPYPOSTFIELDS, body.c_str());
  }

  void SetMultipartForm(const WebForm& form) {
    m_parts.reset(curl_mime_init(Handle()));
    for (const WebForm::Field& field : form.fields) AddPart(field.name, field.value);
    for (const WebForm::File& file : form.files) {
      curl_mimepart* part = AddPart(file.name, AsText(file.content));
      curl_mime_filename(part, file.fileName.c_str());
      if (!file.mimeType.empty()) curl_mime_type(part, file.mimeType.c_str());
    }
    Set(CURLOPT_MIMEPOST, m_parts.get());
  }

  // curl copies the content, and the explicit size keeps binary data with zero bytes whole.
  curl_mimepart* AddPart(const std::string& name, std::string_view content) {
    curl_mimepart* part = curl_mime_addpart(m_parts.get());
    curl_mime_name(part, name.c_str());
    curl_mime_data(part, content.data(), content.size());
    return part;
  }

  // The unnamed argument is curl's item size, which is 1. Returning another number than count
  // makes curl abort the transfer. A body of exactly maxBytes still passes; one byte more does
  // not.
  static std::size_t OnBody(char* data, std::size_t, std::size_t count, void* transfer) {
    auto& self = *static_cast<Transfer*>(transfer);
    Bytes& body = self.m_reply.body;
    if (body.size() + count > self.m_order->query.maxBytes) return 0;
    body.insert(body.end(), data, data + count);
    return count;
  }

  std::shared_ptr<Order> m_order;
  WebReply m_reply;
  // Uploads don't wait for a "100 Continue" that simple servers never send.
  std::unique_ptr<curl_slist, void (*)(curl_slist*)> m_headers{curl_slist_append(nullptr, "Expect:"),
                                                               curl_slist_free_all};
  std::unique_ptr<curl_mime, void (*)(curl_mime*)> m_parts{nullptr, curl_mime_free};
  // Declared last so that it is destroyed first: curl must let go of the handle before the parts
  // and headers it refers to are freed.
  std::unique_ptr<CURL, void (*)(CURL*)> m_handle{curl_easy_init(), curl_easy_cleanup};
};

class TransferLoop {
 public:
  // The loop is never deleted, so the worker and late callers can still use it while the program's
  // statics are being destroyed.
  static TransferLoop& Instance() {
    static TransferLoop& loop = *new TransferLoop;
    return loop;
  }

  void Add(std::shared_ptr<Order> order) {
    const std::lock_guard lock(m_mutex);
    m_waiting.push_back(std::move(order));
    Wake();
  }

  // May be called from any thread, unlike the other multi functions. A wakeup that arrives between
  // two polls makes the next one return at once, so none is lost.
  void Wake() { curl_multi_wakeup(m_multi); }

 private:
  TransferLoop() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    m_multi = curl_multi_init();
    StartWorker([this] { Serve(); },
                [this] {
                  // The flag must be set before the wakeup, or the loop could wake, find nothing
                  // changed and sleep again.
                  m_stopped = true;
                  Wake();
                });
  }

  // Admitting comes before dropping, so an order cancelled while it waited is removed before curl
  // does any work for it. The poll ends early on socket activity, on a wakeup or when one of
  // curl's own timers is due.
  void Serve() {
    while (!m_stopped) {
      AdmitWaiting();
      DropCancelled();
      int stillRunning = 0;
      curl_multi_perform(m_multi, &stillRunning);
      FinishEnded();
      curl_multi_poll(m_multi, nullptr, 0, kIdleWaitMs, nullptr);
    }
  }

  void AdmitWaiting() {
    const std::lock_guard lock(m_mutex);
    for (std::shared_ptr<Order>& order : std::exchange(m_waiting, {})) {
      auto transfer = std::make_unique<Transfer>(std::move(order));
      CURL* handle = transfer->Handle();
      curl_multi_add_handle(m_multi, handle);
      m_running.emplace(handle, std::move(transfer));
    }
  }

  void DropCancelled() {
    std::erase_if(m_running, [this](const auto& entry) {
      const bool cancelled = entry.second->IsCancelled();
      // The handle must leave the multi handle before erasing the entry cleans it up.
      if (cancelled) curl_multi_remove_handle(m_multi, entry.first);
      return cancelled;
    });
  }

  void FinishEnded() {
    int messagesLeft = 0;
    while (const CURLMsg* message = curl_multi_info_read(m_multi, &messagesLeft)) {
      if (message->msg != CURLMSG_DONE) continue;
      CURL* handle = message->easy_handle;
      // The result is read before the handle is removed, because removal invalidates the message.
      // Erasing comes last, as it destroys the Transfer and with it the handle.
      m_running.at(handle)->Finish(message->data.result);
      curl_multi_remove_handle(m_multi, handle);
      m_running.erase(handle);
    }
  }

  CURLM* m_multi = nullptr;
  std::atomic<bool> m_stopped = false;
  std::mutex m_mutex;
  std::vector<std::shared_ptr<Order>> m_waiting;
  std::map<CURL*, std::unique_ptr<Transfer>> m_running;
};

}  // namespace

void Start(std::shared_ptr<Order> order) { TransferLoop::Instance().Add(std::move(order)); }

// Does not wait for the transfer to stop: the loop drops it on its next pass, without calling
// finished.
void Cancel(Order& order) {
  order.cancelled = true;
  TransferLoop::Instance().Wake();
}

}  // namespace Engine::HttpTransfers
