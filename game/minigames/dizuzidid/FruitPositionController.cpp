/*
 * Places the two fruits in random free areas and decides when the golden one comes and goes. Step
 * drives two timers while a round runs: one draws for a golden fruit every second and doubles as
 * its cooldown, the other can bring one without a draw. OnCatch puts the plain fruit elsewhere or
 * switches the golden one off, then fires OnFruitCaught. Reset places the plain fruit, and Begin
 * starts the timers.
 */
#include "FruitPositionController.h"
#include <engine/animation/Tween.h>
#include <engine/core/AnyOf.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(FruitPositionController)

namespace
{

constexpr float DrawInterval = 1; // seconds from one draw for a golden fruit to the next
constexpr float TurnedAwayFor = 3;
constexpr float ComingTime = 0.3f, LeavingTime = 0.25f;

// Shrinks only the child, so the fruit's own collider keeps its size, and the fruit still counts
// as active for the 0.25 seconds until it is switched off.
void Hide(SceneObject& fruit)
{
	SceneObject* look = fruit.Children().front();
	Tweens::Kill(look);
	Tween::Scale(look, 0.01f, LeavingTime).Ease(Ease::InQuad).OnComplete(&fruit, [&fruit] { fruit.SetActive(false); });
}

}

void FruitPositionController::OnWake()
{
	m_RandomGoldenFruitTimer.OnDone.Add(this, &FruitPositionController::OnRandomTimer);
	m_GlobalGoldenFruitTimer.OnDone.Add(this, &FruitPositionController::OnGlobalTimer);
	m_AvailableSpawnAreas.reserve(m_SpawnAreas.size());
}

void FruitPositionController::Begin()
{
	m_IsRunning = true;
	m_RandomGoldenFruitTimer.Start(DrawInterval);
	m_GlobalGoldenFruitTimer.Start(m_Values.GoldenBallSpawnInterval);
}

void FruitPositionController::Reset()
{
	m_IsRunning = m_IsCoolingDown = m_HasRandomFruitSpawned = false;
	m_GoldenFruit->SetActive(false);
	m_Fruit->SetActive(true);
	PlaceFruit(*m_Fruit, GetRandomPosition(*m_Fruit));
}

void FruitPositionController::Leave()
{
	Hide(*m_Fruit);
	Hide(*m_GoldenFruit);
}

void FruitPositionController::Step(float remainingTime)
{
	if (!m_IsRunning) return;
	m_RemainingTime = remainingTime;
	m_RandomGoldenFruitTimer.Update();
	m_GlobalGoldenFruitTimer.Update();
	// With a cooldown of 10 seconds the face shows for 7 and is turned away for the last 3.
	m_GoldenFace->SetActive(!m_IsCoolingDown || m_RandomGoldenFruitTimer.TimeLeft() > TurnedAwayFor);
}

void FruitPositionController::OnCatch(SceneObject& fruit, glm::vec3)
{
	const bool isGolden = &fruit == m_GoldenFruit;
	const glm::vec3 place = fruit.Position();
	if (isGolden) fruit.SetActive(false);
	else PlaceFruit(fruit, GetRandomPosition(fruit));
	OnFruitCaught(isGolden ? eFruitType::GOLDEN_FRUIT : eFruitType::FRUIT, place);
}

void FruitPositionController::PlaceFruit(SceneObject& fruit, glm::vec3 place)
{
	fruit.SetPosition(place);
	fruit.ShowHereAtOnce();
	SceneObject* look = fruit.Children().front();
	// Stops a Hide still under way, which would go on shrinking the fruit.
	Tweens::Kill(look);
	Tween::Appear(look, 1, ComingTime);
}

// Anywhere within an area that neither the hoop nor a fruit touches.
glm::vec3 FruitPositionController::GetRandomPosition(const SceneObject& fruit)
{
	const auto isOver = [](const BoxCollider2D& area, const SceneObject& object)
	{
		return object.IsActive() && area.Bounds().Touches(object.Need<BoxCollider2D>().Bounds());
	};
	m_AvailableSpawnAreas.clear();
	for (const auto& area : m_SpawnAreas)
		if (!isOver(*area, *m_Fruit) && !isOver(*area, *m_GoldenFruit) && !area->Bounds().Touches(m_Hoop->Bounds())) m_AvailableSpawnAreas.push_back(area);
	// When every area is touched, only those this fruit touches itself are ruled out, so it still
	// moves elsewhere. At least one area must be clear of it, for the draw below needs an entry.
	if (m_AvailableSpawnAreas.empty())
		for (const auto& area : m_SpawnAreas) if (!isOver(*area, fruit)) m_AvailableSpawnAreas.push_back(area);

	// Keeps the whole fruit inside: in an area from -100 to 100, one 40 wide gets a middle between
	// -80 and 80.
	const glm::vec2 half = fruit.Need<BoxCollider2D>().Size() / 2.f;
	const Bounds area = AnyOf(m_AvailableSpawnAreas)->Bounds();
	return {GlobalRandom::Range(area.min.x + half.x, area.max.x - half.x), GlobalRandom::Range(area.min.y + half.y, area.max.y - half.y), fruit.Position().z};
}

void FruitPositionController::OnRandomTimer()
{
	float next = DrawInterval;
	if (m_IsCoolingDown) OnCooldownEnd();
	else if (!m_GoldenFruit->IsActive() && GlobalRandom::Value() < m_Values.SpawnPercentageGoldenFruit)
	{
		SpawnGoldenFruit();
		m_IsCoolingDown = true;
		next = m_Values.GoldenBallCooldown;
	}
	// A catch does not cut the cooldown short, so the next draw comes only after it has run out
	// and one more second has passed.
	m_RandomGoldenFruitTimer.Start(next);
}

void FruitPositionController::OnCooldownEnd()
{
	m_IsCoolingDown = m_HasRandomFruitSpawned = false;
	Hide(*m_GoldenFruit);
}

void FruitPositionController::OnGlobalTimer()
{
	m_GlobalGoldenFruitTimer.Start();
	if (m_HasRandomFruitSpawned) return;
	if (m_GoldenFruit->IsActive()) Hide(*m_GoldenFruit);
	else SpawnGoldenFruit();
}

void FruitPositionController::SpawnGoldenFruit()
{
	if (m_RemainingTime <= m_Values.DisableGoldenBallSpawnsSeconds) return;
	m_HasRandomFruitSpawned = true;
	m_GoldenFruit->SetActive(true);
	PlaceFruit(*m_GoldenFruit, GetRandomPosition(*m_GoldenFruit));
}

}
