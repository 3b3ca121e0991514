#pragma once
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::ZizoZover
{

// Lives in a hole. Its jaw sinks as the tower comes near, and snaps shut behind it.
class HungryFish : public Component
{
public:
	void Watch(SceneObject& lead) { m_Lead = &lead; }
	void Open(float middle, float width); // the hole, in a piece of the course that stands at its place
	void Close() { Owner().SetActive(false); }

	float RightShore() const { return m_RightLip->Position().x; }
	void Eat();
	void Spit();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	float JawGoal() const;

	std::vector<Ref<SceneObject>> m_AsWide; // as the hole
	Ref<SceneObject> m_LeftLip, m_RightLip; // at its edges
	Ref<SceneObject> m_Fish, m_Jaw;
	Ref<Mood> m_Mouth, m_Eyes;

	Ref<SceneObject> m_Lead;
	float m_JawAtRest = 0;

	FIELDS(m_AsWide, m_LeftLip, m_RightLip, m_Fish, m_Jaw, m_Mouth, m_Eyes)
};

}
