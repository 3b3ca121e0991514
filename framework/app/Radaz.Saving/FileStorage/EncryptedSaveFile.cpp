/*
 * Reads and writes the JSON save file of old versions and moves its values into the signed one.
 * LoadEncryptedSaveFile only makes the object when there is a file; Load has to fill it before
 * AttemptFileFormatUpgrade, which takes an empty one for a failure. Load also settles the folder:
 * if the text was found in external storage, m_ExternalFolder keeps that place, and later reads,
 * writes and deletions of both files go there.
 */
#include "EncryptedSaveFile.h"
#include "../Analytics/SaveManagerTelemetry.h"
#include "../Android/AndroidFileStorage.h"
#include "../SaveManager.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/PerRun.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>
#include <engine/files/Unicode.h>

namespace Radaz::Saving
{

using Analytics::SaveManagerTelemetry;
using Analytics::SavingTelemetryEventType;
using Android::AndroidFileStorage;

namespace FileStorage
{

using Extensions::IDictionaryExtensions;

namespace
{

// Whoever can write to the device's common storage leaves a copy there.
constexpr const char* CopyFolder = ".RadazGameFiles";
constexpr const char* CopyName = "Data";

// One step with a file: what goes wrong is reported, and the others go on.
template <class Step> bool Try(SavingTelemetryEventType failure, Step step)
{
	try
	{
		step();
		return true;
	}
	catch (const std::exception& error)
	{
		SaveManagerTelemetry::LogException("EncryptedSaveFile", failure, error);
		return false;
	}
}

}

// The switch is read once, here. Changing it later doesn't affect a file that is already open.
EncryptedSaveFile::EncryptedSaveFile(std::string folder, const std::string& name)
	: UseUniqueIdentifier(SaveManager::UseUniqueIdentifierInEncryption()), m_Folder(std::move(folder)), m_FileName(name + FileExtension),
	  m_HashFileName(name + HashFileExtension)
{
}

std::string EncryptedSaveFile::GetDeviceUniqueIdentifier() const { return Device::UniqueIdentifier(); }

std::filesystem::path EncryptedSaveFile::PathOf(const std::string& fileName) const
{
	const std::string base = m_ExternalFolder.empty() ? Plugins::CallStatic<std::string>("com.radaz.saving.Saving", "getPersistentDataPath") : m_ExternalFolder;
	return std::filesystem::path(base) / m_Folder / fileName;
}

// Old versions hashed two bytes a character, the lower one first.
std::string EncryptedSaveFile::HashOf(const std::string& text) const
{
	// Without the identifier the hash covers only the tokens and the text.
	const std::string device = UseUniqueIdentifier ? GetDeviceUniqueIdentifier() : "";
	std::string bytes;
	for (const char16_t unit : ToUtf16(SaltTokens::Get().Prefix + device + text + SaltTokens::Get().Suffix))
	{
		// "A" gives the bytes 41 00 and the euro sign, U+20AC, gives AC 20. A character outside
		// the basic plane is two units and so four bytes.
		bytes += char(unit & 0xFF);
		bytes += char(unit >> 8);
	}
	return Sha256(bytes);
}

// From its place, or else from the device's common storage.
std::string EncryptedSaveFile::ReadText()
{
	std::string text;
	// FilePath() is worked out anew at each call, so the same step reads from the external folder
	// once m_ExternalFolder is set.
	const auto read = [&] { text = ReadFileIfThere(FilePath()).value_or(""); };
	Try(SavingTelemetryEventType::SaveFileReadException, read);
	// Done if there is a text, or if the external folder was already the one being read.
	if (!text.empty() || !m_ExternalFolder.empty()) return text;
	m_ExternalFolder = AndroidFileStorage::ExternalFilesPath();
	if (!m_ExternalFolder.empty()) Try(SavingTelemetryEventType::SaveFileReadException, read);
	// Nothing there either: the folder is forgotten, so that a later Save writes to the usual
	// place.
	if (text.empty()) m_ExternalFolder.clear();
	return text;
}

void EncryptedSaveFile::Load()
{
	// Cleared before anything can go wrong: after a missing or refused file the table is empty and
	// holds no older values.
	m_Values.Clear();
	const std::string text = ReadText();
	if (text.empty()) return;
	std::optional<std::string> hash; // phones have none
	Try(SavingTelemetryEventType::HashReadException, [&] { hash = ReadFileIfThere(PathOf(m_HashFileName)); });
	// Checked before the text is parsed. The computed hash goes first, as Signature, and the one
	// from the file second, as ExpectedSignature.
	if (hash && *hash != HashOf(text)) throw Exceptions::InvalidSignatureException(HashOf(text), *hash, text);
	std::optional<size_t> brokenAt;
	m_Values = JsonValue::Read(text, brokenAt).Table();
}

bool EncryptedSaveFile::Save()
{
	// An empty table isn't written: the answer is false and the files on the disk stay as they
	// are.
	if (m_Values.IsEmpty()) return false;
	const std::string text = JsonValue(m_Values).Write();
	// The copy is an extra. If it fails, that is logged but doesn't change the result. The names
	// are wrapped in std::string because the plugin casts its arguments to that type.
	if (AndroidFileStorage::IsExternalStorageWritable()
		&& !Plugins::CallStatic<bool>("com.radaz.saving.Saving", "createLocalFile", {std::string(CopyFolder), std::string(CopyName), text}))
		Debugging::Devorla::LogError("Failed to create file (\"" + std::string(CopyFolder) + "/" + CopyName + "\"). Check WRITE_EXTERNAL_STORAGE permission!");
	// Try keeps the exception back, so the text is written even if the hash couldn't be. The
	// result is true only if both were.
	const bool isHashWritten = Try(SavingTelemetryEventType::HashWriteException, [&] { WriteFile(PathOf(m_HashFileName), HashOf(text)); });
	const bool isWritten = Try(SavingTelemetryEventType::SaveFileWriteException, [&] { WriteFile(FilePath(), text); });
	return isHashWritten && isWritten;
}

float EncryptedSaveFile::Load(std::string_view key, float defaultValue) const { return IDictionaryExtensions::GetValue(m_Values, key, defaultValue); }
int EncryptedSaveFile::Load(std::string_view key, int defaultValue) const { return IDictionaryExtensions::GetValue(m_Values, key, defaultValue); }

std::string EncryptedSaveFile::Load(std::string_view key, const std::string& defaultValue) const
{
	return IDictionaryExtensions::GetValue(m_Values, key, defaultValue);
}

void EncryptedSaveFile::Save(std::string_view key, const JsonValue& value)
{
	m_Values[key] = value;
	Save();
}

// Writes only if the key was there.
void EncryptedSaveFile::Remove(std::string_view key) { if (m_Values.Remove(key)) Save(); }

std::optional<JsonTable> EncryptedSaveFile::CopyData() const { return m_Values.IsEmpty() ? std::nullopt : std::optional(m_Values); }

void EncryptedSaveFile::Delete()
{
	// With an error code remove doesn't throw on a file system error, so the steps after it still
	// run. The copy in the common storage is left alone.
	std::error_code missing;
	std::filesystem::remove(FilePath(), missing);
	std::filesystem::remove(PathOf(m_HashFileName), missing);
	m_Values.Clear();
}

}

// ---- the way into the signed file ----

bool& SaveManager::UseUniqueIdentifierInEncryption()
{
	// On until somebody changes it through the reference, which has to happen before a file is
	// constructed.
	static PerRun<bool> s_UseUniqueIdentifier{true};
	return *s_UseUniqueIdentifier;
}

std::unique_ptr<FileStorage::EncryptedSaveFile> SaveManager::LoadEncryptedSaveFile()
{
	using FileStorage::EncryptedSaveFile;
	// The internal folder comes first, and the external one is asked about only if nothing was
	// found there.
	for (const std::filesystem::path base : {AndroidFileStorage::InternalFilesPath(), AndroidFileStorage::ExternalFilesPath()})
	{
		// Gives the name that the constructor builds by appending, as long as the name itself has
		// no dot.
		const auto file = (base / SaveFileDirectoryName / EncryptedSaveFileName).replace_extension(EncryptedSaveFile::FileExtension);
		// An empty base would make this a path relative to the working directory. The new object
		// isn't told where the file was found: its ReadText looks for itself.
		if (!base.empty() && AndroidFileStorage::FileExists(file)) return std::make_unique<EncryptedSaveFile>(SaveFileDirectoryName, EncryptedSaveFileName);
	}
	return nullptr;
}

void SaveManager::AttemptFileFormatUpgrade(FileStorage::EncryptedSaveFile* source, FileStorage::SignedSaveFile* destination)
{
	// No old file is the normal case and isn't reported.
	if (!source) return;
	const auto tell = [](SavingTelemetryEventType type) { SaveManagerTelemetry::LogEvent(SignedSaveFileDebugTag, type); };
	const auto values = source->CopyData();
	if (!destination || !values) return tell(SavingTelemetryEventType::ModuleUpdateFailure);
	try
	{
		// Replaces everything the destination held. Save and Load follow so that the check below
		// sees what came back from the disk rather than what was put in.
		destination->SetSignedData(*values);
		destination->Save();
		destination->Load();
		const bool isComplete = std::all_of(values->begin(), values->end(), [&](const JsonMember& member) { return destination->ContainsKey(member.name); });
		tell(isComplete ? SavingTelemetryEventType::ModuleUpdateSuccess : SavingTelemetryEventType::ModuleUpdateFailure);
		// Comes last: after an exception or with a name missing, the old file stays and the
		// upgrade can be tried again.
		if (isComplete) source->Delete();
	}
	catch (const std::exception& error)
	{
		SaveManagerTelemetry::LogException(SignedSaveFileDebugTag, SavingTelemetryEventType::ModuleUpdateFailure, error);
		tell(SavingTelemetryEventType::ModuleUpdateFailure);
	}
}

}
