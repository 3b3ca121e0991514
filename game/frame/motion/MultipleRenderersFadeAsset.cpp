/*
 * Sets the alpha of several renderers from the progress of a timeline clip. The asset creates a
 * behaviour that reads its list by reference, and Show mixes each renderer between its two alphas.
 */
#include "MultipleRenderersFadeAsset.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(MultipleRenderersFadeAsset)

namespace
{

class MultipleRenderersFadeBehaviour : public TimelineBehaviour
{
public:
	explicit MultipleRenderersFadeBehaviour(const MultipleRenderersFadeAsset& asset) : m_Asset(asset) {}

	void OnGraphStart() override { if (m_Asset.SetStartAlphaOnGraphStart) Show(0); }
	void OnPlay(float, float) override { if (!m_Asset.SetStartAlphaOnGraphStart) Show(0); }

	void OnFrame(float time, float length) override
	{
		m_LastPlayedFrame = Time::FrameCount();
		// At 0.15 of 0.3 seconds the ratio is 0.5; a clip without length counts as finished.
		Show(length > 0 ? std::clamp(time / length, 0.f, 1.f) : 1);
	}

	void OnPause() override // somebody who stops the timeline later on wants to keep what he sees
	{
		// If frame 100 was the last one played, a pause in frame 102 still jumps to the end, one
		// in 103 does not.
		if (m_LastPlayedFrame && Time::FrameCount() < m_LastPlayedFrame + 3) Show(1);
	}

private:
	void Show(float ratio) const
	{
		for (const auto& info : m_Asset.RendererInfos)
			info.Renderer->OwnMaterial()->SetAlpha(glm::mix(info.StartAlpha, info.EndAlpha, ratio));
	}

	const MultipleRenderersFadeAsset& m_Asset; // which owns this
	int m_LastPlayedFrame = 0;
};

}

std::unique_ptr<TimelineBehaviour> MultipleRenderersFadeAsset::CreatePlayable() { return std::make_unique<MultipleRenderersFadeBehaviour>(*this); }

}
