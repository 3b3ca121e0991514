#pragma once
#include "OpenTile.h"
#include <Radaz.Types/MinMax.h>
#include <engine/animation/IAnimatedFields.h>
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::MainMenu
{

// What a tile's timeline sets off round it.
enum class eTileEvent { CHEER, BURST, BURST_ENDS, LIGHTS_ON };

// A game's tile that stands alone before the wheel while the show tells about it: one that leaves, or one that comes. It stands
// on an OpenTile, beside the timeline that says how it comes and goes.
class FakeGameTile : public Component, public IAnimatedFields
{
public:
	// It pops up, unless it is to be seen at the beginning of its timeline first.
	void SetupTile(const eGames& game, TileTag::eGameStatus status, bool initAnimation, const Callback<eTileEvent>& triggerEvent);
	void Show(const Callback<>& onDone) { Play(m_ShowAnimationValues, onDone); }
	void Hide(const Callback<>& onDone) { Play(m_HideAnimationValues, onDone); }
	bool IsAnimating() const { return m_IsAnimating; }

	// For its timeline.
	void SetTitle(TileTag::eGameStatus status); // what it is said to be from now on
	void GlitchAll(bool enable);
	void StartShaking();
	void TriggerEvent(eTileEvent event) { m_TriggerEvent(event); }
	void PlayAnimationEndCallback(); // whoever waits for its end goes on already
	void OnFieldsAnimated() override;

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Play(const Radaz::Types::MinMaxFloat& part, const Callback<>& onDone);
	void Finish();

	Radaz::Types::MinMaxFloat m_ShowAnimationValues, m_HideAnimationValues; // from when to when, on the timeline
	float m_GlitchRatio = 0;

	Ref<Timeline> m_Timeline;
	std::vector<Ref<Material>> m_TileMaterials; // that are broken
	float m_CurrentAnimationEndTime = 0;
	bool m_IsAnimating = false;
	Callback<> m_OnAnimationDone;
	Callback<eTileEvent> m_TriggerEvent;

	FIELDS(m_ShowAnimationValues, m_HideAnimationValues, m_GlitchRatio)
};

// What happens to such a tile at a moment of its timeline.
//
//     <GameRevealAsset at="0.2" m_RevealStep="TRIGGER_EVENT" m_Event="CHEER"/>
class GameRevealAsset : public TimelineClip
{
public:
	enum class eRevealSteps { SET_LEAVING_SOON_TITLE, SET_COMING_SOON_TITLE, SET_NEW_GAME_TITLE, GLITCH_ALL_ON, GLITCH_ALL_OFF, PLAY_ANIMATION_END_CALLBACK, START_TILE_SHAKE, TRIGGER_EVENT };

protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	eRevealSteps m_RevealStep = eRevealSteps::TRIGGER_EVENT;
	eTileEvent m_Event = eTileEvent::CHEER;

	FIELDS(m_RevealStep, m_Event)
};

}
