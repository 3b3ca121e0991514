/*
 * Loads a clip by its address and releases that address again, keeping clip and path in step so
 * that an empty path means nothing is held.
 */
#include "AddressableAudioClip.h"
#include <Radaz.Addressables/SyncAddressables.h>
#include <Radaz.Debugging/Devorla.h>

namespace Radaz::Audio
{

using Addressables::SyncAddressables;

AddressableAudioClip& AddressableAudioClip::operator=(AddressableAudioClip&& other) noexcept
{
	// The old address goes to other, whose destructor releases it.
	std::swap(m_Audio, other.m_Audio);
	std::swap(m_Path, other.m_Path);
	return *this;
}

bool AddressableAudioClip::Load(const std::string& path)
{
	AudioClip* clip = nullptr;
	try
	{
		if (Addresses::Has(path)) clip = SyncAddressables::LoadAsset<AudioClip>(path);
	}
	catch (const std::exception&) {} // told like one that isn't there
	if (!clip)
	{
		Debugging::Devorla::LogFormat("AddressableVoiceover", "Voiceover {0} not found", path);
		return false;
	}
	Unload();
	m_Audio = clip;
	m_Path = path;
	return true;
}

void AddressableAudioClip::Unload()
{
	// A second call finds no path and releases nothing.
	if (!m_Path.empty()) SyncAddressables::Release(m_Path);
	m_Path.clear();
	m_Audio = nullptr;
}

}
