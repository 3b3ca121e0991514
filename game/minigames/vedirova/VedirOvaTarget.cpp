/*
 * Runs one flower from its setup to its disappearance: rings that fill with light, beetles that
 * come and go with them, and bolts that hold the petals shut. InitializeTarget lays everything
 * out, Arrive brings the flower in and ActivateTarget sends the first beetles. After that AddFill
 * drives it, one physics step at a time: it fills the current ring, pops bolts, and either moves
 * on to the next ring or reports the end. m_CurrentLayer and m_TargetLayers decide which ring,
 * beetle group and bolt behaviour apply. FadeOut ends in Hide, which also puts the sprites'
 * opacity back.
 */
#include "VedirOvaTarget.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/AnyOf.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaTarget)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float TARGET_FILL_SPEED = 1; // rings a second
// Indexed by m_TargetLayers itself, so the table has to grow if a flower may have more than four
// rings.
constexpr std::array<float, 5> Scales{1, 1, 1.66f, 1.25f, 1}; // by the number of rings: flowers are all equally large
constexpr float FaceRadius = 40;

constexpr int NUMBER_OF_BOLTS = 12;
constexpr float BOLT_SPAWN_DELAY = 0.04f;
constexpr float BOLT_RATIO_OFFSET = 0.05f;
constexpr float PetalMiddle = 236, PetalTime = 0.3f;

constexpr std::array<uint32_t, 7> Colors{0xF9B700, 0x00FFAE, 0xFF8C0B, 0xFA6FF5, 0xFFF1B8, 0xFA41BD, 0x00DFFC};

constexpr float FADE_OUT_TIME = 0.45f;
constexpr float FadedSize = 1.4f, FadingDepth = -22; // in front of the one that comes
constexpr float ArriveTime = 0.55f, ArriveDepth = 470; // below its place, behind the hills

// From the foot to the right, as the light runs.
glm::vec3 BoltDirection(int number)
{
	// Number 0 gives (0, -1) at the foot, number 3 turns by 90 degrees to (1, 0) on the right,
	// number 6 is the top.
	const float angle = glm::radians(30.f * float(number));
	return {std::sin(angle), -std::cos(angle), 0};
}

}

void VedirOvaTarget::OnWake() { m_Home = Owner().LocalPosition(); }

// ---- how it is made

void VedirOvaTarget::InitializeTarget(int layers, const std::string& obstacleSequence, const LevelData& level, bool isOnAmberSky)
{
	// Set first, since the scale, the colours and the bolts below depend on it. At least one ring
	// is kept, which the index of the last ring needs.
	m_TargetLayers = std::clamp(layers, 1, int(m_Layers.size()));
	m_CurrentLayer = 0;
	m_Ticks = 0;
	m_ObstacleSequence = obstacleSequence;
	m_AllowedObstacles = level.AllowedObstacles;
	m_AllowedObstacleMovement = level.AllowedObstacleMovement;
	for (const auto& obstacle : m_Obstacles) obstacle->Vanish();
	const float scale = Scales[size_t(m_TargetLayers)];
	m_Rings->SetLocalScale({scale, scale, 1});
	m_ObstacleAnchor->SetLocalScale({scale, scale, 1});
	ChangeLayerColors();
	ClosePetals(isOnAmberSky);
	LayBolts();
	SetBeamIsOn(false);
	// Comes after SetBeamIsOn, which may show another face.
	m_Face->Show("asleep");
}

// Two rings side by side never have the same one.
void VedirOvaTarget::ChangeLayerColors()
{
	int last = -1;
	for (int i = 0; i < int(m_Layers.size()); ++i)
	{
		// The first ring draws a colour in any case, so the -1 is replaced before it serves as an
		// index. Rings beyond the flower's own reuse the last colour and are passed false.
		if (i < m_TargetLayers) last = GlobalRandom::Other(last, int(Colors.size()));
		m_Layers[size_t(i)]->InitializeLayer(Color::FromHex(Colors[size_t(last)]), i < m_TargetLayers);
	}
}

void VedirOvaTarget::LayBolts()
{
	m_CurrentBolt = 0;
	// The bolts are placed with the scale already worked in: a ring of radius 100 on a flower of
	// two rings puts them 166 from the middle.
	const float radius = m_Layers[size_t(m_TargetLayers - 1)]->Radius() * Scales[size_t(m_TargetLayers)];
	for (int i = 0; i < NUMBER_OF_BOLTS; ++i)
	{
		SceneObject& bolt = *m_Bolts[size_t(i)];
		Tweens::Kill(&bolt);
		bolt.SetActive(false);
		bolt.SetLocalPosition(BoltDirection(i) * radius);
		bolt.Find("off")->SetActive(true);
		bolt.Find("on")->SetActive(false);
	}
}

