/*
 * Keeps a queue of pooled pieces in m_Track that reaches at least 100 units ahead of the player.
 * Init fills the pools once and starts again at level 1. Each MovePlayer then shortens the path
 * ahead, moves the player, lays what is lacking, shows what has come near and raises Reached for
 * the landmarks passed. m_CompletedCount and m_ShownCount count from the front of m_Track, so both
 * depend on what is taken off there. Gates and pieces are drawn from the one m_Random, so a change
 * in the order of draws changes the track.
 */
#include "DidadAvuroLevelController.h"
#include <engine/core/AnyByWeight.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroLevelController)

using Radaz::SeededRandom::Random;
using Radaz::SeededRandom::SeededRandomExtentions;
using Piece = eDidadAvuroLevelPiece;

namespace
{

// Has to stay above SeenAhead, or new pieces would be laid where they should already be seen.
constexpr float MIN_GENERATED_PATH_DISTANCE = 100;
constexpr float SeenAhead = 60; // units; the fog hides what lies beyond
constexpr size_t SEGMENT_COMPLETED_BUFFER_SIZE = 2;
constexpr size_t MIN_GAP_BETWEEN_DESIGNED_SEGMENTS = 3;
constexpr int PIECES_DEFAULT_POOL_SIZE = 5, STRAIGHT_GENERATED_PIECE_POOL_SIZE = 10, GATE_POOL_SIZE = 5;
constexpr int DESIGNED_PIECE_POOL_SIZE = 2;
constexpr int DefaultLevelLength = 10;

// The last row that has begun; none before the first one.
template <class Row> const Row* Current(const std::vector<Row>& rows, int level)
{
	// The search goes from the back, so the rows must be sorted by rising FromLevel. With rows
	// from 1, 4 and 8, level 5 gets the one from 4.
	const auto found = std::find_if(rows.rbegin(), rows.rend(), [level](const Row& row) { return row.FromLevel <= level; });
	return found == rows.rend() ? nullptr : &*found;
}

int PoolSize(Piece type)
{
	switch (type)
	{
		case Piece::STARTING: return 1;
		case Piece::STRAIGHT_10: return STRAIGHT_GENERATED_PIECE_POOL_SIZE;
		case Piece::DESIGNED: return DESIGNED_PIECE_POOL_SIZE;
		default: return PIECES_DEFAULT_POOL_SIZE;
	}
}

template <class T> T Choose(const std::vector<std::pair<T, float>>& weights, Random& random, T otherwise)
{
	const auto* drawn = AnyByWeight(weights, &std::pair<T, float>::second, random);
	return drawn ? drawn->first : otherwise;
}

}


void DidadAvuroLevelController::Init(Random& random)
{
	// A generator already at hand is reset, and the argument goes unused.
	if (m_Random) m_Random->Reset(true);
	else SeedRandom(random);
	if (m_Kinds.empty()) BuildPools();
	ResetLevel();
	CheckPathLength();
	ShowWhatIsNear();
}

// ---- what the track is made of

void DidadAvuroLevelController::BuildPools()
{
	for (const auto* original : m_PiecePrefabs->GetAllBelow<DidadAvuroPiece>(true))
	{
		// Segments and the bag of designed pieces hold pointers to these kinds. A list doesn't
		// move its elements when it grows, a vector would.
		Kind& kind = m_Kinds.emplace_back(Kind{original->PieceType(), original->Owner().Name(), Pool<DidadAvuroPiece>([this, original] { return CreatePiece(*original); })});
		kind.pool.Fill(PoolSize(kind.type));
	}
	for (const auto* original : m_GatePrefabs->GetAllBelow<DidadAvuroGate>(true))
	{
		// If two originals have the same gate type, the pool keeps making copies of the first.
		m_GatePools.try_emplace(original->GateType(), [this, original] { return CreateGate(*original); }).first->second.Fill(GATE_POOL_SIZE);
	}
}

DidadAvuroPiece* DidadAvuroLevelController::CreatePiece(const DidadAvuroPiece& original)
{
	auto* piece = Copy(original, &Owner());
	piece->Owner().SetActive(false);
	return piece;
}

DidadAvuroGate* DidadAvuroLevelController::CreateGate(const DidadAvuroGate& original)
{
	auto* gate = Copy(original, &Owner());
	gate->Owner().SetActive(false);
	return gate;
}

DidadAvuroLevelController::Kind& DidadAvuroLevelController::KindOf(Piece type)
{
	// Takes the first kind of that type. There can be several designed ones, which is why they are
	// drawn from the bag instead.
	const auto found = std::find_if(m_Kinds.begin(), m_Kinds.end(), [type](const Kind& kind) { return kind.type == type; });
	if (found == m_Kinds.end()) throw std::logic_error(fmt::format("There is no piece of the type {} among those of the track", EnumName(type)));
	return *found;
}

