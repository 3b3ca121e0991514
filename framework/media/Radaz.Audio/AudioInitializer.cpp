/*
 * Applies the module's audio settings to the AudioManager at startup and ties its effects and
 * voice to the app's pauses. InitializeModule sets the switches first, then adds the pause handler
 * to the manager and reports success; from then on the handler turns each pause and resume into
 * calls on the manager.
 */
#include "AudioManager.h"
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Pausing/PauseManager.h>

namespace Radaz::Audio
{

// Holds effects and voices while the app is paused; music goes on.
class AudioManagerPauseHandler : public Pausing::PausableBehaviour
{
protected:
	void OnPaused() override
	{
		auto& audio = Need<AudioManager>();
		audio.PauseSFX();
		audio.PauseAllLoopingSFX();
		audio.PauseVOSFX();
	}
	void OnResumed() override
	{
		auto& audio = Need<AudioManager>();
		audio.ResumeSFX();
		audio.ResumeAllLoopingSFX();
		audio.ResumeVOSFX();
	}
};

namespace Initialization
{

class AudioSettings : public Radaz::Initialization::ModuleSettings
{
public:
	bool IsMusicEnabled() const { return _isMusicEnabled; }
	bool IsSoundEffectsEnabled() const { return _isSoundEffectsEnabled; }
	bool IsVoiceoversEnabled() const { return _isVoiceoversEnabled; }
	bool IsVoiceoverLocalized() const { return _isVoiceoverLocalized; }

private:
	bool _isMusicEnabled = true, _isSoundEffectsEnabled = true, _isVoiceoversEnabled = true, _isVoiceoverLocalized = true;

	FIELDS(_isMusicEnabled, _isSoundEffectsEnabled, _isVoiceoversEnabled, _isVoiceoverLocalized)
};
REGISTER(AudioSettings)

class AudioInitializer : public Radaz::Initialization::ModuleInitializer<AudioSettings>
{
protected:
	void InitializeModule() override
	{
		AudioManager& audio = AudioManager::Instance();
		// The settings say what is enabled and the mutes want the opposite, hence the negation;
		// voices are passed on as they are.
		audio.MuteMusic(!GetSettings()->IsMusicEnabled());
		audio.MuteSFX(!GetSettings()->IsSoundEffectsEnabled());
		audio.EnableVO(GetSettings()->IsVoiceoversEnabled());
		audio.UseLocalizedVO = GetSettings()->IsVoiceoverLocalized();
		audio.Add<AudioManagerPauseHandler>();
		OnSuccess();
	}
	// An AudioManager that exists is enough, so this can be true before the settings above have
	// been applied.
	bool IsModuleInitialized() const override { return !AudioManager::IsInstanceNull(); }

	FIELDS()
};
REGISTER(AudioInitializer)

}

}
