#pragma once
#include "backend/messages/BaseMessages.h"
#include "engine/core/Format.h"
#include "plugins/kivo/KivoActionExtension.h"

// How a request went, for those who asked a controller: the code and, for some codes, the answer.
template <class Answer>
using ResultCallback = Callback<ReturnCodes, const Answer*>;

// InternalError when there is no answer at all.
inline ReturnCodes CodeOf(const BaseResponseDTO* answer)
{
    return answer ? answer->returnCode : ReturnCodes::InternalError;
}

// For logs: "OnOpenEggRequestFinished Code -> OK".
inline std::string CodeText(std::string_view requestName, const BaseResponseDTO* answer)
{
    return Format("{0} Code -> {1}", requestName, NameOf(CodeOf(answer)));
}

// With the answer for OK only.
template <class Answer>
void TellResult(const ResultCallback<Answer>& caller, const Answer* answer)
{
    const ReturnCodes code = CodeOf(answer);
    SafeInvoke(caller, code, code == ReturnCodes::OK ? answer : nullptr);
}
