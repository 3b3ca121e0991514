#pragma once
#include "DidadAvuroConfig.h"
#include <Radaz.Patterns/Pooling/Pool.h>
#include <game/frame/random/RefillingBag.h>

namespace RadazTrovapark::DidadAvuro
{

// Lays the track ahead of the jelly, out of pieces and gates that get harder with each level, and moves it along. Those behind
// it are used again.
class DidadAvuroLevelController : public Component, public Radaz::SeededRandom::ISeed
{
public:
	Event<DidadAvuroLandmark&> Reached;

	void Init(Radaz::SeededRandom::Random& random); // the same track again as long as the game is open
	void MovePlayer(float distance);
	void TellWhatIsReached(); // also when it doesn't move along the track

	DidadAvuroGate* NextGate() const { return m_GatesAhead.empty() ? nullptr : m_GatesAhead.front().Get(); }
	bool HasBridgeWithin(float distance) const; // of the jelly, or it is on one
	int CurrentLevel() const { return m_CurrentLevel; } // of what is being laid, far ahead of the jelly
	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

protected:

private:
	template <class T> using Pool = Radaz::Patterns::Pooling::Generic::Pool<T*>;
	template <class T> using Weights = std::vector<std::pair<T, float>>;

	struct Kind // of pieces
	{
		eDidadAvuroLevelPiece type;
		std::string name;
		Pool<DidadAvuroPiece> pool;
	};

	struct Segment
	{
		Kind* kind;
		Ref<DidadAvuroPiece> piece;
	};

	void BuildPools();
	DidadAvuroPiece* CreatePiece(const DidadAvuroPiece& original);
	DidadAvuroGate* CreateGate(const DidadAvuroGate& original);

	void ResetLevel();
	void StartLevel(int level);
	void SetGateSpawnRates();
	void SetLevelLength();
	int MinimumLevel(const Kind& designed) const;

	void CheckPathLength();
	void AddPiece();
	Kind& KindOf(eDidadAvuroLevelPiece type);
	Kind& GetNextPieceKind();
	DidadAvuroPiece& Append(Kind& kind);
	void GenerateObstacles(DidadAvuroPiece& piece);
	void PutGate(DidadAvuroPiece& piece, eGateType type, float at);
	void ReturnFirstPiece();
	void ShowWhatIsNear();

	Ref<SceneObject> m_Player;
	Ref<SceneObject> m_PiecePrefabs, m_GatePrefabs; // one of each, below them

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	std::list<Kind> m_Kinds;
	std::map<eGateType, Pool<DidadAvuroGate>> m_GatePools;

	std::vector<Segment> m_Track;   // from behind the jelly to the last one
	size_t m_CompletedCount = 0;    // of them, left behind
	size_t m_ShownCount = 0;        // of them, up to where one can see
	std::vector<Ref<DidadAvuroGate>> m_GatesAhead;
	float m_DistanceOnCurrentPiece = 0;
	float m_CurrentPathLength = 0;  // still ahead of the jelly
	float m_TotalPathLength = 0;    // of the whole run, without the finishes

	int m_CurrentLevel = 1;
	int m_CurrentLevelLengthToSpawn = 0; // pieces up to the next finish
	Weights<eDidadAvuroLevelPiece> m_PieceOccurenceRates;
	Weights<eGateType> m_GateOccurenceRates;
	Radaz::SeededRandom::RefillingBag<Kind*> m_DesignedPieces;
	float m_NextDesignedPieceAt = 0;

	FIELDS(m_Player, m_PiecePrefabs, m_GatePrefabs)
};

}
