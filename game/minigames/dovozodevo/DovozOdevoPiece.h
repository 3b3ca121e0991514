#pragma once
#include <engine/drawing/MeshRenderer.h>
#include <engine/physics3d/Body3D.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::DovozOdevo
{

// A block of the tower. It is part of the scenery until a block below it bursts. From then on it can fall, and bursts as soon
// as it hits anything but the bee.
class DovozOdevoPiece : public Component
{
public:
	void Initialize(Mesh* look, Mesh* lookBelow, Burst* honey, Callback<DovozOdevoPiece&> onPieceDisabled);
	void ResetPiece(); // back to its place
	void EnablePhysics();
	bool ShouldEnablePhysics(float height) const;
	void OnPieceShot(); // the player has hit it
	void PutAway() { Owner().SetActive(false); } // out of sight: nobody hears of it

	glm::vec3 Top() const;
	bool IsInPlace() const; // where the tower had it
	void SetMaterial(Material* material) { m_Picture->SetSharedMaterial(material); }
	void Show(bool isSeen, bool isBelow); // another block, which hides its honey

protected:
	void OnContactBegin(const Contact& contact) override;

private:
	void DestroyPiece(int score);

	Ref<Body3D> m_Body;
	Ref<MeshRenderer> m_Picture;
	Ref<Mesh> m_Look, m_LookBelow;
	bool m_IsBelow = false;
	Ref<Burst> m_Honey;
	Callback<DovozOdevoPiece&> m_OnPieceDisabled;
	glm::vec3 m_StartingPosition{0}; // in its section

	FIELDS()
};

}
