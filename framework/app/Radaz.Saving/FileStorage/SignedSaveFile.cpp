#include "SignedSaveFile.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <algorithm>
#include <engine/files/Base64.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>
#include <engine/files/NumberText.h>

namespace Radaz::Saving
{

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

// Numbers by the rules of the whole system, whatever the player's language: a signature has to hold for ever.
std::string SignedText(const JsonValue& value)
{
	if (value.IsNumber()) return RoundTripText(value.NumberOr(0));
	return value.IsText() ? value.Text() : value.Write();
}

}

const SaltTokens& SaltTokens::Get()
{
	if (const SaltTokens* found = Instance()) return *found;
	throw std::runtime_error("the data asset " + std::string(ResourcePath) + " is missing");
}

SignedSaveFile::SignedSaveFile(std::filesystem::path filePath, std::vector<std::string> salts)
	: m_FilePath(std::move(filePath)), m_Salts(std::move(salts))
{
	m_Content.MakeTable()["Signed"] = JsonTable{{"Data", JsonTable()}, {"Version", CurrentVersion}};
	m_Content.MakeTable()["Signature"] = ToBase64(ComputeSignature(m_Content, m_Salts));
}

// Members in the order of their names, so that a file may be written in any order.
std::string SignedSaveFile::PrepareHashInput(const JsonValue& content, const std::vector<std::string>& salts)
{
	std::string input = SaltTokens::Get().Prefix;
	if (const JsonValue& part = content["Signed"]; part.IsTable())
	{
		input += std::to_string(int(part["Version"].NumberOr(0)));
		std::vector<const JsonMember*> members;
		for (const JsonMember& member : part["Data"].Table()) members.push_back(&member);
		std::sort(members.begin(), members.end(), [](auto* a, auto* b) { return a->name < b->name; });
		for (const JsonMember* member : members) input += member->name + FileStorage::SignedText(member->value);
	}
	for (const std::string& salt : salts) input += salt;
	return input + SaltTokens::Get().Suffix;
}

std::string SignedSaveFile::ComputeSignature(const JsonValue& content, const std::vector<std::string>& salts)
{
	return Sha256(PrepareHashInput(content, salts));
}

bool SignedSaveFile::IsSignatureValid(const JsonValue& content, const std::vector<std::string>& salts)
{
	const auto signature = FromBase64(content["Signature"].Text());
	return signature && !signature->empty() && *signature == ComputeSignature(content, salts);
}

int SignedSaveFile::GetVersion(const JsonValue& content)
{
	return content["Signed"].IsTable() ? int(content["Signed"]["Version"].NumberOr(0)) : -1;
}

void SignedSaveFile::Load()
{
	const auto text = ReadFileIfThere(m_FilePath);
	if (!text) return;
	const std::string_view withoutMark = text->starts_with("\xEF\xBB\xBF") ? std::string_view(*text).substr(3) : std::string_view(*text);
	const JsonValue content = JsonValue::Read(withoutMark);
	if (!content.IsTable()) throw JsonError("\"" + m_FilePath.string() + "\" holds no table");

	m_IsTrusted = IsSignatureValid(content, m_Salts);
	if (m_IsTrusted)
	{
		m_Content = content;
		FileLoaded(*this);
	}
	else if (!UpgradeFormat(content))
		throw Exceptions::InvalidSignatureException(ComputeSignature(content, m_Salts), FromBase64(content["Signature"].Text()).value_or(""),
			content["Signed"]["Data"].Write());
}

// The first version signed fractions by the rules of the player's language, so its files with numbers can't be checked.
// They are taken as they are, once.
bool SignedSaveFile::UpgradeFormat(const JsonValue& content)
{
	const JsonTable& data = content["Signed"]["Data"].Table();
	const bool hasNumbers = std::any_of(data.begin(), data.end(), [](const JsonMember& member) { return member.value.IsNumber(); });
	if (GetVersion(content) != 1 || !hasNumbers) return false;
	m_Content = content;
	m_Content.MakeTable()["Signed"].MakeTable()["Version"] = CurrentVersion;
	return Save();
}

std::string SignedSaveFile::SignedText()
{
	const std::lock_guard lock(m_Mutex);
	m_Content.MakeTable()["Signature"] = ToBase64(ComputeSignature(m_Content, m_Salts));
	return "\xEF\xBB\xBF" + m_Content.Write();
}

bool SignedSaveFile::Save()
{
	m_IsTrusted = false;
	WriteFile(m_FilePath, SignedText());
	m_IsTrusted = true;
	FileSaved(*this);
	return true;
}

bool SignedSaveFile::ContainsKey(std::string_view key) const { return m_Content["Signed"]["Data"].Table().Contains(key); }

float SignedSaveFile::Load(std::string_view key, float defaultValue) const
{
	return IDictionaryExtensions::GetValue(m_Content["Signed"]["Data"].Table(), key, defaultValue);
}

int SignedSaveFile::Load(std::string_view key, int defaultValue) const
{
	return IDictionaryExtensions::GetValue(m_Content["Signed"]["Data"].Table(), key, defaultValue);
}

std::string SignedSaveFile::Load(std::string_view key, const std::string& defaultValue) const
{
	const JsonValue& value = m_Content["Signed"]["Data"][key];
	return value.IsNone() ? defaultValue : FileStorage::SignedText(value);
}

void SignedSaveFile::Save(std::string_view key, const JsonValue& value)
{
	{
		const std::lock_guard lock(m_Mutex);
		Data()[key] = value;
	}
	ValueSet(*this, std::string(key));
}

void SignedSaveFile::Remove(std::string_view key)
{
	{
		const std::lock_guard lock(m_Mutex);
		if (!Data().Remove(key)) return;
	}
	KeyRemoved(*this, std::string(key));
}

void SignedSaveFile::Clear()
{
	const std::lock_guard lock(m_Mutex);
	Data().Clear();
}

void SignedSaveFile::SetSignedData(const JsonTable& table)
{
	const std::lock_guard lock(m_Mutex);
	Data() = table;
}

JsonTable SignedSaveFile::GetSignedData() const
{
	const std::lock_guard lock(m_Mutex);
	return m_Content["Signed"]["Data"].Table();
}

}

}