SceneObject& VedirOvaTarget::Petal(int number) const { return *m_Petals->Find("petals/petal-" + std::to_string(number + 1)); }

void VedirOvaTarget::ClosePetals(bool isOnAmberSky)
{
	for (int i = 0; i < NUMBER_OF_BOLTS; ++i)
	{
		const SceneObject& petal = Petal(i);
		SceneObject* open = petal.Find("open");
		Tweens::Kill(open);
		open->SetActive(false);
		open->Find("colour")->Get<Radaz::Sprites::RadazSprite>()->SetColor(Color::FromHex(isOnAmberSky ? 0xFA41BD : 0xF9B700));
		petal.Find("bud")->SetActive(true);
		SceneObject* back = m_Petals->Find("backs/back-" + std::to_string(i + 1));
		back->SetActive(false);
		back->Get<Radaz::Sprites::RadazSprite>()->SetColor(Color::FromHex(isOnAmberSky ? 0x8A2BD0 : 0xFD6741));
	}
}

// ---- coming and going

void VedirOvaTarget::Arrive()
{
	Owner().SetLocalPosition(m_Home - glm::vec3(0, ArriveDepth, 0));
	Owner().SetLocalScale(0.15f);
	Owner().SetActive(true);
	Tween::MoveLocal(&Owner(), m_Home, ArriveTime).Ease(Ease::OutBack);
	Tween::Scale(&Owner(), 1, ArriveTime).Ease(Ease::OutBack);
}

void VedirOvaTarget::FadeOut()
{
	// Starts from m_Home even if the flower was still arriving. Hide has to come before another
	// call, or the dimmed opacities would be stored as the full ones.
	Tweens::Kill(&Owner(), true);
	Owner().SetLocalPosition(m_Home + glm::vec3(0, 0, FadingDepth));
	for (auto* sprite : Owner().GetAllBelow<Radaz::Sprites::RadazSprite>()) m_Fading.emplace_back(sprite, sprite->Alpha());
	Tween::Scale(&Owner(), FadedSize, FADE_OUT_TIME).Ease(Ease::InQuad);
	Tween::Run(this, 1.f, 0.f, FADE_OUT_TIME, [this](float left) { for (const auto& [sprite, alpha] : m_Fading) sprite->SetAlpha(alpha * left); })
		.Ease(Ease::Linear).OnComplete(this, &VedirOvaTarget::Hide);
}

// Ends the fade or cuts it short. Killing the tweens keeps a later OnComplete from hiding a flower
// that has come back; the stored opacities are restored so that it comes back undimmed.
void VedirOvaTarget::Hide()
{
	Tweens::Kill(this);
	Tweens::Kill(&Owner());
	for (const auto& [sprite, alpha] : m_Fading) sprite->SetAlpha(alpha);
	m_Fading.clear();
	Owner().SetActive(false);
}

void VedirOvaTarget::ActivateTarget() { SpawnObstacles(); }

// ---- beetles

void VedirOvaTarget::SpawnObstacles()
{
	std::stringstream groups(m_ObstacleSequence);
	std::string group;
	// Reads on to the group of the current ring. If the sequence has fewer groups, the beetles
	// that are there stay as they are. With "1,01" the first ring gets beetles at the start; at
	// the second step they leave and the second ring gets some.
	for (int i = 0; i <= m_CurrentLayer; ++i) if (!std::getline(groups, group, ',')) return;
	bool hasCome = false;
	for (size_t ring = 0; ring < std::min(group.size(), size_t(m_TargetLayers)); ++ring)
	{
		VedirOvaObstacle& obstacle = *m_Obstacles[ring];
		if (group[ring] != '1')
		{
			if (obstacle.IsThere()) AudioManager::Instance().PlaySFX("QZJ_BeamB_ObstacleExplodes");
			obstacle.DestroyObstacle();
		}
		else if (!obstacle.IsThere())
		{
			// Drawn in a statement of its own, because C++ leaves the order of evaluating
			// arguments open and the two random draws could swap.
			const int shape = AnyOf(m_AllowedObstacles);
			obstacle.Initialize(shape, AnyOf(m_AllowedObstacleMovement));
			hasCome = true;
		}
	}
	if (hasCome && m_CurrentLayer > 0) AudioManager::Instance().PlaySFX("QZJ_BeamB_Obstacle");
}

SceneObject* VedirOvaTarget::WhoCutsBeamIn(float seconds) const
{
	for (const auto& obstacle : m_Obstacles) if (SceneObject* beetle = obstacle->WhoCutsBeamIn(seconds)) return beetle;
	return nullptr;
}

// ---- light

float VedirOvaTarget::GetAimingHeight() const { return m_Home.y - CurrentLayer().Radius() * Scales[size_t(m_TargetLayers)]; }
float VedirOvaTarget::BeamEnd() const { return m_Home.y - FaceRadius * Scales[size_t(m_TargetLayers)]; }

