#pragma once
#include "Gulper.h"
#include "RimLights.h"
#include "Spectacle.h"
#include "ZeziDadediAIs.h"
#include "ZeziDadediArena.h"
#include "ZeziDadediCameraPanner.h"
#include "ZeziDadediConfig.h"
#include "ZeziDadediPlayer.h"
#include "ZeziDadediPool.h"
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark::ZeziDadedi
{

// The rules of a round. On each disc waits an opponent; whoever pushes it off flies on to the next disc. The discs left behind
// are put ahead again, so there is always another one.
class ZeziDadediGameController : public Component
{
public:
	static constexpr glm::vec3 ARENA_OFFSET{1, 0, 3}; // from one disc to the next; every second one stands aside

	void Initialize(Callback<> onPlayerFell);
	void StartGame();
	void StopGame(); // and everything stays where it is, unless the player has fallen: then his rival takes a bow
	bool IsPlayerFalling() const { return m_PlayerVisual->IsFalling(); }
	void ResetGame();
	int CurrentScore() const { return m_ScoreUI->Score(); }

	const ZeziDadediPlayer& Player() const { return *m_Player; }
	const ZeziDadediBaseAI* Opponent() const { return m_CurrentAIs.empty() ? nullptr : m_CurrentAIs.front().Get(); }
	const ZeziDadediArena& CurrentArena() const { return *m_Arenas[size_t(m_CurrentArenaIndex)]; }

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	void SetupArenas();
	void OnPanOutComplete() { BeginDuel(); }
	void OnNextArenaArrival();
	void BeginDuel();
	void OnAIFell(ZeziDadediBaseAI& ai);
	glm::vec3 FromCenter(const Component& marble) const { return marble.Owner().Position() - CurrentArena().CameraCenterPoint().Position(); }
	void WatchRim();
	void GoToNextArena();
	void UpdateArenaPositions();
	void OnPlayerFell();
	void ReturnAIs();

	Ref<InGameScoreUI> m_ScoreUI;
	Ref<ZeziDadediPool> m_AIPool;
	Ref<ZeziDadediPlayer> m_Player;
	Ref<ZeziDadediMarbleVisual> m_PlayerVisual;
	Ref<ZeziDadediCameraPanner> m_Camera;
	std::vector<Ref<ZeziDadediArena>> m_Arenas;
	Ref<Gulper> m_Gulper;
	Ref<Spectacle> m_Spectacle;
	Ref<RimLights> m_RimLights;

	bool m_IsNearEdge = false;
	bool m_IsOnRim = false;     // one of both; the next moment decides
	int m_DefeatedEnemies = 0;  // on this disc
	int m_LastArenaIndex = 0;   // behind which the next one is placed
	int m_ArenaIndexToMove = 0;
	int m_CurrentArenaIndex = 0;
	std::vector<Ref<ZeziDadediBaseAI>> m_CurrentAIs;
	Callback<> m_OnPlayerFell;

	FIELDS(m_ScoreUI, m_AIPool, m_Player, m_PlayerVisual, m_Camera, m_Arenas, m_Gulper, m_Spectacle, m_RimLights)
};

}
