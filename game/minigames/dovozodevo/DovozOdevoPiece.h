#pragma once
#include <engine/drawing/Mesh.h>
#include <engine/physics3d/Body3D.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::DovozOdevo
{

// A block of the tower. It is part of the scenery until a block below it bursts. From then on it can fall, and bursts as soon
// as it hits anything but the bee.
class DovozOdevoPiece : public Component
{
public:
	void Initialize(Mesh* look, Burst* honey, Callback<DovozOdevoPiece&> onPieceDisabled);
	void ResetPiece(); // back to its place
	void EnablePhysics();
	bool ShouldEnablePhysics(float height) const { return Owner().Position().y + BlockHeight >= height; }
	void OnPieceShot(); // the player has hit it
	void PutAway() { Owner().SetActive(false); } // out of sight: nobody hears of it

	glm::vec3 Top() const;

protected:
	void OnContactBegin(const Contact& contact) override;

private:
	static const float BlockHeight;
	void DestroyPiece(int score);

	Ref<Body3D> m_Body;
	Ref<Burst> m_Honey;
	Callback<DovozOdevoPiece&> m_OnPieceDisabled;
	glm::vec3 m_StartingPosition{0}; // in its section

	FIELDS()
};

}
