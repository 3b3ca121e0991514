#include "SaveManager.h"
#include "Analytics/SaveManagerTelemetry.h"
#include "Android/AndroidFileStorage.h"
#include "EncryptedPreferences.h"
#include "SaveFileWriter.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Types/Conversion.h>
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <engine/files/NumberText.h>
#include <limits>

namespace Radaz::Saving
{

REGISTER(SaveManager)

using Analytics::SaveManagerTelemetry;
using Analytics::SavingTelemetryEventType;
using FileStorage::SignedSaveFile;

namespace
{

int FromPreferences(const std::string& key, int otherwise) { return Preferences::GetInt(key, otherwise); }
float FromPreferences(const std::string& key, float otherwise) { return Preferences::GetFloat(key, otherwise); }
std::string FromPreferences(const std::string& key, const std::string& otherwise) { return Preferences::GetText(key, otherwise); }
void ToPreferences(const std::string& key, int value) { Preferences::SetInt(key, value); }
void ToPreferences(const std::string& key, float value) { Preferences::SetFloat(key, value); }
void ToPreferences(const std::string& key, const std::string& value) { Preferences::SetText(key, value); }

std::string AsText(const std::string& value) { return value; }
template <class Number> std::string AsText(Number value) { return NumberText(value); }

std::optional<std::string> FromText(const std::string& text, const std::string&) { return text; }
std::optional<int> FromText(const std::string& text, int) { return ReadInt(text); }
std::optional<float> FromText(const std::string& text, float) { return ReadNumber(text); }

std::filesystem::path BackupOf(std::filesystem::path file) { return file.replace_extension(SaveManager::SignedSaveFileBackupExtension); }

}

// Opens the memory when the app starts.
class SavingInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		SaveManager::Instance().Load();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return !SaveManager::IsInstanceNull(); }

	FIELDS()
};
REGISTER(SavingInitializer)

SaveManager::SaveManager() = default;
SaveManager::~SaveManager() = default;

void SaveManager::Initialize()
{
	SingletonComponent::Initialize();
	m_Writer = std::make_unique<SaveFileWriter>();
	Load();
}

void SaveManager::Clear()
{
	SingletonComponent::Clear();
	m_Writer = nullptr;
	m_SaveFile = nullptr;
	m_ProtectedKeys.clear();
}

std::filesystem::path SaveManager::GetSignedSaveFilePath()
{
	return std::filesystem::path(Android::AndroidFileStorage::InternalFilesPath()) / SaveFileDirectoryName / (std::string(EncryptedSaveFileName) + SignedSaveFileExtension);
}

// ---- the file ----

// Those who listen may ask for a further load or save, which does nothing. Their errors must not keep values from the disk.
void SaveManager::Load()
{
	if (std::exchange(m_IsBusy, true)) return;
	OpenFile();
	Log::Guard(this, [this] { LoadImpl(); });
	Log::Guard(this, [this] { OnLoad(); });
	m_IsBusy = false;
}

void SaveManager::Save()
{
	if (std::exchange(m_IsBusy, true)) return;
	OpenFile();
	Log::Guard(this, [this] { SaveImpl(); });
	const auto report = [](const std::string& why)
	{
		SaveManagerTelemetry::LogException(SignedSaveFileDebugTag, SavingTelemetryEventType::SaveFileWriteException, std::runtime_error(why));
	};
	if (m_SaveFile) m_Writer->Write(m_SaveFile->FilePath(), BackupOf(m_SaveFile->FilePath()), m_SaveFile->SignedText(), report);
	else report("no save file is open");
	m_IsBusy = false;
}

void SaveManager::WaitUntilWritten() { m_Writer->Wait(); }

std::unique_ptr<SignedSaveFile> SaveManager::LoadSignedSaveFile() const
{
	try
	{
		auto file = std::make_unique<SignedSaveFile>(GetSignedSaveFilePath(), std::vector{Device::UniqueIdentifier()});
		file->Load();
		return file;
	}
	catch (const Exceptions::InvalidSignatureException& error)
	{
		SaveManagerTelemetry::LogException(SignedSaveFileDebugTag, error);
	}
	catch (const std::exception& error)
	{
		SaveManagerTelemetry::LogException(SignedSaveFileDebugTag, SavingTelemetryEventType::SaveFileReadException, error);
	}
	return nullptr;
}

// The backup steps in when the file is missing, damaged or not this device's.
std::unique_ptr<SignedSaveFile> SaveManager::LoadFile() const
{
	auto file = LoadSignedSaveFile();
	if (file && file->IsTrusted()) return file;
	try
	{
		if (const auto backup = ReadFileIfThere(BackupOf(GetSignedSaveFilePath()))) WriteFile(GetSignedSaveFilePath(), *backup);
	}
	catch (const std::exception& error)
	{
		SaveManagerTelemetry::LogException(SignedSaveFileDebugTag, SavingTelemetryEventType::SaveFileReadException, error);
	}
	return LoadSignedSaveFile();
}

