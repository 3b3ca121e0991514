/*
 * Lays an endless path on a grid where a tile is one row above the last and one column to its left
 * or right, and tells of tiles and sections through events instead of keeping them. GeneratePath
 * alternates designed segments with random zigzags; both come down to LayRun, which moves
 * m_CurrentPathEnd, where the next piece goes on. Init has to come first, and its random source
 * must outlive the draws made here.
 */
#include "VudadozazePathSpawner.h"

namespace RadazTrovapark::Vudadozaze
{

using Radaz::SeededRandom::SeededRandomExtentions;

namespace
{

// Which tiles of a run stand on pillars, by its length: < on the left, > on the right, - none.
const std::vector<std::string_view> SECTION_MAKEUP_MAP[] = {{}, {"-"}, {"--", "<>", "><"}, {">-<"}, {"<><>"}, {"<>-<>"}};

ePathPieceType TypeOf(char sign)
{
	return sign == '-' ? ePathPieceType::NoPillar : sign == '<' ? ePathPieceType::Pillar_Left : ePathPieceType::Pillar_Right;
}

}

void VudadozazePathSpawner::Init(Random& random, const VudadozazeConfigData& configs, std::vector<VudadozazeSegment> segments)
{
	m_Random = &random;
	m_Configs = configs;
	// The bag holds pointers into this vector, so it may change only where the bag is filled anew,
	// as below.
	m_Segments = std::move(segments);
	m_CurrentPathEnd = START_POSITION;
	m_CurrentPremadePathIndex = 0;
	m_NextSegmentIsDesigned = m_IsFirstBiome = true;
	m_CurrentDifficulty = 0;
	m_DesignedSegments = {EligibleSegments(), {}};
	SeededRandomExtentions::Shuffle(m_DesignedSegments.next, *m_Random);
}

int VudadozazePathSpawner::GeneratePath()
{
	const int start = m_CurrentPathEnd.y;
	if (m_NextSegmentIsDesigned) AddDesignedSegment(NextPremadeSegment());
	else CreateDynamicPath();
	return m_CurrentPathEnd.y - start;
}

std::string_view VudadozazePathSpawner::NextPremadeSegment()
{
	if (!m_Configs.UsePremadeSegmentList || m_Configs.PremadeSegmentList.empty()) return {};
	return m_Configs.PremadeSegmentList[size_t(m_CurrentPremadePathIndex++) % m_Configs.PremadeSegmentList.size()];
}

// ---- runs

void VudadozazePathSpawner::GenerateSection(int length, int numberOfEnemies) { LayRun(m_CurrentPathEnd, length, numberOfEnemies, true, false); }

void VudadozazePathSpawner::LayRun(glm::ivec2& end, int length, int numberOfEnemies, bool isMainPath, bool hasTwin)
{
	if (length == 0) return;
	const bool isGoingRight = length > 0;
	const size_t count = size_t(std::abs(length));
	std::string_view makeup;
	// Runs of 1 to 5 tiles draw a row here; from 6 on makeup stays empty and the pillars
	// alternate, left first.
	if (count < std::size(SECTION_MAKEUP_MAP)) makeup = SECTION_MAKEUP_MAP[count][size_t(m_Random->Range(0, int(SECTION_MAKEUP_MAP[count].size())))];
	const glm::ivec2 first = NextPathPosition(end, isGoingRight);
	for (size_t i = 0; i < count; ++i)
	{
		const ePathPieceType type = TypeOf(makeup.empty() ? "<>"[i % 2] : makeup[i]);
		// Worked out before end moves: from (0, 5) to the right the twin lies at (-1, 6), the tile
		// itself at (1, 6).
		if (hasTwin) m_OnTileSpawned({NextPathPosition(end, !isGoingRight), type, !isGoingRight, false});
		end = NextPathPosition(end, isGoingRight);
		m_OnTileSpawned({end, type, isGoingRight, isMainPath});
	}
	m_OnPathSectionGenerated({first, end, numberOfEnemies});
}

// A zigzag that begins and ends in the middle.
void VudadozazePathSpawner::CreateDynamicPath()
{
	m_NextSegmentIsDesigned = true;
	const int longest = std::max(m_Configs.MaxSectionLength, 1), shortest = std::clamp(m_Configs.MinSectionLength, 1, longest);
	const int target = m_Configs.GeneratedSegmentLength + m_Random->Range(0, m_Configs.GeneratedSegmentLengthVariance + 1);
	int direction = m_CurrentPathEnd.x > 0 ? 1 : -1;
	ReturnToMiddle();
	for (int used = 0; target - used > longest;)
	{
		const int length = FitBetweenLimits(direction * m_Random->Range(shortest, longest + 1));
		LayRun(m_CurrentPathEnd, length, 0, true, m_IsFirstBiome);
		used += std::abs(length);
		direction = length > 0 ? -1 : 1;
	}
	ReturnToMiddle();
}

// A run that would get too far out goes to the other side instead, and to its limit at most.
int VudadozazePathSpawner::FitBetweenLimits(int length) const
{
	const int column = m_CurrentPathEnd.x;
	// At column 3 a run of 3 to the right would reach 6, so it becomes -3 and ends at 0; from
	// column 0 a run of 6 is cut to 4.
	if (std::abs(column + length) <= PATH_SIDE_LIMITS) return length;
	const int direction = column != 0 ? (column > 0 ? -1 : 1) : (length > 0 ? 1 : -1);
	return direction * std::min(std::abs(length), std::abs(column) + PATH_SIDE_LIMITS);
}

// ---- designed segments

int VudadozazePathSpawner::AddDesignedSegment(std::string_view key)
{
	// Cleared first, because CreateDynamicPath sets it again: when no segment is found, the next
	// call tries a designed one once more.
	m_NextSegmentIsDesigned = false;
	const int start = m_CurrentPathEnd.y;
	const VudadozazeSegment* segment = FindSegment(key);
	if (!segment) segment = m_DesignedSegments.Draw(size_t(std::max(m_Configs.DesignedSegmentNoRepeatIn, 1)), *m_Random).value_or(nullptr);
	if (segment) LaySegment(*segment);
	else CreateDynamicPath();
	return m_CurrentPathEnd.y - start;
}

void VudadozazePathSpawner::LaySegment(const VudadozazeSegment& segment)
{
	// Side paths go first, as they start relative to m_CurrentPathEnd, which the main path then
	// moves. Path 0 must exist.
	for (size_t i = 1; i < segment.Paths.size(); ++i)
	{
		glm::ivec2 end = m_CurrentPathEnd + glm::ivec2(segment.Paths[i].StartPosition.x, segment.Paths[i].StartPosition.y);
		LayPath(segment.Paths[i], end, false);
	}
	LayPath(segment.Paths.at(0), m_CurrentPathEnd, true);
}

void VudadozazePathSpawner::LayPath(const VudadozazePath& path, glm::ivec2& end, bool isMainPath)
{
	// Positions are the columns where runs end: 2 and -1 from column 0 give runs of 2 and -3. One
	// equal to the present column lays nothing. Enemies needs an entry for each position.
	for (size_t i = 0; i < path.Positions.size(); ++i) LayRun(end, path.Positions[i] - end.x, path.Enemies.at(i), isMainPath, false);
}

const VudadozazeSegment* VudadozazePathSpawner::FindSegment(std::string_view key) const
{
	for (const VudadozazeSegment& segment : m_Segments) if (!key.empty() && segment.Key == key) return &segment;
	return nullptr;
}

VudadozazePathSpawner::Segments VudadozazePathSpawner::EligibleSegments() const
{
	Segments eligible;
	for (const VudadozazeSegment& segment : m_Segments) if (segment.Difficulty >= 0 && segment.Difficulty <= m_CurrentDifficulty) eligible.push_back(&segment);
	return eligible;
}

// What is due next stays due, so that nothing comes twice in a short time; the others are mixed with the new ones.
void VudadozazePathSpawner::SetDifficulty(int difficulty)
{
	m_CurrentDifficulty = difficulty;
	Segments& bag = m_DesignedSegments.next;
	// With 5 in the bag and a DesignedSegmentNoRepeatIn of 2 the first 2 stay, with 2 in it just
	// 1. A copy, since bag is overwritten below.
	const Segments due(bag.begin(), bag.begin() + std::clamp(int(bag.size()) - 1, 0, std::max(m_Configs.DesignedSegmentNoRepeatIn, 0)));
	Segments others = EligibleSegments();
	std::erase_if(others, [&](const VudadozazeSegment* segment) { return std::find(due.begin(), due.end(), segment) != due.end(); });
	SeededRandomExtentions::Shuffle(others, *m_Random);
	bag.assign(due.rbegin(), due.rend());
	bag.insert(bag.end(), others.begin(), others.end());
	// Used segments that are eligible are in next again, so left here they would be held twice.
	m_DesignedSegments.used.clear();
}

}
