/*
 * Sends each named value to its store and gets the stores onto the disk through a SaveFileWriter.
 * A key in m_ProtectedKeys goes into the signed file, or enciphered into the preferences while
 * m_SaveFile is null; other keys go into the preferences as they are. Load() and Save() first open
 * the file if it isn't open, and m_IsBusy keeps them from nesting. Keys moved out of the
 * preferences stay in m_MovedKeys until a write is reported as done, and just then lose their old
 * copies. Values from other threads wait in a queue that OnFrame empties one by one.
 */
#include "SaveManager.h"
#include "Analytics/SaveManagerTelemetry.h"
#include "Android/AndroidFileStorage.h"
#include "EncryptedPreferences.h"
#include "SaveFileWriter.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Types/Conversion.h>
#include <engine/core/App.h>
#include <engine/core/PerRun.h>
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <engine/files/NumberText.h>

namespace Radaz::Saving
{

REGISTER(SaveManager)

using Analytics::SaveManagerTelemetry;
using Analytics::SavingTelemetryEventType;
using FileStorage::SignedSaveFile;

namespace
{

constexpr auto ClockTolerance = std::chrono::minutes(1);

PerRun<bool> s_Loaded;

int FromPreferences(const std::string& key, int otherwise) { return Preferences::GetInt(key, otherwise); }
float FromPreferences(const std::string& key, float otherwise) { return Preferences::GetFloat(key, otherwise); }
std::string FromPreferences(const std::string& key, const std::string& otherwise) { return Preferences::GetText(key, otherwise); }
void ToPreferences(const std::string& key, int value) { Preferences::SetInt(key, value); }
void ToPreferences(const std::string& key, float value) { Preferences::SetFloat(key, value); }
void ToPreferences(const std::string& key, const std::string& value) { Preferences::SetText(key, value); }

std::string AsText(const std::string& value) { return value; }
std::string AsText(double value) { return RoundTripText(value); }

std::optional<std::string> FromText(const std::string& text, const std::string&) { return text; }
std::optional<int> FromText(const std::string& text, int) { return ReadInt(text); }
std::optional<float> FromText(const std::string& text, float) { return ReadNumber(text); }

// A protected value that lies outside of the file: enciphered, or still plain. Only its own type doesn't give the default.
std::optional<JsonValue> ValueInPreferences(const std::string& key)
{
	if (auto enciphered = EncryptedPreferences::GetValue(key)) return *enciphered;
	if (!Preferences::Has(key)) return {};
	// Asked with two different defaults, a stored int 12 gives 12 both times, while another type
	// gives 0 and then 1 and is tried as a float next.
	if (const int value = Preferences::GetInt(key, 0); value == Preferences::GetInt(key, 1)) return value;
	if (const float value = Preferences::GetFloat(key, 0); value == Preferences::GetFloat(key, 1)) return value;
	return Preferences::GetText(key);
}

std::filesystem::path BackupOf(std::filesystem::path file) { return file.replace_extension(SaveManager::SignedSaveFileBackupExtension); }

void Report(SavingTelemetryEventType type, const std::exception& error)
{
	SaveManagerTelemetry::LogException(SaveManager::SignedSaveFileDebugTag, type, error);
}

// None when the file is damaged or another device's.
std::unique_ptr<SignedSaveFile> LoadSignedSaveFile(const std::filesystem::path& path)
{
	try
	{
		auto file = std::make_unique<SignedSaveFile>(path, std::vector{Device::UniqueIdentifier()});
		file->Load();
		return file;
	}
	catch (const Exceptions::InvalidSignatureException& error)
	{
		SaveManagerTelemetry::LogException(SaveManager::SignedSaveFileDebugTag, error);
	}
	catch (const std::exception& error)
	{
		Report(SavingTelemetryEventType::SaveFileReadException, error);
	}
	return nullptr;
}

std::unique_ptr<SignedSaveFile> LoadBackup(const std::filesystem::path& path)
{
	auto backup = LoadSignedSaveFile(BackupOf(path));
	// A missing file loads without an error, as an empty one, so a non-null pointer alone doesn't
	// show that a backup exists.
	if (!backup || !backup->IsTrusted()) return nullptr;
	Debugging::Devorla::LogWarning(SaveManager::SignedSaveFileDebugTag, "the save file is missing or damaged; its backup takes its place");
	try
	{
		WriteFile(path, ReadFile(backup->FilePath()));
		return LoadSignedSaveFile(path);
	}
	catch (const std::exception& error)
	{
		Report(SavingTelemetryEventType::SaveFileReadException, error);
		return backup; // has to do itself
	}
}

bool CanBeRead(const std::filesystem::path& path)
{
	try { return ReadFileIfThere(path), true; }
	catch (const FileError&) { return false; }
}

// Saving doesn't depend on the clock. But who wonders about odd dates later finds the reason in the log.
void NoteClockSetBack(const std::filesystem::path& path)
{
	std::error_code missing;
	const auto written = std::filesystem::last_write_time(path, missing);
	if (!missing && written > std::filesystem::file_time_type::clock::now() + ClockTolerance)
		Debugging::Devorla::LogWarning("SaveManager", "the device's clock has been set back since the last save");
}

std::unique_ptr<SignedSaveFile> LoadFile()
{
	// Without the identifier the file lives in memory: SaveFile doesn't hand a file with an empty
	// path to the writer.
	if (Device::IsIdentifierUnread()) return std::make_unique<SignedSaveFile>(std::filesystem::path(), std::vector{Device::UniqueIdentifier()}); // never written
	const auto path = SaveManager::GetSignedSaveFilePath();
	if (path.empty())
	{
		Report(SavingTelemetryEventType::SaveFileReadException, std::runtime_error("the device names no folder for the save file"));
		return nullptr;
	}
	for (const auto& each : {path, BackupOf(path)}) RemoveUnfinished(each);
	NoteClockSetBack(path);
	auto file = LoadSignedSaveFile(path);
	if (file && file->IsTrusted()) return file;
	if (auto backup = LoadBackup(path)) return backup;

	const std::array both{path, BackupOf(path)};
	// A file that is there but can't be read now may still be good, so it isn't set aside. With
	// null returned, m_SaveFile stays closed and the next Load() or Save() tries again through
	// OpenFile.
	if (!std::all_of(both.begin(), both.end(), &CanBeRead)) return nullptr; // perhaps it can be the next time
	for (const auto& each : both) // damaged, if there is one: the app begins anew
		if (SetAside(each)) Debugging::Devorla::LogWarning(SaveManager::SignedSaveFileDebugTag, fmt::format("what was saved is damaged; it is kept in {}.broken", each.string()));
	return LoadSignedSaveFile(path);
}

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
	// Has to exist before Load(): a listener of LoadImpl that calls AddEncryptedKey can move a
	// value into the file, which writes through m_Writer at once.
	m_Writer = std::make_unique<SaveFileWriter>();
	App::FilesAreDue().Add(this, &SaveManager::SaveBeforeTheEnd);
	Load();
}

void SaveManager::Clear()
{
	SingletonComponent::Clear();
	// Destroying the writer waits for the jobs still queued. Results not yet told are dropped with
	// it, so no callback reaches m_SaveFile after it is gone.
	m_Writer = nullptr;
	m_SaveFile = nullptr;
	m_ProtectedKeys.clear();
	m_MovedKeys.clear();
}

// ---- the file ----

bool SaveManager::Loaded() { return *s_Loaded; }

std::filesystem::path SaveManager::GetSignedSaveFilePath()
{
	const std::filesystem::path files = Android::AndroidFileStorage::InternalFilesPath();
	return files.empty() ? files : (files / SaveFileDirectoryName / EncryptedSaveFileName).replace_extension(SignedSaveFileExtension);
}

// Those who listen may ask for a further load or save, which does nothing. Their errors must not keep values from the disk.
void SaveManager::Load()
{
	if (std::exchange(m_IsBusy, true)) return;
	Log::Guard(this, [this] { OpenFile(); });
	Log::Guard(this, [this] { LoadImpl(); });
	*s_Loaded = true;
	Log::Guard(this, [this] { OnLoad(); });
	m_IsBusy = false;
}

void SaveManager::Save()
{
	if (std::exchange(m_IsBusy, true)) return;
	Log::Guard(this, [this] { OpenFile(); });
	Log::Guard(this, [this] { SaveImpl(); });
	Log::Guard(this, [this] { SaveFile(); });
	m_IsBusy = false;
}

void SaveManager::SaveFile()
{
	Device::UniqueIdentifier(); // has to be on disk before what is signed with it
	const std::string text = m_SaveFile ? m_SaveFile->SignedText() : "";
	// Text and moved keys are copied together, so a success deletes just the keys that were in
	// this very text. If the job gives way to a younger one, its keys are still in m_MovedKeys and
	// the younger job copies them too. A failure empties m_WrittenText, so the next Save() writes
	// again.
	const auto tell = [this, text, moved = m_MovedKeys](const std::string& failure)
	{
		m_WrittenText = failure.empty() ? text : "";
		if (m_SaveFile) m_SaveFile->SetWritten(failure.empty());
		if (failure.empty()) DeleteMoved(moved);
		else Report(SavingTelemetryEventType::SaveFileWriteException, std::runtime_error(failure));
	};
	// Text equal to the last written one isn't queued, but tell still runs: a moved key may have
	// left the file as it was, and its copy in the preferences has to go.
	if (!m_SaveFile) tell("no save file is open");
	else if (text == m_WrittenText) tell("");
	else if (!m_SaveFile->FilePath().empty()) m_Writer->Write("protected", [path = m_SaveFile->FilePath(), text]
	{
		// The file comes first and the backup second: if the first write throws, the backup isn't
		// touched and keeps the former text.
		for (const auto& each : {path, BackupOf(path)}) SignedSaveFile::WriteContentToFile(each, text);
	}, tell);
	if (auto write = Preferences::SaveLater()) m_Writer->Write("plain", std::move(write), [](const std::string& failure)
	{
		if (!failure.empty()) Debugging::Devorla::LogError("SaveManager", failure);
	});
}

void SaveManager::WaitUntilWritten()
{
	m_Writer->Wait();
	// Waiting alone isn't enough: m_WrittenText and the deletion of moved keys change in the
	// callbacks, which would otherwise run on the next frame.
	m_Writer->TellResults();
}

void SaveManager::OpenFile()
{
	if (m_SaveFile) return;
	m_SaveFile = LoadFile();
	MoveIntoFile(m_ProtectedKeys); // what was saved while there was none
}

// Into the file, on disk with its backup, and only then out of the preferences. Where the disk is full, the next Save()
// that succeeds ends the move.
void SaveManager::MoveIntoFile(const std::set<std::string>& keys)
{
	if (!m_SaveFile) return;
	bool isAnyMoved = false;
	for (const std::string& key : keys)
	{
		const auto value = ValueInPreferences(key);
		if (!value) continue;
		// The file wins over an enciphered value. If it holds 500 coins but couldn't be read, and
		// the app began at 0 and saved 12, then 500 stays and 12 is dropped. A plain value does
		// overwrite the file's. Either way the key counts as moved, so that its old copy is
		// deleted.
		const bool isBegunAnew = EncryptedPreferences::GetValue(key) && m_SaveFile->ContainsKey(key); // while the file couldn't be read
		if (!isBegunAnew) m_SaveFile->Save(key, *value);
		m_MovedKeys.insert(key);
		isAnyMoved = true;
	}
	if (!isAnyMoved) return;
	SaveFile();
	WaitUntilWritten();
}

// Or the old values would move once more at the next start, over younger ones.
void SaveManager::DeleteMoved(const std::set<std::string>& keys)
{
	if (keys.empty()) return;
	for (const std::string& key : keys)
	{
		if (!m_MovedKeys.erase(key)) continue; // removed meanwhile, and perhaps saved as a plain value
		EncryptedPreferences::RemoveKey(key);
		Preferences::Delete(key);
	}
	Preferences::Save();
}

// ---- values ----

template <class T> void SaveManager::SaveValue(const std::string& key, const T& val)
{
	const bool isProtected = m_ProtectedKeys.contains(key);
	if (!isProtected) ToPreferences(key, val);
	else if (m_SaveFile) m_SaveFile->Save(key, val);
	else
	{
		// Enciphered entries hold text, so numbers go in through AsText and come back in LoadValue
		// through FromText.
		EncryptedPreferences::SetValue(key, AsText(val));
		Preferences::Delete(key); // an older value, still plain
	}
	if (auto* cloud = Core::CoreServices::Get<Cloud::ICloudSaving>()) cloud->Save(key, val, isProtected);
}

template <class T> std::optional<T> SaveManager::TryLoadOverride(const std::string& key) const
{
	const auto found = Overrides.find(key);
	if (found == Overrides.end()) return {};
	const auto value = Types::ConvertTo<T>(found->second);
	if (!value) Debugging::Devorla::LogWarningFormat("SaveManager", "Override {0} is invalid!", key);
	return value;
}

// The first source that applies answers: a valid override, the preferences for a plain key, the
// open file, and without one the enciphered entry or a plain value still waiting. An enciphered
// text that doesn't read as T gives the default.
template <class T> T SaveManager::LoadValue(const std::string& key, const T& defaultValue)
{
	if (const auto value = TryLoadOverride<T>(key)) return *value;
	if (!m_ProtectedKeys.contains(key)) return FromPreferences(key, defaultValue);
	if (m_SaveFile) return m_SaveFile->Load(key, defaultValue);
	const auto text = EncryptedPreferences::GetValue(key);
	return text ? FromText(*text, defaultValue).value_or(defaultValue) : FromPreferences(key, defaultValue); // not yet moved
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
	Preferences::Delete(key); // where a protected value may still lie, too
	// A key that isn't protected in this run ends here and the file isn't touched. To remove a
	// value from the file, call AddEncryptedKey first. Once the protection is gone, a later Save
	// of the key stores a plain value.
	if (!m_ProtectedKeys.erase(key)) return;
	m_MovedKeys.erase(key);
	EncryptedPreferences::RemoveKey(key);
	if (m_SaveFile) m_SaveFile->Remove(key);
}

void SaveManager::AddEncryptedKey(const std::string& key)
{
	// Just the first call for a key moves anything, and it blocks until the write is done. While
	// no file is open nothing moves; OpenFile makes up for it with all of m_ProtectedKeys.
	if (m_ProtectedKeys.insert(key).second) MoveIntoFile({key});
}

void SaveManager::SaveThreadSafe(std::string key, std::any val)
{
	if (const auto* text = std::any_cast<const char*>(&val)) val = std::string(*text); // it may be gone by the next frame
	const std::lock_guard lock(m_QueueMutex);
	m_Queue.emplace_back(std::move(key), std::move(val));
}

bool SaveManager::WaitForSaves()
{
	std::pair<std::string, std::any> next;
	{
		const std::lock_guard lock(m_QueueMutex);
		if (m_Queue.empty()) return false;
		next = std::move(m_Queue.front());
		m_Queue.pop_front();
	}
	const auto& [key, value] = next;
	// These casts match the exact type. A double fits none of them and is dropped, yet the result
	// is true, since an entry was taken from the queue.
	if (const auto* number = std::any_cast<int>(&value)) Save(key, *number);
	else if (const auto* fraction = std::any_cast<float>(&value)) Save(key, *fraction);
	else if (const auto* flag = std::any_cast<bool>(&value)) Save(key, *flag);
	else if (const auto* text = std::any_cast<std::string>(&value)) Save(key, *text);
	return true;
}

void SaveManager::Reset()
{
	// Empties the preferences alone. A file that is open keeps its protected values, and Load()
	// doesn't read it again but runs LoadImpl and OnLoad once more.
	ClearPreferences();
	Load();
}

void SaveManager::ClearPreferences() { Preferences::DeleteAll(); }

// ---- the app's life ----

void SaveManager::OnFrame()
{
	WaitForSaves();
	// Runs SaveFile's callbacks on the thread of the frames, so they can change m_WrittenText and
	// m_MovedKeys without a lock.
	m_Writer->TellResults();
}

// The system may end a paused app at any moment, so nothing is left waiting.
void SaveManager::SaveBeforeTheEnd()
{
	// The queue comes first, so that its values are in the text that Save() signs and hands over.
	while (WaitForSaves()) {}
	Save();
	WaitUntilWritten();
}

}
