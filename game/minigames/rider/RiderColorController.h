#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Material.h>

namespace RadazTrovapark::Rider
{

class RiderGameController;

// Day and night over the land. Its materials know both; "_RampIndex" says which: 1 is day.
class RiderColorController : public Component
{
public:
	void ResetColorController();
	void StartColorChange();
	void StopChangingColors() { m_Change.Kill(); }
	bool IsNight() const { return m_IsNight; }
	bool WillBeNight() const { return m_ColorIndex == 0; } // when the running change is over
	float Darkness() const { return 1 - m_Shown; }         // from day, 0, to night

protected:
	void OnDestroy() override { ResetColorController(); } // materials are shared, and may outlive the game

private:
	static constexpr float COLOR_CHANGE_DURATION = 10; // seconds
	static constexpr const char* GRADIENT_MAP_INDEX_KEY = "_RampIndex";

	void Show(float index);
	void OnProgress(float progress);

	Ref<Material> m_BGBackMaterial, m_BGMidMaterial, m_BGFrontMaterial, m_BGSkyMaterial;                     // hills
	Ref<Material> m_BGWaterBackMaterial, m_BGWaterMidMaterial, m_BGWaterFrontMaterial, m_BGWaterSkyMaterial; // the sea, and the sun above it
	Ref<Material> m_WaterSplashMaterial;
	Ref<Material> m_EarthMaterial;
	Color m_EarthByNight;
	std::vector<Ref<SceneObject>> m_ByNight, m_ByDay; // what nobody would see at the other time
	Ref<RiderGameController> m_GameController;

	int m_ColorIndex = 1;
	float m_FloatColorIndex = 1, m_PreviousFloatColorIndex = 1;
	float m_Shown = 1;
	bool m_IsNight = false;
	Tween m_Change;

	FIELDS(m_BGBackMaterial, m_BGMidMaterial, m_BGFrontMaterial, m_BGSkyMaterial, m_BGWaterBackMaterial, m_BGWaterMidMaterial, m_BGWaterFrontMaterial, m_BGWaterSkyMaterial, m_WaterSplashMaterial,
		m_EarthMaterial, m_EarthByNight, m_ByNight, m_ByDay, m_GameController)
};

}
