#pragma once
#include <Radaz.Patterns/Pooling/SceneObjectPool.h>

namespace Radaz::Patterns::Pooling::Tests
{

// A pool to be tried out by hand: buttons take copies of a template out of it, to random places, and give them back.
//
//     ./play --scene gallery-pool
class SceneObjectPoolExercise : public Component
{
public:
	void Clear() { m_Pool->Clear(); }
	void Fill5() { m_Pool->Fill(5); }
	void Get(int count);
	void ReleaseLast();
	void ReleaseAll();
	void TemporalFill() { m_Pool->TemporalFill(m_Count, m_Interval); }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnGet(SceneObject* object);
	void OnRelease(SceneObject* object);

	Ref<SceneObject> m_Template;
	std::string m_PoolName = "TestPool";
	int m_Count = 50;
	float m_Interval = 0.5f;
	Ref<SceneObjectPool> m_Pool;
	std::vector<Ref<SceneObject>> m_Got; // the last one last

	FIELDS(m_Template, m_PoolName, m_Count, m_Interval)
};

}
