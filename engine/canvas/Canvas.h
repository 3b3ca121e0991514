#pragma once
#include "CanvasPart.h"
#include <engine/drawing/Camera.h>
#include <engine/drawing/Renderer.h>

namespace Engine
{

enum class RenderMode { ScreenSpaceOverlay, ScreenSpaceCamera, WorldSpace };

// Holds the elements below it: lays them out, and knows which of them a finger touches.
//
//     <object name="Settings" layer="GUI"><Canvas mode="ScreenSpaceCamera"/> ...
//
// With a camera it fills what that shows, 768 units across in every window, and stays in its middle; its own z is left alone,
// for it orders screens. In the world it stands where it is put and has the size that its RectTransform says. As an overlay it
// lies above everything else, with a camera of its own.
//
// In each frame, after everything has moved and before the picture, it lays out what was marked since the last time:
//
//   1. widths are measured from the leaves up, then given from the top down; the same for heights, which may depend on widths;
//   2. OnRectangleChanged tells all components whose element has another size;
//   3. CanvasUpdates calls those who wait for a layout.
//
// Whoever changes the layout in 2 or 3 is laid out again at once, three times at most.
//
// Elements draw themselves as all things in a scene do, by depth and then as the hierarchy lists them: whatever has a picture
// (a character, particles) can stand between two of them. A canvas below another stands for itself.
class Canvas final : public CanvasPart
{
public:
	RenderMode Mode() const { return mode; }
	void SetMode(RenderMode value);
	Engine::Camera* GetCamera() const; // none was named: the oldest one that shows its layer
	void SetCamera(Engine::Camera* value) { camera = value; }

	void MarkForLayout() { m_IsMarked = true; }

	// For those who can't wait for the next layout: an element with all below it, or whatever is marked anywhere.
	static void LayOutNow(RectTransform& element);
	static void LayOutAll();

	static void UpdateAll(); // the frame does this

	// Canvases that are shown, in the order of drawing.
	static std::vector<Canvas*> All();

	// The last graphic, in the order of drawing, that can be touched there. Pixels count from the lower left corner.
	Graphic* TouchedAt(glm::vec2 pixel);
	glm::vec3 PointAt(glm::vec2 pixel) const; // in the world, where the canvas lies; its own place while no camera shows it

protected:
	void OnWake() override;
	void EnterWorld() override;
	void LeaveWorld() override;
	void OnDestroy() override;

private:
	friend class RectTransform;
	friend class LayoutPass;

	struct Element // parents first
	{
		RectTransform* rect;
		int parent;    // the nearest element above it in the list, or -1
		bool isChild;  // of that one's own object; else it stands below something that is no element, and round that's place
		int end;       // the next one that isn't below it

		bool operator==(const Element&) const = default;
	};

	static void ForgetAllElements();
	void ForgetElements() { m_HierarchyVersion = 0; }
	void FindElements();
	void FindBelow(SceneObject& object, int parent, bool isChild);
	void FitToCamera();
	Engine::Camera* OverlayCamera();
	const Engine::Camera* ShownBy() const { return m_OverlayCamera ? m_OverlayCamera.Get() : GetCamera(); }
	void EndOverlay();
	bool LayOut();
	void TellNewSizes();
	void CutByMasks();
	void FindMaskedPictures();
	bool IsReachable(int element, glm::vec3 point) const;

	RenderMode mode = RenderMode::ScreenSpaceCamera;
	Ref<Engine::Camera> camera;

	Ref<Engine::Camera> m_OverlayCamera;
	int m_LayerBelow = 0;            // where it lay before it became an overlay
	std::vector<Element> m_Elements, m_Found;
	uint32_t m_HierarchyVersion = 0; // when the list was made
	bool m_IsMarked = true;
	bool m_HasMasks = false;
	std::vector<std::pair<Ref<Renderer>, int>> m_MaskedPictures; // of the world that stand below masks, and in which element
	bool m_HasNewList = false;       // of elements, since those were found
	bool m_HasWarned = false;

	FIELDS(mode, camera)
};

}
