#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>

// Shows another choice of its pieces each time it is switched on: half of the ice, a quarter of the bands.
class RandomizedDecoration : public Component
{
protected:
	void OnEnable() override;

private:
	struct IceGroup
	{
		std::vector<Ref<SceneObject>> m_IcePieces;

		FIELDS(m_IcePieces)
	};

	std::vector<IceGroup> m_IceGroups;
	std::vector<Ref<SceneObject>> m_TunnelBands;

	FIELDS(m_IceGroups, m_TunnelBands)
};

// Destroys its object after so many seconds.
class DestroyAfterDelay : public Component
{
public:
	void BeginTimer(float time) { m_DestroyTime = time; }

protected:
	void OnFrame() override;

private:
	float m_DestroyTime = 0; // 0: not yet

	FIELDS(m_DestroyTime)
};
