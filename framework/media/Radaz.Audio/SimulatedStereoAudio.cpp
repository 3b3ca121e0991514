#include <array>
#include <engine/audio/AudioSource.h>

namespace Radaz::Audio
{

// Makes the mono source of its object wide: the right side comes a hundredth of a second later.
class SimulatedStereoAudio : public Component
{
protected:
	void OnEnable() override
	{
		Need<AudioSource>().SetFilter([late = std::array<float, 480>(), at = size_t(0)](std::span<float> stereo) mutable
		{
			for (size_t i = 1; i < stereo.size(); i += 2, at = (at + 1) % late.size()) std::swap(stereo[i], late[at]);
		});
	}
	void OnDisable() override { Need<AudioSource>().SetFilter({}); }

	FIELDS()
};
REGISTER(SimulatedStereoAudio)

}
