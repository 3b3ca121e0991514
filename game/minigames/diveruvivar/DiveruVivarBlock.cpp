/*
 * Takes a block from standing asleep to popping, falling or sinking away. Stand resets it as a
 * kinematic body, and SetBodyActive hands it to physics, which puts it in play. A hit of the right
 * colour only starts m_PopTimer; the physics step that ends it calls Pop, which hits the
 * neighbours in turn, so a patch goes in waves. m_HasBeenHit is set before the block is reported
 * through KnockBlock, which keeps it from counting twice. The expression is kept apart from the
 * drawn face, which may follow later.
 */
#include "DiveruVivarBlock.h"
#include "DiveruVivarAudioController.h"
#include "DiveruVivarController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarBlock)

namespace
{

constexpr float IMPACT_FORCE = 4, IMPACT_RADIUS = 0.7f;
constexpr float HIT_DELAY = 0.06f;
constexpr float VELOCITY_TO_START_DIZZY = 0.35f, VELOCITY_TO_START_SCARED = 2.5f;
constexpr float FACE_CHANGE_DELAY = 0.25f, RaspberryTime = 0.5f;
constexpr float SphereSize = 0.8f;       // who is that near and has the same colour pops, too
constexpr float BombForce = 16, BombSphereSize = 2.5f;
constexpr glm::vec3 ClearLayerCastSize{60, 0.5f, 60};
constexpr float BlastSpeed = 16, BlastRadius = 200;
constexpr float SinkTime = 1.8f;
constexpr float LostDepth = -25;         // past the bowl
constexpr float GazeReach = 5, FarAway = 6; // units of its drawing; of the tower: nearer things are looked at less sideways
constexpr float EdgeOn = 4;              // of the camera from its plane: nothing but specks would be left of a face
constexpr glm::vec3 ShiverWay{0.05f, 0, 0};
constexpr float ShiverTime = 0.35f;
constexpr int PowerPictures = 5;
constexpr double PowerPictureTime = 0.2;

const std::array<std::string, 9> FaceSprites{"face-ready", "face-pick-me", "face-sleeping", "face-power", "face-scared", "face-dizzy", "face-win", "face-lose", "face-raspberry"};
const std::array<std::string, PowerPictures> PowerSprites{"power-front-1", "power-front-2", "power-front-3", "power-front-4", "power-front-5"};

bool HasPupils(BLOCK_EXPRESSION face) { return face == BLOCK_EXPRESSION::READY || face == BLOCK_EXPRESSION::WIN || face == BLOCK_EXPRESSION::LOSE; }
QueryFilter Blocks() { return {.layers = Layers::Bit(BlockLayer()), .withTriggers = false}; }

}

DiveruVivarBlock* DiveruVivarBlock::Of(const Collider& collider)
{
	// The colliders sit on children of the block, so the component is looked for on the parent.
	const SceneObject* parent = collider.Owner().Parent();
	return parent ? parent->Get<DiveruVivarBlock>() : nullptr;
}

std::vector<DiveruVivarBlock*> DiveruVivarBlock::AllOf(const Colliders& colliders)
{
	std::vector<DiveruVivarBlock*> blocks;
	for (const auto& collider : colliders)
	{
		// Inner and outer collider of one block can both be in the list, hence the search for
		// repeats.
		auto* block = Of(*collider);
		if (block && std::find(blocks.begin(), blocks.end(), block) == blocks.end()) blocks.push_back(block);
	}
	return blocks;
}

void DiveruVivarBlock::OnWake()
{
	m_Body = &Need<Body3D>();
	m_Ahead = m_Pupils->LocalPosition();
}

void DiveruVivarBlock::Stand(DiveruVivarController& controller, int index, glm::vec3 place, glm::quat rotation)
{
	m_Controller = &controller;
	m_BlockIndex = index;
	m_HasBeenHit = m_IsFalling = m_IsPowerUp = m_IsBombLit = false;
	m_PopTimer = m_FaceChangeTimer = 0;
	m_BombVictims.clear();
	// A sinking tween left from earlier use would go on moving the block and put it away at its
	// end.
	Tweens::Kill(&Owner());
	Tweens::Kill(m_Picture);
	m_Picture->SetLocalScale(1);
	m_Picture->SetLocalPosition({0, 0, 0});
	Lean(0);
	Owner().SetActive(true);
	m_Body->SetKinematic(true);
	Owner().SetLocalPosition(place);
	Owner().SetLocalRotation(rotation);
	m_InnerCollider->SetEnabled(true);
	m_OuterCollider->SetEnabled(true);
	m_PowerFront->Owner().SetActive(false);
	ShowFace(BLOCK_EXPRESSION::SLEEPING);
}

