#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Ease.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VeruVuv
{

enum class ePlatformShape { CIRCLE, HEXAGON, DIAMOND };

// A record of the path, with the target in its middle and the sour notes that may stand on its left and right. When the ball
// has left it behind it comes again, farther ahead.
class PathController : public Component
{
public:
	static constexpr float PATH_SPACE = 5; // from one record to the next

	void Place(glm::vec3 position, ePlatformShape shape); // as good as new
	void Move(float amount, float speed, Ease curve);     // swings so far to both sides, so many units a second
	void PutNotes(bool left, bool right);
	void MoveToCenter(float seconds);                     // and stays there, without notes

	float OffsetOf(glm::vec3 ball) const { return ball.x - Owner().Position().x; }
	bool IsMoving() const { return m_LegTime > 0; }
	Mood* NoteTouchedBy(glm::vec3 ball) const; // none: it touches none

	void ShowLanding(bool hitsCenter);
	void Tip(float side); // somebody has nearly missed it
	void Yawn();          // somebody has missed it
	void Swell(float beat) { m_Size->SetLocalScale({1 + Swelling * beat, 1, 1 + Swelling * beat}); } // 0 to 1

protected:
	void OnPhysicsStep() override;

private:
	void Swing(float part);
	static void Fade(MeshRenderer& flash, float scale);

	static constexpr float Swelling = 0.04f;

	Ref<SceneObject> m_Size, m_Look, m_CenterPoint, m_Yawn;
	std::vector<Ref<SceneObject>> m_Shapes;      // as ePlatformShape counts them
	Ref<MeshRenderer> m_Ring, m_CenterFlash;     // run out over the record when the ball lands
	Ref<Radaz::Sprites::RadazSprite> m_Column;   // of light, over a target that was hit
	Ref<Mood> m_LeftNote, m_RightNote;

	Ease m_Curve = Ease::Linear;
	float m_LegTime = 0; // from one side to the other; 0: it stands still
	float m_Time = 0;    // in this leg
	float m_From = 0, m_To = 0;

	FIELDS(m_Size, m_Look, m_CenterPoint, m_Yawn, m_Shapes, m_Ring, m_CenterFlash, m_Column, m_LeftNote, m_RightNote)
};

}
