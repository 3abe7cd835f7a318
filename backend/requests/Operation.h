#pragma once
#include <memory>
#include <string>
#include <utility>

#include "engine/net/HttpClient.h"
#include "plugins/kivo/KivoActionExtension.h"

// An answer, for the length of the call.
template <class Answer>
using AnswerCallback = Callback<const Answer*>;

// Something that a server can be asked for: its path, the record that goes and the one that comes.
// It keeps one callback: when it is asked again before the answer has come, both answers go to the
// second caller.
template <class Request, class Answer>
class Operation
{
public:
    explicit Operation(std::string path) : _path(std::move(path)) {}

    // The envelope packs this request and reads its answer.
    template <class Envelope>
    void Send(HttpClient& client, Envelope envelope, const Request& request, AnswerCallback<Answer> onComplete)
    {
        *_onComplete = std::move(onComplete);
        HttpRequest packed = envelope.PrepareRequest(_path, request);
        client.Post(std::move(packed), [slot = _onComplete, envelope = std::move(envelope)](const auto& response)
        {
            const auto answer = envelope.template ValidateAndParseResponse<Answer>(response);
            SafeInvoke(*slot, &answer);
        });
    }

private:
    std::string _path;
    // Shared with the requests under way, which may outlive this.
    std::shared_ptr<AnswerCallback<Answer>> _onComplete = std::make_shared<AnswerCallback<Answer>>();
};