// ---- looks ----

void DiveruVivarBlock::ChangeColor(TOWER_COLOR color)
{
	m_ColorEnum = color;
	m_Picture->Need<MeshFilter>().SetMesh(m_Controller->GetMeshFromEnum(color));
}

void DiveruVivarBlock::SetToInactiveMesh() { m_Picture->Need<MeshFilter>().SetMesh(m_Controller->InactiveMesh()); }

void DiveruVivarBlock::SetBodyActive()
{
	// Brings back the coloured mesh that SetToInactiveMesh replaced; m_ColorEnum was kept all the
	// while.
	ChangeColor(m_ColorEnum);
	m_Body->SetKinematic(false);
	// Asleep at once, so that the row doesn't start to move merely because it has become dynamic.
	m_Body->Sleep();
	ShowFace(BLOCK_EXPRESSION::READY);
}

void DiveruVivarBlock::SetAsPowerUp(PowerUpType type)
{
	m_IsPowerUp = true;
	m_PowerUpType = type;
	m_Picture->Need<MeshFilter>().SetMesh(m_Controller->RainbowMesh());
	m_PowerFront->Owner().SetActive(true);
	ShowFace(BLOCK_EXPRESSION::POWERED_UP);
	Tween::PunchScale(m_Picture, glm::vec3(0.25f), 0.5f, 3);
}

void DiveruVivarBlock::SetPicked(bool isPicked)
{
	if (!IsInPlay() || m_IsPowerUp) return;
	if (isPicked) ShowFace(BLOCK_EXPRESSION::PICK_ME);
	else if (m_Expression == BLOCK_EXPRESSION::PICK_ME) StartFaceChangeTimer(BLOCK_EXPRESSION::READY);
}

void DiveruVivarBlock::ShowFace(BLOCK_EXPRESSION expression)
{
	m_Expression = expression;
	m_FaceChangeTimer = 0;
	ChangeFaceVisual();
}

void DiveruVivarBlock::StartFaceChangeTimer(BLOCK_EXPRESSION expression)
{
	// The expression changes at once, its drawing 0.25 seconds later. Asking again for the same
	// one doesn't restart the timer, so UpdateMotion may call this in every step.
	if (std::exchange(m_Expression, expression) != expression) m_FaceChangeTimer = FACE_CHANGE_DELAY;
}

void DiveruVivarBlock::ChangeFaceVisual()
{
	m_FaceSprite->SwitchSprite(FaceSprites[size_t(m_Expression)]);
	m_Pupils->SetActive(HasPupils(m_Expression));
}

void DiveruVivarBlock::Look(glm::vec3 camera, glm::vec3 ball)
{
	const glm::vec3 place = Owner().Position();
	const glm::quat toBlock = glm::conjugate(Owner().Rotation());
	const bool isSeen = (toBlock * (camera - place)).z > EdgeOn;
	if (m_Face->IsActive() != isSeen) m_Face->SetActive(isSeen);
	if (!isSeen || !m_Pupils->IsActive()) return;
	const glm::vec3 way = toBlock * (ball - place);
	const glm::vec2 aside(-way.x, way.y); // its face looks the other way than the block
	// Within 6 units the pupils move in proportion, beyond that by the full 5: a ball 3 aside
	// gives 3 * 5 / 6 = 2.5, one 10 aside gives 10 * 5 / 10 = 5.
	m_Pupils->SetLocalPosition(m_Ahead + glm::vec3(aside * (GazeReach / std::max(glm::length(aside), FarAway)), 0));
}

void DiveruVivarBlock::Lean(float degrees) { m_Picture->SetLocalAngles({0, 0, degrees}); }

