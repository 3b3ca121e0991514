#pragma once
#include "DiveruVivarProjectile.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/drawing/Camera.h>
#include <engine/text/TextMesh.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::DiveruVivar
{

class DiveruVivarBlock;
class DiveruVivarController;

// A tap throws the ball on the spoon at the block below the finger. The one beside the spoon comes next, unless they are swapped.
class DiveruVivarShootingController : public Component
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;

	void SetBallCount(int count);
	void ResetGame();  // the level's balls are there
	void SetHasWon();
	void SwapProjectiles();

	const DiveruVivarProjectile* CurrentProjectile() const { return m_CanShoot ? m_CurrentProjectile.Get() : nullptr; }
	glm::vec3 BallToWatch() const; // the one that flies, else the one on the spoon
	int ProjectileCount() const { return m_ProjectileCount; }

protected:
	void OnWake() override;

private:
	void Press(TouchEvent touch);
	void Release(TouchEvent touch);
	void FireProjectile(TouchEvent touch);
	void SpawnNewProjectile();
	DiveruVivarProjectile* NewProjectile(SceneObject& place, bool isPrimary);
	DiveruVivarBlock* BlockAt(glm::vec2 pixel, glm::vec3& place) const;
	void ShowCount();
	void SwingSpoon();

	Ref<Camera> m_GameCamera;
	Ref<DiveruVivarGameplayButton> m_Button;
	Ref<DiveruVivarController> m_Controller;
	Ref<SceneObject> m_ProjectileSpawnLocation, m_NextProjectileSpawnLocation, m_FlyingProjectiles, m_Spoon;
	Ref<DiveruVivarProjectile> m_ProjectilePrefab;
	Ref<TextMesh> m_ProjectileCountText;
	Ref<Radaz::UI::Components::UIButton> m_SwapProjectileButton;

	std::vector<DiveruVivarProjectile*> m_Made;
	Ref<DiveruVivarProjectile> m_CurrentProjectile, m_NextProjectie, m_ThrownProjectile;
	Ref<DiveruVivarBlock> m_Pressed;
	TOWER_COLOR m_LastProjectileColor = TOWER_COLOR::COLOR_0;
	int m_ProjectileCount = 0, m_ProjectilesToStartWith = 0;
	bool m_CanShoot = false;

	FIELDS(m_GameCamera, m_Button, m_Controller, m_ProjectileSpawnLocation, m_NextProjectileSpawnLocation, m_FlyingProjectiles, m_Spoon, m_ProjectilePrefab, m_ProjectileCountText,
		m_SwapProjectileButton)
};

}
