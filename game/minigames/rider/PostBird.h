#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>
#include <engine/physics2d/Body2D.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Rider
{

class RiderCarController;

// How the bird on the bike takes it: he ducks when he works, spreads a wing when he flies, and is proud of his landings.
class PostBird : public Component
{
public:
	void Reset();
	void Flip();
	void Land();

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	struct Pose // of the moment; each part gets there in its own time
	{
		float lean = 0, wing = 0, cap = 0, swoosh = 0;
	};

	Pose Wanted() const;
	std::string_view Face() const;

	Ref<RiderCarController> m_Car;
	Ref<Body2D> m_BackWheelBody, m_FrontWheelBody;
	Ref<SceneObject> m_BackWheel, m_FrontWheel;  // as they are drawn
	Ref<SceneObject> m_Bird, m_WingFront, m_WingBack, m_Cap;
	Ref<Mood> m_Face;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Swoosh; // round a bike that turns
	Ref<Burst> m_Dust, m_FlipBurst;

	Pose m_Pose;
	std::string_view m_ShownFace;
	bool m_WasPressed = false;
	float m_Pride = 0; // seconds that are left of it
	int m_Flips = 0;   // in this flight

	FIELDS(m_Car, m_BackWheelBody, m_FrontWheelBody, m_BackWheel, m_FrontWheel, m_Bird, m_WingFront, m_WingBack, m_Cap, m_Face, m_Swoosh, m_Dust, m_FlipBurst)
};

}