void DiveruVivarBlock::OnFrame()
{
	if (m_FaceChangeTimer > 0 && (m_FaceChangeTimer -= Time::Frame()) <= 0) ShowFace(m_Expression);
	if (!m_IsPowerUp) return;
	// Goes by the common clock, so all power-ups show the same picture: at 0.5 seconds 0.5 / 0.2
	// is cut to 2, which is "power-front-3".
	const int picture = int(Time::SinceStart() / PowerPictureTime) % PowerPictures;
	if (std::exchange(m_PowerPicture, picture) != picture) m_PowerFront->SwitchSprite(PowerSprites[size_t(picture)]);
}

// ---- falling ----

void DiveruVivarBlock::OnPhysicsStep()
{
	// Must come before the test of m_HasBeenHit, which is already set on a block that waits to
	// pop.
	if (m_PopTimer > 0 && (m_PopTimer -= Time::PhysicsStep()) <= 0) return Pop();
	const float height = Owner().Position().y;
	if (height < LostDepth) return PutAway();
	if (m_HasBeenHit) return;
	if (height < MAX_Y_FOR_POINT)
	{
		// Fallen past the scoring height it counts once, but stays active and drops on until
		// LostDepth.
		m_HasBeenHit = true;
		StopFalling();
		m_Controller->KnockBlock(false);
	}
	else if (IsBodyActive() && !m_IsPowerUp && m_Expression != BLOCK_EXPRESSION::WIN && m_Expression != BLOCK_EXPRESSION::LOSE) UpdateMotion();
}

void DiveruVivarBlock::UpdateMotion()
{
	const float speed = glm::length(m_Body->Velocity());
	// Two thresholds keep the falling count steady: a block that reached 3 and slows to 1 still
	// counts as falling, and leaves the count only at 0.35 or less.
	if (speed > VELOCITY_TO_START_SCARED && !m_IsFalling)
	{
		m_IsFalling = true;
		m_Controller->IncreaseFallingBlockCount();
	}
	if (speed > VELOCITY_TO_START_DIZZY) return StartFaceChangeTimer(m_BlockIndex % 2 == 0 ? BLOCK_EXPRESSION::SCARED : BLOCK_EXPRESSION::DIZZY);
	StopFalling();
	if (m_Expression != BLOCK_EXPRESSION::PICK_ME && !(m_Expression == BLOCK_EXPRESSION::RASPBERRY && m_FaceChangeTimer > 0)) StartFaceChangeTimer(BLOCK_EXPRESSION::READY);
}

void DiveruVivarBlock::StopFalling()
{
	// The exchange pairs each decrease with one increase, so this may be called on a block that
	// isn't falling.
	if (std::exchange(m_IsFalling, false)) m_Controller->DecreaesFallingBlockCount();
}

void DiveruVivarBlock::SinkToTarget(glm::vec3 target)
{
	// Without colliders and as a kinematic body it passes through the others, and it is out of
	// play while it sinks.
	m_InnerCollider->SetEnabled(false);
	m_OuterCollider->SetEnabled(false);
	m_Body->SetKinematic(true);
	ShowFace(BLOCK_EXPRESSION::SLEEPING);
	Tween::Move(&Owner(), target, SinkTime).Ease(Ease::InCirc).OnComplete(this, &DiveruVivarBlock::PutAway);
}

// ---- hits ----

bool DiveruVivarBlock::GetHit(TOWER_COLOR color, bool fromBall)
{
	if (!IsInPlay()) return false;
	if (m_IsPowerUp && fromBall)
	{
		// The ball sets off a power-up whatever its own colour. False comes back because the block
		// doesn't pop by colour here.
		HitPowerUp(color);
		return false;
	}
	// A power-up keeps its old colour underneath. A neighbour of that colour pops it like a plain
	// block, without its power.
	if (color != m_ColorEnum)
	{
		m_Controller->AddPossiblePowerUp(m_BlockIndex);
		if (!fromBall || m_IsPowerUp) return false;
		ShowFace(BLOCK_EXPRESSION::RASPBERRY);
		// No new face waits here: the timer holds UpdateMotion off for 0.5 seconds. On a block at
		// rest READY then needs another 0.25 to show.
		m_FaceChangeTimer = RaspberryTime;
		DiveruVivarAudioController::PlayWrongColor();
		return false;
	}
	// Set now and not in Pop, or neighbours popping during the delay would hit it again and
	// restart its timer.
	m_HasBeenHit = true;
	StopFalling();
	DiveruVivarAudioController::PlayPopSound();
	m_PopTimer = HIT_DELAY;
	Tween::Scale(m_Picture, 1.15f, 0.04f);
	return true;
}

