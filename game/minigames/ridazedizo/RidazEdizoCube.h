#pragma once
#include "RidazEdizoConstants.h"
#include <engine/drawing/MeshRenderer.h>
#include <engine/physics3d/Body3D.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::RidazEdizo
{

// A white cube. It sleeps in its wall until that is touched, rolls about, and gets a colour when it falls into a cell.
class RidazEdizoCube : public Component
{
public:
	enum class Face { Asleep, Smile, Wink, Whee, Oh, Dizzy };

	void ResetCube();                                                // back into the pool
	void Stand(glm::vec3 place, glm::quat turn, int pathID);         // asleep, on one of the wall's paths
	void EnablePhysics();                                            // awake
	void PlacedInGrid();                                             // caught: the cell moves it from now on
	void ComeBack(glm::vec3 place);

	bool IsPlaced() const { return m_IsPlaced; }
	bool IsStanding() const { return m_PathID >= 0; }
	int PathID() const { return m_PathID; }
	Body3D& Body() const { return *m_Body; }

	bool IsShown() const { return m_MeshRenderer->IsEnabled(); }
	void SetShown(bool isShown) { m_MeshRenderer->SetEnabled(isShown); }
	Face FaceNow() const;
	void Feel(Face face, float seconds);

protected:
	void OnWake() override;

private:
	void SetTouchable(bool isTouchable);

	Ref<Body3D> m_Body;
	Ref<Collider> m_Collider;
	Ref<MeshRenderer> m_MeshRenderer;
	bool m_IsPlaced = false;
	int m_PathID = -1; // none
	Face m_Face = Face::Smile, m_UsualFace = Face::Smile;
	double m_FeelsUntil = 0;

	FIELDS()
};

}
