#include "VoiceoverManager.h"

namespace Radaz::Audio::Voiceovers::Behaviours
{

// Says something when a clip or a button of its scene calls it.
class VoiceoverBehaviour : public Component
{
public:
	void Play() { if (_voiceover) VoiceoverManager::Instance().Play(_voiceover); }

private:
	Ref<VoiceoverResource> _voiceover;

	FIELDS(_voiceover)
	METHODS(Play)
};
REGISTER(VoiceoverBehaviour)

}
