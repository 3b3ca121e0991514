#pragma once
#include <engine/files/Json.h>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Radaz::Saving::FileStorage
{

// An open save file, as the save manager uses it: values are set in memory and reach the disk with Save().
class ISaveFile
{
public:
	virtual ~ISaveFile() = default;
	virtual std::filesystem::path FilePath() const = 0;
	virtual bool ContainsKey(std::string_view key) const = 0;
	virtual void Load() = 0;
	virtual float Load(std::string_view key, float defaultValue) const = 0;
	virtual int Load(std::string_view key, int defaultValue) const = 0;
	virtual std::string Load(std::string_view key, const std::string& defaultValue) const = 0;
	virtual void Remove(std::string_view key) = 0;
	virtual bool Save() = 0;
	virtual void Save(std::string_view key, const JsonValue& value) = 0; // a number or a text
};

}

namespace Radaz::Saving::Exceptions
{

// A save file was refused: its signature is not that of its content.
class InvalidSignatureException : public std::runtime_error
{
public:
	InvalidSignatureException(std::string signature, std::string expectedSignature, std::string signedData);

	const std::string Signature;         // bytes: of the content as it is now
	const std::string ExpectedSignature; // bytes: as the file has it, empty without one
	const std::string SignedData;
};

}
