#pragma once
#include <engine/animation/Timeline.h>
#include <engine/drawing/Renderer.h>

namespace RadazTrovapark
{

// Fades several pictures in a timeline.
//
//     <MultipleRenderersFadeAsset at="0.5" length="0.3">
//       <RendererInfos><item Renderer="#flash" StartAlpha="1" EndAlpha="0"/></RendererInfos>
//     </MultipleRenderersFadeAsset>
class MultipleRenderersFadeAsset : public TimelineClip
{
public:
	struct RendererInfo
	{
		Ref<Engine::Renderer> Renderer;
		float StartAlpha = 0;
		float EndAlpha = 0;

		FIELDS(Renderer, StartAlpha, EndAlpha)
	};

	bool SetStartAlphaOnGraphStart = false; // when the timeline begins, not only with this clip
	std::vector<RendererInfo> RendererInfos;

protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	FIELDS(SetStartAlphaOnGraphStart, RendererInfos)
};

}
