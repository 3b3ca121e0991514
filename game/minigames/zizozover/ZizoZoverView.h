#pragma once
#include "BumpStar.h"
#include "Ending.h"
#include "NextCrabs.h"
#include "SmallCrab.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/ClipPlayer.h>
#include <game/frame/cameras/FollowCamera.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::ZizoZover
{

// Shell Stackers: the crabs walk to the right by themselves, and each press puts one more below the lead crab. Only a tower
// that is higher than a stack of blocks gets over it, and those that bump into it are points.
class ZizoZoverView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZIZO_ZOVER; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	bool IsBeginner() const override;

protected:
	void OnPhysicsStep() override;

private:
	void Teach();
	SmallCrab* InitializeBox();
	void ReleaseBox(SmallCrab& crab);
	void ButtonPressed();
	void StackCrab();
	void PopUpSand(glm::vec3 place);
	void BumpHead();
	void CollectableGrabbed(SceneObject& coin);
	void CrabBumped(Crab& crab, SceneObject& block);
	void ExciteHost();
	float UntilNextGain();
	void LookWhoIsLeft();
	void CrabFellIntoHole(Crab& crab);
	void SmallCrabFellIntoHole(Crab& crab);
	void LeadBumped(Crab& lead, SceneObject& block);
	void Death(CrabPlayerController::End how);

	Ref<FollowCamera> m_ParentToCamera; // with all that goes along
	Ref<CrabPlayerController> m_Player;
	Ref<PopUpObstacleManager> m_ObstacleManager;
	Ref<Radaz::UI::Components::UIButton> m_InputButton;
	Ref<SmallCrab> m_BoxPrefab;
	Ref<SceneObject> m_BoxesParent; // goes along
	Ref<SceneObject> m_DeathAnchor; // stays where it is
	Ref<NextCrabs> m_NextCrabs;
	Ref<Ending> m_Ending;
	Ref<BumpStar> m_BumpStar;
	Ref<ClipPlayer> m_Sand;
	std::vector<Ref<Gain>> m_Bumps; // the longer the row, the larger
	Ref<Burst> m_CoinSparks;
	Ref<Animator> m_Host;
	Ref<Hints::TapHint> m_TapHint;

	Ref<Onlookers> m_Onlookers;
	Supplies::Pool<SmallCrab> m_BoxPool{[this] { return InitializeBox(); }};
	std::vector<Ref<SmallCrab>> m_Boxes; // in the picture
	int m_SecondsCounted = 0;
	size_t m_BumpsInRow = 0;
	double m_LastBump = -1, m_NextGain = 0;

	FIELDS(m_ParentToCamera, m_Player, m_ObstacleManager, m_InputButton, m_BoxPrefab, m_BoxesParent, m_DeathAnchor, m_NextCrabs, m_Ending, m_BumpStar, m_Sand,
		m_Bumps, m_CoinSparks, m_Host, m_TapHint)
};

}
