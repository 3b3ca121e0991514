/*
 * Carries one block through its states: fixed in place, loose, and gone. Initialize runs once for
 * each copy and remembers its place, ResetPiece puts it back there for each use, and EnablePhysics
 * lets it loose. A shot and a hard contact both end in DestroyPiece, which tells the game by an
 * event and the owner by the callback.
 */
#include "DovozOdevoPiece.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <engine/physics/Contact.h>
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoPiece)

namespace
{

constexpr float MIN_COLLISION_SPEED = 0.2f;
constexpr float Moved = 0.005f;
constexpr float AboveTop = 0.01f; // so that the neighbours in the same layer stay where they are

}

void DovozOdevoPiece::Initialize(Mesh* look, Mesh* lookBelow, Burst* honey, Callback<DovozOdevoPiece&> onPieceDisabled)
{
	m_Body = &Need<Body3D>();
	m_Picture = &Need<MeshRenderer>();
	m_StartingPosition = Owner().LocalPosition();
	m_Honey = honey;
	m_OnPieceDisabled = std::move(onPieceDisabled);
	m_Look = look;
	m_LookBelow = lookBelow;
	Need<MeshFilter>().SetMesh(look);
}

void DovozOdevoPiece::Show(bool isSeen, bool isBelow)
{
	m_Picture->SetEnabled(isSeen);
	// The mesh is changed just when the flag does, since this is asked again in each frame.
	if (std::exchange(m_IsBelow, isBelow) != isBelow) Need<MeshFilter>().SetMesh(isBelow ? m_LookBelow : m_Look);
}

void DovozOdevoPiece::ResetPiece()
{
	m_Body->SetKinematic(true);
	Owner().SetLocalPosition(m_StartingPosition);
	Owner().SetLocalRotation({1, 0, 0, 0});
	auto& collider = Need<BoxCollider3D>();
	collider.SetSurface(ZovIrorConfig::Values().HexDynamicFriction, 0);
	collider.SetStaticFriction(ZovIrorConfig::Values().HexStaticFriction);
	for (SceneObject* honey : Owner().Children()) honey->SetActive(false); // that ran over it the last time
	Owner().SetActive(true);
}

void DovozOdevoPiece::EnablePhysics()
{
	// A block that is loose already keeps its motion. A newly loosened one is put to sleep and
	// hangs there until something wakes it.
	if (!m_Body->IsKinematic()) return;
	m_Body->SetKinematic(false);
	m_Body->Sleep();
}

// The position is the block's lower end. If a block at 0 with height h bursts, the height passed
// in is h + 0.01: neighbours in its layer reach h and stay, those a layer up reach 2h and come
// loose.
bool DovozOdevoPiece::ShouldEnablePhysics(float height) const { return Owner().Position().y + HEX_HEIGHT >= height; }

glm::vec3 DovozOdevoPiece::Top() const { return Owner().Position() + glm::vec3(0, HEX_HEIGHT + AboveTop, 0); }

bool DovozOdevoPiece::IsInPlace() const { return Owner().IsActive() && glm::distance(Owner().LocalPosition(), m_StartingPosition) < Moved; }

void DovozOdevoPiece::OnPieceShot() { DestroyPiece(ZovIrorConfig::Values().PointsPerBlockClicked); }

void DovozOdevoPiece::OnContactBegin(const Contact& contact)
{
	static const int BEE_LAYER_INDEX = Layers::Number("PS_Scoop");
	// A block that has gone already ignores the contact, so it can't score twice; gentle touches
	// up to the minimum speed don't burst it.
	if (!Owner().IsActive() || contact.OtherObject().Layer() == BEE_LAYER_INDEX || glm::length(contact.relativeVelocity) <= MIN_COLLISION_SPEED) return;
	const int points = ZovIrorConfig::Values().PointsPerBlockCollided;
	auto* other = contact.OtherObject().Get<DovozOdevoPiece>();
	DestroyPiece(points);
	if (other && other->Owner().IsActive()) other->DestroyPiece(points); // it won't hear of one that has gone
}

void DovozOdevoPiece::DestroyPiece(int score)
{
	DovozOdevoPieceDestroyedEvent destroyed;
	destroyed.Position = Top();
	destroyed.ScoreEarned = score;
	// It has to be inactive before the callback, because the section then counts its active blocks
	// to learn whether it is empty.
	Owner().SetActive(false);
	GameEvents::GameEventDispatcher::DispatchEvent(destroyed);
	m_OnPieceDisabled(*this);
	m_Honey->At(destroyed.Position);
	Vibrate(Impact::LIGHT);
}

}
