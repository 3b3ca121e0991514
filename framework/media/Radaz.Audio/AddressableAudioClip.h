#pragma once
#include <engine/audio/AudioClip.h>

namespace Radaz::Audio
{

// A clip that is known by its address, and held as long as it is needed.
class AddressableAudioClip
{
public:
	AddressableAudioClip() = default;
	AddressableAudioClip(AddressableAudioClip&& other) noexcept { *this = std::move(other); }
	AddressableAudioClip& operator=(AddressableAudioClip&& other) noexcept;
	~AddressableAudioClip() { Unload(); }

	bool Load(const std::string& path); // false, with the earlier clip kept, when there is none
	void Unload();

	AudioClip* Audio() const { return m_Audio; }
	const std::string& Path() const { return m_Path; }
	float Duration() const { return m_Audio ? m_Audio->Length() : 0; } // seconds

private:
	Ref<AudioClip> m_Audio;
	std::string m_Path;
};

}