// ---- levels

void DidadAvuroLevelController::ResetLevel()
{
	while (!m_Track.empty()) ReturnFirstPiece();
	m_GatesAhead.clear();
	m_CompletedCount = 0;
	m_TotalPathLength = m_CurrentPathLength = m_DistanceOnCurrentPiece = m_NextDesignedPieceAt = 0;
	// The bag must be emptied before StartLevel puts the pieces of level 1 into it, and shuffled
	// only after that.
	m_DesignedPieces = {};
	StartLevel(1);
	SeededRandomExtentions::Shuffle(m_DesignedPieces.next, *m_Random);
	m_Player->SetPosition({0, 0, 0});
	m_Player->ShowHereAtOnce();
	// Appended without AddPiece: the starting piece gets no gates and counts neither for the
	// level's length nor for m_TotalPathLength.
	Append(KindOf(Piece::STARTING));
}

void DidadAvuroLevelController::StartLevel(int level)
{
	// Levels begin at 1, so a minimum of 0 counts as 1. The exact comparison puts each designed
	// piece into the bag once in a run, at the level where it becomes due.
	for (Kind& kind : m_Kinds)
		if (kind.type == Piece::DESIGNED && std::max(MinimumLevel(kind), 1) == level) m_DesignedPieces.next.push_back(&kind);
	m_CurrentLevel = level;
	SetGateSpawnRates();
	SetLevelLength();
}

int DidadAvuroLevelController::MinimumLevel(const Kind& designed) const
{
	for (const auto& each : DidadAvuroConfig::Values().DesignedPieceMinimumLevels) if (each.Name == designed.name) return each.MinimumLevel;
	return 1;
}

void DidadAvuroLevelController::SetGateSpawnRates()
{
	m_GateOccurenceRates.clear();
	// A type whose first row hasn't begun yet is left out, so it can't be drawn at this level.
	for (const auto& each : DidadAvuroConfig::Values().GateSpawnRates)
		if (const auto* rate = Current(each.SpawnRates, m_CurrentLevel)) m_GateOccurenceRates.emplace_back(each.GateType, rate->Value);
	m_PieceOccurenceRates.clear();
	for (const auto& each : DidadAvuroConfig::Values().PieceSpawnRates)
		if (const auto* rate = Current(each.SpawnRates, m_CurrentLevel)) m_PieceOccurenceRates.emplace_back(each.PieceType, rate->Value);
}

void DidadAvuroLevelController::SetLevelLength()
{
	const auto* variation = Current(DidadAvuroConfig::Values().LevelLengthVariations, m_CurrentLevel);
	const int extra = variation ? m_Random->Range(0, variation->Value + 1) : 0;
	const auto* length = Current(DidadAvuroConfig::Values().LevelLengths, m_CurrentLevel);
	// A length of 12 with 3 extra puts the finish after 15 pieces. Without a row for the length
	// the extra is dropped.
	m_CurrentLevelLengthToSpawn = length ? length->Value + extra : DefaultLevelLength;
}

// ---- laying the track

void DidadAvuroLevelController::CheckPathLength() { while (m_CurrentPathLength < MIN_GENERATED_PATH_DISTANCE) AddPiece(); }

void DidadAvuroLevelController::AddPiece()
{
	DidadAvuroPiece& piece = Append(GetNextPieceKind());
	// Must come after Append, which still reckons with the total before this piece.
	m_TotalPathLength += piece.Length();
	GenerateObstacles(piece);
	// A length of 10 gives ten pieces and then the finish; 1 or less still gives one piece.
	if (--m_CurrentLevelLengthToSpawn > 0) return;
	Append(KindOf(Piece::LEVEL_END));
	StartLevel(m_CurrentLevel + 1);
}

DidadAvuroLevelController::Kind& DidadAvuroLevelController::GetNextPieceKind()
{
	const Piece type = Choose(m_PieceOccurenceRates, *m_Random, Piece::STRAIGHT_10);
	if (type != Piece::DESIGNED) return KindOf(type);
	// A designed piece that is drawn too early, or while none is waiting, becomes a straight one.
	const bool isTime = m_TotalPathLength >= m_NextDesignedPieceAt && !m_DesignedPieces.next.empty();
	return isTime ? **m_DesignedPieces.Draw(MIN_GAP_BETWEEN_DESIGNED_SEGMENTS, *m_Random) : KindOf(Piece::STRAIGHT_10);
}

