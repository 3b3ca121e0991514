/*
 * Keeps the values of a save file in a JSON table, with a version and a signature over both.
 * Setting or removing a value changes only the memory, under m_Mutex; Save signs the content,
 * writes it and then raises FileSaved. Load takes over a file whose signature holds, or one of the
 * first version that UpgradeFormat accepts, and throws for other tables. m_IsTrusted tells whether
 * the last load or write went well.
 */
#include "SignedSaveFile.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <algorithm>
#include <cmath>
#include <engine/files/Base64.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>

namespace Radaz::Saving
{

// The base class is initialized first, so the message still sees the whole texts before they are
// moved into the members.
Exceptions::InvalidSignatureException::InvalidSignatureException(std::string signature, std::string expectedSignature, std::string signedData)
	: std::runtime_error("Signature=\"" + ToBase64(signature) + "\", Expected=\"" + ToBase64(expectedSignature) + "\", SignedData=\"" + signedData + "\""),
	  Signature(std::move(signature)), ExpectedSignature(std::move(expectedSignature)), SignedData(std::move(signedData))
{
}

namespace FileStorage
{

using Extensions::IDictionaryExtensions;

REGISTER(SaltTokens)

namespace
{

constexpr int CurrentVersion = 2;
constexpr const char* ByteOrderMark = "\xEF\xBB\xBF";

// Numbers by the rules of the whole system, whatever the player's language: a signature has to hold for ever.
std::string TextToSign(const JsonValue& value)
{
	if (value.IsNumber()) return RoundTripText(value.NumberOr(0));
	return value.IsText() ? value.Text() : value.Write();
}

// Texts as they come back from a file: a single broken character, signed as it was given, would make the file worthless.
std::string StorableText(std::string_view text) { return ToUtf8(ToUtf16(text)); }

// The signature is made from the values in memory but checked against those read back, so both
// must give the same text. Infinity is therefore kept as the very text that TextToSign makes of
// it.
JsonValue Storable(const JsonValue& value)
{
	if (value.IsText()) return StorableText(value.Text());
	if (value.IsNumber() && !std::isfinite(value.NumberOr(0))) return TextToSign(value); // JSON has no such numbers
	return value;
}

}

const SaltTokens& SaltTokens::Get()
{
	// Each signature needs the tokens. Without the asset even the constructor of SignedSaveFile
	// throws, since it signs its empty content.
	if (const SaltTokens* found = Instance()) return *found;
	throw std::runtime_error("the data asset " + std::string(ResourcePath) + " is missing");
}

SignedSaveFile::SignedSaveFile(std::filesystem::path filePath, std::vector<std::string> salts)
	: m_FilePath(std::move(filePath)), m_Salts(std::move(salts))
{
	InitializeContentFormat();
}

void SignedSaveFile::InitializeContentFormat()
{
	// An object whose file doesn't exist yet is thus a complete, signed and empty save file. The
	// signature needs m_Salts, so they have to be set before.
	m_Content = JsonTable{{"Signed", JsonTable{{"Data", JsonTable()}, {"Version", CurrentVersion}}}};
	SetSignature(m_Content, ComputeSignature(m_Content, m_Salts));
}

// ---- signatures ----

// Members in the order of their names, so that a file may be written in any order.
std::string SignedSaveFile::PrepareHashInput(const JsonValue& content, const std::vector<std::string>& salts)
{
	// With the prefix P, the suffix S, one salt "x" and version 2, the values b="u" and a="t" give
	// "P2atbuxS". Existing files carry signatures of exactly this text: a change to its order or
	// form makes them invalid.
	std::string input = SaltTokens::Get().Prefix;
	if (content["Signed"].IsTable())
	{
		input += std::to_string(GetVersion(content));
		std::vector<const JsonMember*> members;
		for (const JsonMember& member : GetSignedDataHashtable(content)) members.push_back(&member);
		// By the bytes of the names and not by a language's alphabet, so the order is the same on
		// each device.
		std::sort(members.begin(), members.end(), [](auto* a, auto* b) { return a->name < b->name; });
		for (const JsonMember* member : members) input += member->name + TextToSign(member->value);
	}
	// In the order given, which is therefore part of the signature.
	for (const std::string& salt : salts) input += salt;
	return input + SaltTokens::Get().Suffix;
}

std::string SignedSaveFile::ComputeSignature(const JsonValue& content, const std::vector<std::string>& salts)
{
	return Sha256(PrepareHashInput(content, salts));
}

bool SignedSaveFile::IsSignatureValid(const JsonValue& content, const std::vector<std::string>& salts)
{
	const std::string signature = GetEmbeddedSignature(content);
	// A signature that is missing or isn't Base64 arrives here as an empty text and is refused
	// before anything is computed.
	return !signature.empty() && signature == ComputeSignature(content, salts);
}

std::string SignedSaveFile::GetEmbeddedSignature(const JsonValue& content) { return FromBase64(content["Signature"].Text()).value_or(""); }
void SignedSaveFile::SetSignature(JsonValue& content, std::string_view bytes) { content.MakeTable()["Signature"] = ToBase64(bytes); }

int SignedSaveFile::GetVersion(const JsonValue& content)
{
	// 0 stands for a table without a version and -1 for no table at all. Neither is the 1 that
	// UpgradeFormat looks for.
	return content["Signed"].IsTable() ? IDictionaryExtensions::GetValue(content["Signed"].Table(), "Version", 0) : -1;
}

// ---- the file ----

std::optional<JsonValue> SignedSaveFile::ReadContentFromFile(const std::filesystem::path& path)
{
	try
	{
		const auto text = ReadFileIfThere(path);
		JsonValue content = text ? JsonValue::Read(*text) : JsonValue();
		// A missing file and a content that is no table both give none, and Load then keeps what
		// it has. Exceptions become a FileError that names the path.
		return content.IsTable() ? std::optional(std::move(content)) : std::nullopt;
	}
	catch (const std::exception& error)
	{
		throw FileError("Failed to read content from file (\"" + path.string() + "\"): " + error.what());
	}
}

void SignedSaveFile::WriteContentToFile(const std::filesystem::path& path, std::string_view content)
{
	try
	{
		WriteFile(path, content, Survive::MachineFailure);
	}
	catch (const std::exception& error)
	{
		throw FileError("Failed to write content to file (\"" + path.string() + "\"): " + error.what());
	}
}

void SignedSaveFile::Load()
{
	const auto content = ReadContentFromFile(m_FilePath);
	if (!content) return;
	// m_Content is still untouched here, so a refused file leaves the values in memory as they
	// were.
	m_IsTrusted = IsSignatureValid(*content, m_Salts);
	if (m_IsTrusted)
	{
		m_Content = *content;
		// Raised only for a valid signature. An upgraded file goes through Save and raises
		// FileSaved instead.
		FileLoaded(*this);
	}
	else if (!UpgradeFormat(*content))
		throw Exceptions::InvalidSignatureException(ComputeSignature(*content, m_Salts), GetEmbeddedSignature(*content), GetSignedDataJson(*content));
}

// The first version signed fractions by the rules of the player's language, so its files with numbers can't be checked.
// They are taken as they are, once.
bool SignedSaveFile::UpgradeFormat(const JsonValue& content)
{
	const JsonTable& data = GetSignedDataHashtable(content);
	const bool hasNumbers = std::any_of(data.begin(), data.end(), [](const JsonMember& member) { return member.value.IsNumber(); });
	// A first version with texts alone doesn't depend on the language, so its signature should
	// have held and the file is refused.
	if (GetVersion(content) != 1 || !hasNumbers) return false;
	m_Content = content;
	// Raised before Save, so that the new signature covers version 2 and the next Load checks the
	// file in the usual way.
	m_Content.MakeTable()["Signed"].MakeTable()["Version"] = CurrentVersion;
	try
	{
		Save();
	}
	catch (const FileError&)
	{
		m_IsTrusted = true; // on a full disk the next save writes it, and reports what goes wrong
	}
	return true;
}

std::string SignedSaveFile::SignedText()
{
	const std::lock_guard lock(m_Mutex);
	// Signing and writing out share one lock: a value set by another thread in between would be in
	// the text but not in the signature.
	SetSignature(m_Content, ComputeSignature(m_Content, m_Salts));
	return ByteOrderMark + m_Content.Write();
}

void SignedSaveFile::SetWritten(bool isWritten)
{
	m_IsTrusted = isWritten;
	if (isWritten) FileSaved(*this);
}

bool SignedSaveFile::Save()
{
	// Stays false if the write throws. A failure reaches the caller as a FileError, not as a
	// result of false.
	m_IsTrusted = false;
	// SignedText returns a finished text and gives the lock back, so values can be set while the
	// disk is busy.
	WriteContentToFile(m_FilePath, SignedText());
	SetWritten(true);
	return true;
}

// ---- values ----

bool SignedSaveFile::ContainsKey(std::string_view key) const { return Data().Contains(key); }
float SignedSaveFile::Load(std::string_view key, float defaultValue) const { return IDictionaryExtensions::GetValue(Data(), key, defaultValue); }
int SignedSaveFile::Load(std::string_view key, int defaultValue) const { return IDictionaryExtensions::GetValue(Data(), key, defaultValue); }

std::string SignedSaveFile::Load(std::string_view key, const std::string& defaultValue) const
{
	return IDictionaryExtensions::GetValue(Data(), key, defaultValue);
}

void SignedSaveFile::Save(std::string_view key, const JsonValue& value)
{
	{
		const std::lock_guard lock(m_Mutex);
		// The key is made storable too, because names are signed along with their values.
		Data()[StorableText(key)] = Storable(value);
	}
	// Raised after the lock is released, so that a handler may set or remove values itself.
	ValueSet(*this, std::string(key));
}

void SignedSaveFile::Remove(std::string_view key)
{
	{
		const std::lock_guard lock(m_Mutex);
		// A key that wasn't there raises no event.
		if (!Data().Remove(key)) return;
	}
	KeyRemoved(*this, std::string(key));
}

void SignedSaveFile::Clear()
{
	// Raises no KeyRemoved for the single keys, and the file keeps its values until the next
	// Save().
	const std::lock_guard lock(m_Mutex);
	Data().Clear();
}

void SignedSaveFile::SetSignedData(const JsonTable& table)
{
	const std::lock_guard lock(m_Mutex);
	// Taken as it is, without Storable and without events. The values from
	// AttemptFileFormatUpgrade have already been through JSON.
	Data() = table;
}

}

}
