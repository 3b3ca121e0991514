/*
 * Moves the face and arms of the figure through their moods. SleepAt fits them to a new figure;
 * after that, the face follows from three flags in ShowOwnMood, while a surprise holds its own
 * face until CalmDown. Sneeze and Cheer set a face directly.
 */
#include "Friend.h"
#include "TangramPuzzle.h"

namespace RadazTrovapark::Tangram
{

REGISTER(Friend)

namespace { constexpr float LeastArmScale = 0.55f; } // arms of small faces are long ones

void Friend::SleepAt(const FacePlace& place, glm::vec2 middleOfFigure)
{
	Owner().SetLocalPosition({(place.middle - middleOfFigure) * TangramPuzzle::CELL_SIZE, Owner().LocalPosition().z});
	Owner().SetLocalScale({place.scale, place.scale, 1});
	// The face's scale applies to the shoulders too, so it is divided out beforehand.
	const glm::vec2 shoulder = place.shoulder * TangramPuzzle::CELL_SIZE / place.scale;
	// A face of 0.42 gets 0.55 / 0.42 = 1.31, which makes its arms 0.55 in the end; from 0.55 up
	// this is 1.
	const float armScale = std::max(place.scale, LeastArmScale) / place.scale;
	for (const int side : {-1, 1})
	{
		Side(side).SetLocalPosition({shoulder.x * float(side), shoulder.y, 0});
		Side(side).SetLocalScale({armScale * float(side), armScale, 1});
		ArmAt(side).Vanish();
	}
	m_IsAwake = false;
}

void Friend::SetIsAwake(bool isAwake)
{
	m_IsAwake = isAwake;
	ShowOwnMood();
}

void Friend::ReachFor(SceneObject* piece)
{
	m_WantsPiece = piece;
	for (const auto& arm : {m_Left, m_Right}) arm->ReachFor(piece);
	ShowOwnMood();
}

void Friend::LookSurprised()
{
	m_IsSurprised = true;
	m_Face->Show("huh");
}

void Friend::Sneeze()
{
	for (const auto& arm : {m_Left, m_Right}) arm->Take(ArmPose::Startles);
	m_Face->Show("sneezes");
}

void Friend::CalmDown()
{
	// Has to be cleared first, or ShowOwnMood would leave the face as it is.
	m_IsSurprised = false;
	for (const auto& arm : {m_Left, m_Right}) arm->Take(ArmPose::Rests);
	ShowOwnMood();
}

void Friend::ShowOwnMood()
{
	// Sleep goes before wanting: a piece in the hand changes the face only once the eyes are open.
	if (!m_IsSurprised) m_Face->Show(!m_IsAwake ? "asleep" : m_WantsPiece ? "wants" : "awake");
}

void Friend::Cheer()
{
	for (const auto& arm : {m_Left, m_Right}) arm->Take(ArmPose::Cheers);
	m_Face->Show("happy");
}

void Friend::TakeBalloons() { for (const auto& arm : {m_Left, m_Right}) arm->TakeBalloons(); }

}