DidadAvuroPiece& DidadAvuroLevelController::Append(Kind& kind)
{
	DidadAvuroPiece* piece = kind.pool.Get();
	// Joins the end of the last piece, so it has to be placed before it is itself the last in
	// m_Track.
	piece->Place(m_Track.empty() ? glm::vec3(0) : m_Track.back().piece->GetPosition(1));
	m_Track.push_back({&kind, piece});
	m_CurrentPathLength += piece->Length();
	// The total doesn't contain this piece yet. At 200, with a piece of 30 and a minimum distance
	// of 50, the next designed one may come from 280 on.
	if (kind.type == Piece::DESIGNED) m_NextDesignedPieceAt = m_TotalPathLength + piece->Length() + DidadAvuroConfig::Values().MinDistanceBetweenDesignedPieces;
	return *piece;
}

void DidadAvuroLevelController::GenerateObstacles(DidadAvuroPiece& piece)
{
	// Gates must be listed by rising At, because m_GatesAhead keeps the order in which they are
	// put and is taken off from the front.
	for (const auto& gate : piece.PreAssignedGates()) PutGate(piece, gate.Type, gate.At);
	if (piece.PieceType() == Piece::STRAIGHT_10) PutGate(piece, Choose(m_GateOccurenceRates, *m_Random, eGateType::HI), piece.Length() / 2);
}

void DidadAvuroLevelController::PutGate(DidadAvuroPiece& piece, eGateType type, float at)
{
	const auto pool = m_GatePools.find(type);
	// A gate type without an original leaves its place on the track empty.
	if (pool == m_GatePools.end()) return;
	DidadAvuroGate* gate = pool->second.Get();
	gate->Spawn(*m_Player);
	piece.AddGate(*gate, at);
	m_GatesAhead.push_back(gate);
}

void DidadAvuroLevelController::ReturnFirstPiece()
{
	const Segment first = m_Track.front();
	m_Track.erase(m_Track.begin());
	// Hides the gates as well, so it must come before TakeGates empties the piece's list.
	first.piece->SetShown(false);
	for (const auto& gate : first.piece->TakeGates()) m_GatePools.at(gate->GateType()).Release(gate);
	first.kind->pool.Release(first.piece);
	// The shown pieces are the first ones of the track. Emptying the track thus brings the count
	// back to 0.
	if (m_ShownCount > 0) --m_ShownCount;
}

// ---- on the way

void DidadAvuroLevelController::MovePlayer(float distance)
{
	m_CurrentPathLength -= distance;
	m_DistanceOnCurrentPiece += distance;
	// What goes beyond the end of the piece is carried over to the next: 10.5 on a piece of 10
	// leaves 0.5.
	if (const float length = m_Track[m_CompletedCount].piece->Length(); m_DistanceOnCurrentPiece > length)
	{
		m_DistanceOnCurrentPiece -= length;
		// Once two pieces lie behind, taking off the first moves the next piece to index 2, so the
		// count stays as it is.
		if (m_CompletedCount == SEGMENT_COMPLETED_BUFFER_SIZE) ReturnFirstPiece();
		else ++m_CompletedCount;
	}
	const DidadAvuroPiece& piece = *m_Track[m_CompletedCount].piece;
	m_Player->SetPosition(piece.GetPosition(m_DistanceOnCurrentPiece / piece.Length()));
	CheckPathLength();
	ShowWhatIsNear();
	TellWhatIsReached();
}

void DidadAvuroLevelController::ShowWhatIsNear()
{
	const float end = m_Player->Position().z + SeenAhead;
	// Pieces lie one behind the other, so the first one that begins too far away ends the loop.
	for (; m_ShownCount < m_Track.size() && m_Track[m_ShownCount].piece->Owner().Position().z < end; ++m_ShownCount) m_Track[m_ShownCount].piece->SetShown(true);
}

bool DidadAvuroLevelController::HasBridgeWithin(float distance) const
{
	const float end = m_Player->Position().z + distance;
	// Begins with the piece he is on. Only landmarks not yet reached count, so a bridge is
	// reported until its end has been passed.
	return std::any_of(m_Track.begin() + int(m_CompletedCount), m_Track.end(), [end](const Segment& segment)
	{
		return segment.piece->Owner().Position().z < end && segment.piece->HasAhead(eLandmark::BRIDGE_END);
	});
}

void DidadAvuroLevelController::TellWhatIsReached()
{
	const float z = m_Player->Position().z;
	// Pieces behind him are asked too, since one step can pass a landmark and leave its piece.
	for (size_t i = 0; i <= m_CompletedCount; ++i)
		while (DidadAvuroLandmark* landmark = m_Track[i].piece->NextReached(z))
		{
			// Taken off before the event, so that listeners already get the following gate from
			// NextGate.
			if (landmark->Kind() == eLandmark::GATE) m_GatesAhead.erase(m_GatesAhead.begin());
			Reached(*landmark);
		}
}

}
