/*
 * Carries the question for one key and turns the answer's text into a JsonFile just before the
 * callbacks get it.
 */
#include "DataServerRequest.h"
#include <engine/core/Log.h>

namespace Radaz::Configurations
{

DataServerRequest::DataServerRequest(std::string key, DataServerRequestCallback callback) : Key(std::move(key))
{
	if (callback) RequestCallback.Add(std::move(callback));
}

void DataServerRequest::Reset()
{
	// Data, Hash and the callbacks stay, so the same request can be sent again.
	IsSent = IsCanceled = false;
	SetError(DataServerRequestError::Ok, "");
}

void DataServerRequest::SetError(DataServerRequestError type, std::string message)
{
	ErrorType = type;
	ErrorMessage = std::move(message);
}

void DataServerRequest::RequestComplete()
{
	if (!RequestCallback.HasHandlers())
	{
		IsCanceled = true;
		return;
	}
	Log::Guard(nullptr, [&] // what goes wrong with one key doesn't keep the next from its answer
	{
		if (!DidError() && !Data.empty())
		{
			// A new object for each answer: whoever holds the earlier document keeps it as it was.
			m_JsonFile = std::make_shared<JsonFile>();
			m_JsonFile->SetFileKey(Key);
			m_JsonFile->ParseFromString(Data);
		}
		RequestCallback(*this);
	});
}

}