void DiveruVivarBlock::Pop()
{
	for (auto* block : std::exchange(m_BombVictims, {})) block->ClearBlock();
	// A lit bomb doesn't spread by colour. The sphere also finds this block itself, but its GetHit
	// fails as it has been hit, and its centre is never above its own top.
	if (!m_IsBombLit)
		for (auto* block : AllOf(Physics3D::OverlapSphere(Owner().Position(), SphereSize, Blocks())))
			if (!block->GetHit(m_ColorEnum, false) && block->Owner().Position().y > Top()) block->Shiver();
	Vanish();
	m_Controller->KnockBlock(!m_IsBombLit);
}

// What it stood on has gone. It may still hold on to its neighbours.
void DiveruVivarBlock::Shiver()
{
	// A picture that is still being tweened isn't punched again, so shivers don't pile up.
	if (!IsInPlay() || m_IsPowerUp || Tweens::Any(m_Picture)) return;
	ShowFace(BLOCK_EXPRESSION::SCARED);
	Tween::PunchMove(m_Picture, ShiverWay, ShiverTime, 5);
}

void DiveruVivarBlock::Vanish()
{
	StopFalling();
	m_Controller->ThrowBits(*this);
	PutAway();
}

void DiveruVivarBlock::BallImpact(glm::vec3 position) { m_Body->AddExplosion(IMPACT_FORCE, position, IMPACT_RADIUS); }

void DiveruVivarBlock::ClearBlock()
{
	if (!IsBodyActive() || !Owner().IsActive() || m_PopTimer > 0) return; // it pops by itself, and counts then
	// A block that has already counted, say by falling too low, still vanishes but isn't reported
	// again.
	const bool counts = !std::exchange(m_HasBeenHit, true);
	Vanish();
	if (counts) m_Controller->KnockBlock(false);
}

void DiveruVivarBlock::Blast(glm::vec3 centre)
{
	if (m_HasBeenHit) return;
	// Rows still asleep are woken first, as a kinematic body takes no push. WIN has to follow,
	// because SetBodyActive shows READY; it also keeps UpdateMotion from changing the face.
	if (!IsBodyActive()) SetBodyActive();
	ShowFace(BLOCK_EXPRESSION::WIN);
	m_Body->AddExplosion(BlastSpeed, centre, BlastRadius);
}

void DiveruVivarBlock::HitPowerUp(TOWER_COLOR color)
{
	const glm::vec3 place = Owner().Position();
	if (m_PowerUpType == PowerUpType::BOMB) return HitBombPowerUp();
	// The layer kind only gathers the blocks in a wide, flat box around it and leaves the rest to
	// the controller; nothing is marked or put away here.
	if (m_PowerUpType == PowerUpType::LAYER) return m_Controller->ActivateLinePowerup(place, AllOf(Physics3D::OverlapBox(place, ClearLayerCastSize, {1, 0, 0, 0}, Blocks())));
	// Marked first: should the clearing reach this block too, ClearBlock won't count it, and the
	// KnockBlock below stays its only one.
	m_HasBeenHit = true;
	m_Controller->ClearBlocksForColor(color, place);
	Vanish();
	m_Controller->KnockBlock(false);
}

void DiveruVivarBlock::HitBombPowerUp()
{
	m_HasBeenHit = m_IsBombLit = true;
	m_Controller->ActivateBombParticle(Owner().Position());
	m_Body->AddExplosion(BombForce, Owner().Position(), BombSphereSize);
	// The victims are chosen now and cleared by Pop 0.06 seconds later, wherever they are by then.
	m_BombVictims = AllOf(Physics3D::OverlapSphere(Owner().Position(), BombSphereSize, Blocks()));
	// Pop makes this block vanish itself; left in the list it would throw its bits twice.
	std::erase(m_BombVictims, this);
	m_PopTimer = HIT_DELAY;
}

}
