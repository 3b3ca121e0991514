#pragma once
#include <engine/core/Class.h>
#include <engine/core/Event.h>
#include <engine/drawing/Camera.h>

// Gives an object another size, and another place, in windows of another shape. Of the screens that it knows the one with
// the most similar shape counts.
//
//     <ScaleToAspectRatio><m_ScaleInfo>
//         <item ScreenSize="540 960" Scale="1"/><item ScreenSize="600 800" Scale="0.8" PositionOffset="0 -30 0"/>
//     </m_ScaleInfo></ScaleToAspectRatio>
class ScaleToAspectRatio : public Component
{
public:
	enum class eScaleTiming { START, AWAKE, NONE };

	struct ScaleInfo
	{
		glm::vec2 ScreenSize{1};
		glm::vec3 PositionOffset{0}; // in the world
		bool UseSeparateScaleAxis = false;
		float Scale = 1;
		bool ScaleOnZ = false;
		glm::vec2 ScaleVector{1};

		float Ratio() const { return ScreenSize.x / ScreenSize.y; }

		FIELDS(ScreenSize, PositionOffset, UseSeparateScaleAxis, Scale, ScaleOnZ, ScaleVector)
	};

	Event<> PositionUpdated;

	void Refresh();
	eScaleTiming ScaleTiming() const { return m_RefreshTiming; }
	void SetScaleTiming(eScaleTiming timing) { m_RefreshTiming = timing; }
	glm::vec2 SelectedScreenSize() const { return m_SelectedScreenSize; }

protected:
	void OnWake() override;
	void OnStart() override;
	void OnFrame() override;

private:
	void Apply(const ScaleInfo& info);

	Ref<SceneObject> m_TargetTransform; // none: its own object
	std::vector<ScaleInfo> m_ScaleInfo;
	Ref<Camera> m_Camera;               // none: the main one
	eScaleTiming m_RefreshTiming = eScaleTiming::START;
	glm::vec2 m_SelectedScreenSize{0};
	glm::vec3 m_Offset{0};              // by which the object has been moved
	float m_SeenAspect = 0;

	FIELDS(m_TargetTransform, m_ScaleInfo, m_Camera, m_RefreshTiming)
};
