#pragma once
#include <Radaz.Json/JsonFile.h>
#include <engine/core/Event.h>

namespace Radaz::Configurations
{

enum class DataServerRequestError
{
	Unknown = -1,
	Ok,
	NoInternet,
	Duplicate,         // the key is being asked for already
	Invalid,           // the server says so
	ServerError,
	VerificationError, // the signature doesn't fit
};

class DataServerRequest;
using DataServerRequestCallback = Callback<DataServerRequest&>;

// A question to the configuration server for one document, and later its answer. One with callbacks is sent again after a
// failure; they hear of each attempt.
class DataServerRequest
{
public:
	using JsonFile = Radaz::Json::JsonFile;

	std::string Key;
	std::string Hash; // of the copy on the device: the server needn't send the same again
	std::string Data; // the document's text; its signature may follow
	std::string ErrorMessage;
	DataServerRequestError ErrorType = DataServerRequestError::Ok;
	Event<DataServerRequest&> RequestCallback;
	bool IsSent = false;
	bool IsCanceled = false;
	bool IsGdprComplianceRequired = true;
	bool WriteToDisk = false;

	explicit DataServerRequest(std::string key, DataServerRequestCallback callback = {});

	bool DidError() const { return ErrorType != DataServerRequestError::Ok; }
	void Cancel() { IsCanceled = true; } // it isn't sent any more
	void Reset();
	void SetError(DataServerRequestError type, std::string message);
	void RequestComplete();

	const std::shared_ptr<JsonFile>& ProcessedJsonFile() const { return m_JsonFile; }

private:
	std::shared_ptr<JsonFile> m_JsonFile = std::make_shared<JsonFile>();
};

}
