#pragma once
#include "eGameOverState.h"
#include <Radaz.Patterns/States/Context.h>
#include <engine/animation/Timeline.h>
#include <engine/animation/Tween.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::GameOver
{

class GameOverContext;

// One way to show how a round has gone. It has up to three panels, which come in from the left, the right and below after
// the coloured board behind them has opened. The state whose id is the screen's eGameOverState prepares itself; all others
// stay out of sight.
class GameOverState : public Radaz::Patterns::States::State
{
public:
	void AssignContext(Radaz::Patterns::States::Context& context) override;
	void OnBegin() override;
	std::string GetNextStateId() override { return m_NextGameOverStateId; }

	virtual void Initialize(const eGameOverState& state, int score);
	void FallSilent() const;
	void OnViewClosed();

protected:
	virtual void StartSequence() {}
	virtual void OnGameOverUIAppeared() {}
	virtual void SetupLayoutBackground();

	void Prepare(Timeline& host); // who comes up later: his pictures are read while the game's last one is still seen
	static void Play(Timeline& host);
	static void PlayRobot(Timeline& host); // whose screen breaks up for a moment as soon as he is there

	Color ZeroColor() const; // of the digits before a score

	bool IsFor(const eGameOverState& state) const { return state.Value() == m_GameOverStateId; }

	Ref<SceneObject> m_TopAnchor, m_MiddleAnchor, m_BottomAnchor; // the last one may be missing
	Ref<GameOverContext> m_GameOverContext;

private:
	void Celebrate();
	void SetupGameOverUITransition();
	void StartGameOverUITransition();
	Tween SlideIn(SceneObject& anchor, Axis axis, float from, float delay) const;

	std::string m_GameOverStateId, m_NextGameOverStateId;
	Ref<AudioClip> m_SequenceSFX, m_PanelsSFX;
	std::vector<Ref<SceneObject>> m_Celebration; // lights, confetti and the like, hidden until the state begins
	std::vector<Ref<SceneObject>> m_HostDiscs;    // behind the host, where his coat has the board's colour
	Tween m_TopAnchorTween, m_MiddleAnchorTween, m_BottomAnchorTween;

	FIELDS(m_GameOverStateId, m_NextGameOverStateId, m_TopAnchor, m_MiddleAnchor, m_BottomAnchor, m_SequenceSFX, m_PanelsSFX, m_Celebration, m_HostDiscs)
};

}
