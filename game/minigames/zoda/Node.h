#pragma once
#include "flood/Level.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Curve.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::Zoda
{

class NodeController;

// A disc of the board. When it takes another colour it turns over, and hands that colour on to all neighbours that still have
// the old one: so a flood runs through the board, one ring after the other.
class Node : public Radaz::TouchInput::Components::TouchArea
{
public:
	struct FlipSFX // of a region of so many discs, or more
	{
		int m_TileCount = 1;
		Ref<AudioClip> m_SFX;

		FIELDS(m_TileCount, m_SFX)
	};

	Callback<> m_OnNodeTapped, m_OnNodeChanged; // the first only when the tap is a move
	std::vector<Ref<Node>> m_ConnectedNodes;

	static bool IsColour(eNodeStates state) { return state <= eNodeStates::STATE_5; }

	void Initialize(NodeController& controller, eNodeStates initialState);
	void SetState(eNodeStates state, bool isInitial);
	eNodeStates CurrentState() const { return m_CurrentNodeState; }
	bool CanBucketFill() const { return m_CanBucketFill; }
	bool IsChanging() const { return !m_HasTransitionStarted && m_CanTriggerNeighborChange && m_ColorChangeTimer.IsStarted(); }
	bool IsJoinedWith(const Node& other) const; // no wave is between them
	void FinishChange(); // at once
	void Wink();
	void Enable(bool isEnabled) { m_TapEnabled = isEnabled; }

	// The board's coming and going runs along its columns.
	void WarmUpStartTransition();
	void StartTransition(bool isHidding, const Callback<>& onChangeDone);
	bool HasTransitionStarted() const { return m_HasTransitionStarted; }
	void SetHasTransitionStarted(bool hasStarted) { m_HasTransitionStarted = hasStarted; }

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent&) override {}
	void OnTouchEnded(const TouchEvent&) override {}

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void StepChange();
	void StepTransition();
	void StartTimer(float seconds);
	void Startle(const std::vector<Node*>& region, eNodeStates flood) const;
	void PlayChangeSFX(size_t regionSize) const;
	void ShowFace(bool isGasping);
	void ShowFlip();

	bool m_CanBucketFill = true;         // else it keeps its new colour to itself
	float m_ChangeAnimationTime = 0.26f; // of all that is seen of a change
	Curve m_ScaleAnimationCurve, m_HideAnimationCurve, m_ShowAnimationCurve;
	std::vector<FlipSFX> m_FlipSFX;      // from the smallest to the largest
	Ref<SceneObject> m_Look, m_Rim, m_Gasp;
	Ref<Radaz::Sprites::RadazSprite> m_Sprite, m_Sign;

	Ref<NodeController> m_Controller;
	float m_ColourChangeTime = 0; // seconds from one ring to the next
	eNodeStates m_CurrentNodeState = eNodeStates::NONE, m_PreviousState = eNodeStates::NONE;
	Radaz::Utilities::Timer m_ColorChangeTimer;
	int m_StartedInStep = 0;             // the timer: neighbours that move later in that step don't run ahead
	Ref<Node> m_Meets;                   // one beside it that has the flood's colour already
	bool m_CanSwitchSprite = true, m_CanTriggerNeighborChange = true;
	bool m_TapEnabled = false;
	bool m_IsShown = true; // between the coming and the going
	bool m_IsHidding = true, m_HasTransitionStarted = false, m_HasPassedOn = false;
	Callback<> m_OnChangeDone;

	FIELDS(m_CanBucketFill, m_ChangeAnimationTime, m_ScaleAnimationCurve, m_HideAnimationCurve, m_ShowAnimationCurve, m_FlipSFX, m_Look, m_Rim, m_Gasp, m_Sprite, m_Sign)
};

}
