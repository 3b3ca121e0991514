#include "EncryptedSaveFile.h"
#include "../Analytics/SaveManagerTelemetry.h"
#include "../Android/AndroidFileStorage.h"
#include "../SaveManager.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>
#include <engine/files/Unicode.h>

namespace Radaz::Saving::FileStorage
{

using Analytics::SaveManagerTelemetry;
using Analytics::SavingTelemetryEventType;
using Extensions::IDictionaryExtensions;

EncryptedSaveFile::EncryptedSaveFile(const std::filesystem::path& folder, const std::string& name)
	: m_FilePath(folder / (name + FileExtension)), m_HashPath(folder / (name + HashFileExtension))
{
}

// Old versions hashed two bytes a character, the lower one first.
std::string EncryptedSaveFile::HashOf(const std::string& text) const
{
	std::string bytes;
	for (const char16_t unit : ToUtf16(SaltTokens::Get().Prefix + Device::UniqueIdentifier() + text + SaltTokens::Get().Suffix))
	{
		bytes += char(unit & 0xFF);
		bytes += char(unit >> 8);
	}
	return Sha256(bytes);
}

void EncryptedSaveFile::Load()
{
	m_Values.Clear();
	const std::string text = ReadFileIfThere(m_FilePath).value_or("");
	if (text.empty()) return;
	const std::string stored = ReadFileIfThere(m_HashPath).value_or("");
	if (stored != HashOf(text)) throw Exceptions::InvalidSignatureException(HashOf(text), stored, text);
	m_Values = JsonValue::Read(text).Table();
}

bool EncryptedSaveFile::Save()
{
	if (m_Values.IsEmpty()) return false;
	const std::string text = JsonValue(m_Values).Write();
	WriteFile(m_HashPath, HashOf(text));
	WriteFile(m_FilePath, text);
	return true;
}

float EncryptedSaveFile::Load(std::string_view key, float defaultValue) const { return IDictionaryExtensions::GetValue(m_Values, key, defaultValue); }
int EncryptedSaveFile::Load(std::string_view key, int defaultValue) const { return IDictionaryExtensions::GetValue(m_Values, key, defaultValue); }

std::string EncryptedSaveFile::Load(std::string_view key, const std::string& defaultValue) const
{
	const JsonValue* value = m_Values.Find(key);
	return !value ? defaultValue : value->IsText() ? value->Text() : value->Write();
}

void EncryptedSaveFile::Save(std::string_view key, const JsonValue& value)
{
	m_Values[key] = value;
	Save();
}

void EncryptedSaveFile::Remove(std::string_view key) { if (m_Values.Remove(key)) Save(); }

void EncryptedSaveFile::Delete()
{
	std::error_code missing;
	std::filesystem::remove(m_FilePath, missing);
	std::filesystem::remove(m_HashPath, missing);
	m_Values.Clear();
}

std::unique_ptr<EncryptedSaveFile> EncryptedSaveFile::LoadEncryptedSaveFile()
{
	using Android::AndroidFileStorage;
	for (const std::string& base : {AndroidFileStorage::InternalFilesPath(), AndroidFileStorage::ExternalFilesPath()})
	{
		auto file = std::make_unique<EncryptedSaveFile>(std::filesystem::path(base) / SaveManager::SaveFileDirectoryName, SaveManager::EncryptedSaveFileName);
		if (!base.empty() && AndroidFileStorage::FileExists(file->FilePath().string())) return file;
	}
	return nullptr;
}

bool EncryptedSaveFile::AttemptFileFormatUpgrade(EncryptedSaveFile& source, SignedSaveFile& destination)
{
	const auto tell = [](SavingTelemetryEventType type) { SaveManagerTelemetry::LogEvent(SaveManager::SignedSaveFileDebugTag, type); };
	try
	{
		const JsonTable values = source.CopyData();
		destination.SetSignedData(values);
		destination.Save();
		destination.Load();
		const bool isComplete = std::all_of(values.begin(), values.end(), [&](const JsonMember& member) { return destination.ContainsKey(member.name); });
		tell(isComplete ? SavingTelemetryEventType::ModuleUpdateSuccess : SavingTelemetryEventType::ModuleUpdateFailure);
		if (isComplete) source.Delete();
		return isComplete;
	}
	catch (const std::exception& error)
	{
		SaveManagerTelemetry::LogException(SaveManager::SignedSaveFileDebugTag, SavingTelemetryEventType::ModuleUpdateFailure, error);
		return false;
	}
}

}