// Takes over the values that were saved while no file could be opened.
void SaveManager::OpenFile()
{
	if (m_SaveFile) return;
	m_SaveFile = LoadFile();
	for (const std::string& key : m_ProtectedKeys) MoveIntoFile(key);
}

// Into the file, on disk, and only then out of the preferences.
void SaveManager::MoveIntoFile(const std::string& key)
{
	if (!m_SaveFile) return;
	const auto enciphered = EncryptedPreferences::GetValue(key);
	if (!enciphered && !Preferences::Has(key)) return;

	constexpr int noInt = std::numeric_limits<int>::max();
	constexpr float noFloat = std::numeric_limits<float>::max();
	if (enciphered) m_SaveFile->Save(key, *enciphered);
	else if (const int value = Preferences::GetInt(key, noInt); value != noInt) m_SaveFile->Save(key, value);
	else if (const float number = Preferences::GetFloat(key, noFloat); number != noFloat) m_SaveFile->Save(key, number);
	else m_SaveFile->Save(key, Preferences::GetText(key));
	try
	{
		m_Writer->Wait(); // it may still hold an older text, without this value
		m_SaveFile->Save();
		EncryptedPreferences::RemoveKey(key);
		Preferences::Delete(key);
	}
	catch (const std::exception& error)
	{
		SaveManagerTelemetry::LogException(SignedSaveFileDebugTag, SavingTelemetryEventType::SaveFileWriteException, error);
	}
}

// ---- values ----

template <class T> void SaveManager::SaveValue(const std::string& key, const T& val)
{
	const bool isProtected = m_ProtectedKeys.contains(key);
	if (!isProtected) ToPreferences(key, val);
	else if (m_SaveFile) m_SaveFile->Save(key, val);
	else EncryptedPreferences::SetValue(key, AsText(val));
	if (auto* cloud = Core::CoreServices::Get<Cloud::ICloudSaving>()) cloud->Save(key, val, isProtected);
}

template <class T> T SaveManager::LoadValue(const std::string& key, const T& defaultValue)
{
	if (const auto found = Overrides.find(key); found != Overrides.end())
	{
		if (const auto value = Types::ConvertTo<T>(found->second)) return *value;
		Debugging::Devorla::LogWarningFormat("SaveManager", "Override {0} is invalid!", key);
	}
	if (!m_ProtectedKeys.contains(key)) return FromPreferences(key, defaultValue);
	if (m_SaveFile) return m_SaveFile->Load(key, defaultValue);
	const auto text = EncryptedPreferences::GetValue(key);
	return text ? FromText(*text, defaultValue).value_or(defaultValue) : defaultValue;
}

void SaveManager::Save(const std::string& key, int val, bool) { SaveValue(key, val); }
void SaveManager::Save(const std::string& key, float val, bool) { SaveValue(key, val); }
void SaveManager::Save(const std::string& key, const std::string& val, bool) { SaveValue(key, val); }
int SaveManager::Load(const std::string& key, int defaultValue) { return LoadValue(key, defaultValue); }
float SaveManager::Load(const std::string& key, float defaultValue) { return LoadValue(key, defaultValue); }
std::string SaveManager::Load(const std::string& key, const std::string& defaultValue) { return LoadValue(key, defaultValue); }

bool SaveManager::ContainsKey(const std::string& key) const { return m_ProtectedKeys.contains(key) || Preferences::Has(key); }

void SaveManager::Remove(const std::string& key)
{
	if (!m_ProtectedKeys.erase(key)) Preferences::Delete(key);
	else if (m_SaveFile) m_SaveFile->Remove(key);
	else EncryptedPreferences::RemoveKey(key);
}

void SaveManager::AddEncryptedKey(const std::string& key)
{
	if (m_ProtectedKeys.insert(key).second) MoveIntoFile(key);
}

void SaveManager::SaveThreadSafe(std::string key, std::any val)
{
	const std::lock_guard lock(m_QueueMutex);
	m_Queue.emplace_back(std::move(key), std::move(val));
}

void SaveManager::OnFrame()
{
	std::pair<std::string, std::any> next;
	{
		const std::lock_guard lock(m_QueueMutex);
		if (m_Queue.empty()) return;
		next = std::move(m_Queue.front());
		m_Queue.pop_front();
	}
	const auto& [key, value] = next;
	if (const auto* number = std::any_cast<int>(&value)) Save(key, *number);
	else if (const auto* fraction = std::any_cast<float>(&value)) Save(key, *fraction);
	else if (const auto* flag = std::any_cast<bool>(&value)) Save(key, *flag);
	else if (const auto* text = std::any_cast<std::string>(&value)) Save(key, *text);
}

void SaveManager::Reset()
{
	ClearPreferences();
	Load();
}

void SaveManager::ClearPreferences() { Preferences::DeleteAll(); }

void SaveManager::OnAppPause(bool isPaused)
{
	if (!isPaused) return;
	Save();
	WaitUntilWritten(); // the system may end a paused app at any moment
}

void SaveManager::OnAppQuit()
{
	Save();
	WaitUntilWritten();
}

}
