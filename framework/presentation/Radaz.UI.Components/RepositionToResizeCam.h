#pragma once
#include <engine/core/Event.h>
#include <engine/drawing/Camera.h>

namespace Radaz::UI::Components
{

enum class RepositiontoResizeCamAxis { XAndY, XOnly, YOnly };

// Keeps its object where it belongs when windows of another shape show more or less of the world: its place is scaled by how
// much of DefaultSize is seen. What keeps its distance from the upper edge takes a TweakOffset of 683 - y, from the lower
// one -683 - y:
//
//     <object name="Home" position="314 605"><RepositionToResizeCam DefaultSize="768 1366" RepositionAxis="YOnly" TweakOffset="78"/></object>
class RepositionToResizeCam : public Component
{
public:
	Event<> PositionUpdated;

	Ref<Engine::Camera> Camera;                 // none: GUICamera
	RepositiontoResizeCamAxis RepositionAxis = RepositiontoResizeCamAxis::XAndY;
	glm::vec2 DefaultSize{1024, 768};           // in which its place is exact
	float TweakOffset = 0;
	bool RespectSafeArea = false;
	RepositiontoResizeCamAxis SafeAreaAxis = RepositiontoResizeCamAxis::XAndY;
	float ScreenHeight = 0, ScreenWidth = 0;    // as last seen, in units

	const glm::vec3& StartPosition() const { return m_StartPosition; }
	void SetStartPosition(glm::vec3 position) { m_StartPosition = position; }
	void SetScaler(glm::vec2 scaler) { _scaler = scaler; }

	void Refresh() { Refresh(false); }
	virtual void Refresh(bool forceReposition);
	void ForceRefresh() { Refresh(true); }
	virtual void Setup();
	void Reposition() { Reposition(ScreenWidth, ScreenHeight); }
	void Reposition(float screenWidth, float screenHeight);
	virtual glm::vec3 GetNewPosition(float screenWidth, float screenHeight) const;
	virtual bool ShouldReposition() const { return true; }

	static glm::vec2 GetScreenSize(const Engine::Camera& camera, bool respectSafeArea, RepositiontoResizeCamAxis safeAreaAxis, glm::vec2 scaler);
	static Rectangle GetSafeArea(const Engine::Camera& camera, RepositiontoResizeCamAxis axis); // in pixels
	static glm::vec3 GetUpdatedSafeAreaReservationPosition(glm::vec3 position); // out of what is reserved, the nearer way

protected:
	void OnWake() override;
	void OnFrame() override { Refresh(); }

private:
	glm::vec2 _scaler{1};
	glm::vec3 m_StartPosition{0};
	bool _initialized = false;

	FIELDS(Camera, RepositionAxis, DefaultSize, TweakOffset, RespectSafeArea, SafeAreaAxis, _scaler)
};

}
