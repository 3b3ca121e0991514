#pragma once
#include <Radaz.Sprites/Hose.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/MeshBlend.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DidadAvuro
{

// How the jelly looks: its body between three shapes, a face and arms that go along with it, and a wobble after each pull.
class DidadAvuroPlayerVisualController : public Component
{
public:
	void Reset();
	void SetScale(float ratio);            // 0: tall, 1: wide
	glm::vec2 SizeAt(float ratio) const;   // from side to side, and from the ground up

	void Feel(std::string_view mood, float seconds = 0); // 0: until it feels something else
	void SetOffGround(bool isOffGround); // on rails, or in the air
	void Wobble(float strength);
	void SetFlapping(bool isFlapping) { m_IsFlapping = isFlapping; }

	void FlattenFor(float seconds); // a pancake that plops back into shape
	void Flatten();
	void PlayDamageColorAnimation(); // the pancake lights up and goes out again, some times

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void ShowShape();
	void ShowUsualMood();
	void Unflatten();

	Ref<MeshBlend> m_Body;
	Ref<SceneObject> m_Jelly, m_Pancake; // one of them is seen
	Ref<SceneObject> m_Face, m_Light, m_Shadow, m_Trail;
	Ref<Radaz::Sprites::RadazSprite> m_Flash;      // over the pancake
	Ref<Mood> m_Mood;
	std::vector<Ref<Mood>> m_Cheeks;               // left, right
	std::vector<Ref<Radaz::Sprites::Hose>> m_Arms;

	glm::vec2 m_Neutral{0}, m_Wide{0}, m_Tall{0};  // sizes
	float m_Ratio = 0.5f, m_ShownRatio = -1;
	float m_LastRatio = 0.5f, m_PullSpeed = 0;
	float m_Swing = 0, m_SwingSpeed = 0;           // of the wobble; above 0 it is wider
	std::string m_LastingMood;
	bool m_IsOffGround = false, m_IsFlapping = false;

	FIELDS(m_Body, m_Jelly, m_Pancake, m_Flash, m_Face, m_Light, m_Shadow, m_Trail, m_Mood, m_Cheeks, m_Arms)
};

}