void VedirOvaTarget::AddFill()
{
	VedirOvaLayer& layer = *m_Layers[size_t(m_CurrentLayer)];
	if (const int points = layer.FillLayer(TARGET_FILL_SPEED * Time::PhysicsStep()); points > 0) PointsWon(points);
	PopBolts();
	// Points and bolts of the last bit of light are dealt with before the ring is closed. On the
	// last ring m_CurrentLayer stays, and LayerFinished is sent ahead of TargetFinished.
	if (!layer.IsFilled()) return;
	if (m_CurrentLayer + 1 < m_TargetLayers) return MoveToNextLayer();
	LayerFinished();
	m_Face->Show("glad");
	TargetFinished();
}

void VedirOvaTarget::MoveToNextLayer()
{
	// Moved on before LayerFinished is sent, so listeners already find the next ring in
	// CurrentLayer.
	++m_CurrentLayer;
	m_Ticks = 0;
	SpawnObstacles();
	if (m_CurrentLayer == m_TargetLayers - 1) EnableBolts();
	LayerFinished();
}

void VedirOvaTarget::SetBeamIsOn(bool isOn)
{
	m_IsBeamOn = isOn;
	m_Spark->SetActive(isOn);
	// A flower that has had no light yet keeps the face it has. The second test covers a new ring,
	// whose own ratio may still be 0.
	if (isOn) m_Face->Show("eager");
	else if (CurrentLayer().FillRatio() > 0 || m_CurrentLayer > 0) m_Face->Show("calm");
}

// The spark runs ahead of the light.
void VedirOvaTarget::OnFrame()
{
	if (!m_IsBeamOn) return;
	const float angle = glm::radians(360 * CurrentLayer().FillRatio()), radius = CurrentLayer().Radius() * Scales[size_t(m_TargetLayers)];
	m_Spark->SetLocalPosition({std::sin(angle) * radius, -std::cos(angle) * radius, m_Spark->LocalPosition().z});
}

// ---- petals: each has a bolt on the last ring that keeps it shut

void VedirOvaTarget::EnableBolts()
{
	for (int i = 0; i < NUMBER_OF_BOLTS; ++i)
	{
		SceneObject* bolt = m_Bolts[size_t(i)];
		// The tweens belong to the bolt, so PopBolt and LayBolts can stop one that is still
		// waiting. The last bolt starts after 0.44 s.
		Tween::Delay(bolt, float(i) * BOLT_SPAWN_DELAY, [bolt] { bolt->SetActive(true); Tween::Appear(bolt, 1, 0.2f); });
	}
}

// On the rings before, the same steps are only heard.
void VedirOvaTarget::PopBolts()
{
	// At ratio 0 this gives 1, at 0.5 it gives 7 and from about 0.95 on 12, so the last bolt pops
	// shortly before the ring is full. The loop catches up if several fall due in one step. A
	// flower with a single ring pops none and only sounds.
	const int due = int((CurrentLayer().FillRatio() + BOLT_RATIO_OFFSET) * float(NUMBER_OF_BOLTS - 1)) + 1;
	if (m_CurrentLayer == m_TargetLayers - 1 && m_TargetLayers > 1) while (m_CurrentBolt < std::min(due, NUMBER_OF_BOLTS)) PopBolt();
	else if (m_Ticks < due)
	{
		m_Ticks = due;
		AudioManager::Instance().PlaySFX("vedirova/beam_point");
	}
}

void VedirOvaTarget::PopBolt()
{
	const int number = m_CurrentBolt++;
	SceneObject& bolt = *m_Bolts[size_t(number)];
	// The light may get here before the bolt has appeared, so its pending tween is stopped and it
	// is switched on at full size.
	Tweens::Kill(&bolt);
	bolt.SetActive(true);
	bolt.SetLocalScale(1);
	bolt.Find("off")->SetActive(false);
	bolt.Find("on")->SetActive(true);
	Tween::PunchScale(&bolt, {0.8f, 0.8f, 0}, PetalTime, 2, 0.3f);

	const SceneObject& petal = Petal(number);
	petal.Find("bud")->SetActive(false);
	SceneObject* open = petal.Find("open");
	open->SetActive(true);
	open->SetLocalScale(0.6f);
	Tween::Scale(open, 1, PetalTime).Ease(Ease::OutBack, 2.5f);
	m_Petals->Find("backs/back-" + std::to_string(number + 1))->SetActive(true);
	m_PetalBurst->At(Owner().ToWorld(BoltDirection(number) * PetalMiddle));
	AudioManager::Instance().PlaySFX("QZJ_BeamB_Rivets_" + std::to_string(number + 1));
	Vibrate(Impact::HEAVY);
}

}
