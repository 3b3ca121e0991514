/*
 * Spaces bulbs evenly along a rounded rectangle once, on waking, and then only swaps their colours
 * by the parity of their index.
 */
#include "BulbFrame.h"
#include <Radaz.Colors/Palette.h>
#include <engine/core/Time.h>
#include <numbers>

namespace RadazTrovapark::GameOver
{

REGISTER(BulbFrame)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float StepsInSecond = 2;
const Color Amber = Radaz::Colors::Palette::Amber;

}

void BulbFrame::OnWake()
{
	auto* atlas = Resources::Load<Radaz::Sprites::RadazSpriteAtlasData>("SpriteAtlases/ui/uiData");
	const glm::vec2 straight = m_Size - 2 * m_Corner;
	const float around = 2 * (straight.x + straight.y) + 2 * std::numbers::pi_v<float> * m_Corner;
	// With the default sizes the edge is 2200 + 264 = 2464 long; 2464 / 37 / 2 gives 33, so 66
	// bulbs stand about 37.3 apart. An even count keeps the first and last from having the same
	// colour side by side.
	const int count = int(around / m_Distance / 2) * 2; // as many of one colour as of the other
	for (int i = 0; i < count; ++i)
	{
		SceneObject* bulb = SceneObject::New("Bulb", &Owner());
		bulb->SetLocalPosition({PlaceAt(around * float(i) / float(count)), 0});
		m_Bulbs.emplace_back(bulb->Add<RadazSprite>())->SwitchCollectionAndSprite(atlas, "bulb");
	}
	Light(0);
}

glm::vec2 BulbFrame::PlaceAt(float way) const
{
	const glm::vec2 half = m_Size * 0.5f - m_Corner; // to the middles of the corners
	const float bow = std::numbers::pi_v<float> / 2 * m_Corner;
	glm::vec2 begin{-half.x, half.y}, along{1, 0};   // of the side that is looked at, and outwards from there
	// Each round takes one straight side and the corner after it, using up the way until it ends
	// in one of them.
	for (int side = 0; ; ++side)
	{
		const float length = 2 * (side % 2 ? half.y : half.x);
		const glm::vec2 outwards{-along.y, along.x};
		if (way < length) return begin + along * way + outwards * m_Corner;
		way -= length;
		begin += along * length;
		// The last corner takes whatever is left, so rounding can't send the walk around again.
		if (way < bow || side == 3) return begin + (outwards * std::cos(way / m_Corner) + along * std::sin(way / m_Corner)) * m_Corner;
		way -= bow;
		along = {along.y, -along.x};
	}
}

void BulbFrame::OnFrame() { Light(int(Time::SinceStart() * StepsInSecond) % 2); }

void BulbFrame::Light(int step)
{
	// Colours are set only when the step changes, not in each frame; the initial -1 lets the first
	// call through.
	if (std::exchange(m_Step, step) == step) return;
	for (size_t i = 0; i < m_Bulbs.size(); ++i) m_Bulbs[i]->SetColor(int(i) % 2 == step ? Color::White : Amber);
}

}
