/*
 * Keeps the shown canvases in s_Canvases and, in each frame's Drawing phase, fits them to their
 * cameras, lays out those that are marked and cuts what lies below masks. Most of this works on
 * m_Elements, a flat list of the hierarchy with parents before children, which FindElements builds
 * anew when the hierarchy's version has changed. Layout, masks and touches refer to elements by
 * their index in it, so the list must be current before an index is used. Hooks called after a
 * layout can mark a canvas again, so UpdateAll goes through several rounds.
 */
#include "Canvas.h"
#include "CanvasGroup.h"
#include "CanvasUpdates.h"
#include "Graphic.h"
#include "LayoutPass.h"
#include "RectMask.h"
#include <algorithm>
#include <engine/core/FrameLoop.h>
#include <engine/core/Lifecycle.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>

namespace Engine
{

REGISTER(Canvas)

namespace
{

constexpr float CanvasWidth = 768;     // units
constexpr int MostRounds = 3;          // of layouts in one frame
constexpr float OverlayDepth = 300;    // of its camera: later than all others
constexpr float FarAway = -3'000'000;  // before all other cameras, where nothing else can be seen
constexpr float Apart = 20'000;        // from one overlay to the next
constexpr float BeforeCamera = 1000;

PerRun<std::vector<Canvas*>> s_Canvases;
PerRun<int> s_Overlays;

const LoadHook s_CanvasHook(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<Canvas>(FramePhase::Drawing, [] { Canvas::UpdateAll(); }); });

Rectangle Common(const Rectangle& a, const Rectangle& b)
{
	// Where the two don't meet, the size is held at zero: spans 0 to 10 and 20 to 30 give x = 20
	// and a width of max(10 - 20, 0) = 0.
	const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
	return {x, y, std::max(std::min(a.Right(), b.Right()) - x, 0.f), std::max(std::min(a.Top(), b.Top()) - y, 0.f)};
}

// A point of the world in the object's own plane; quicker than the inverse of its matrix.
glm::vec2 InPlane(const SceneObject& object, glm::vec3 point)
{
	const glm::mat4& placed = object.WorldMatrix();
	const glm::vec2 right(placed[0]), up(placed[1]), away(point - glm::vec3(placed[3]));
	// Solves away = u * right + v * up in x and y alone. With right (2, 0), up (0, 2) and away (4,
	// 6) the area is 4 and the answer (2, 3). The area is zero when the plane is seen edge-on or
	// scaled to nothing; infinity then lies in no finite rectangle.
	const float area = right.x * up.y - right.y * up.x;
	if (area == 0) return glm::vec2(std::numeric_limits<float>::infinity());
	return glm::vec2(away.x * up.y - away.y * up.x, right.x * away.y - right.y * away.x) / area;
}

}

void Canvas::OnWake() { FitToCamera(); }
void Canvas::EnterWorld() { s_Canvases->push_back(this); }

void Canvas::LeaveWorld()
{
	std::erase(*s_Canvases, this);
	if (m_OverlayCamera) m_OverlayCamera->Owner().SetActive(false);
}

void Canvas::OnDestroy()
{
	if (m_OverlayCamera) Destroy(&m_OverlayCamera->Owner());
}

// ---- where it stands ----

Camera* Canvas::GetCamera() const { return camera ? camera.Get() : Camera::ThatShows(m_OverlayCamera ? m_LayerBelow : Owner().Layer()); }

void Canvas::SetMode(RenderMode value)
{
	if (mode == value) return;
	if (mode == RenderMode::ScreenSpaceOverlay) EndOverlay();
	mode = value;
	// FitToCamera sets this again, except in the world, where it returns at once.
	Rect().m_IsPlaced = false;
	FitToCamera();
	MarkForLayout();
}

// Shows what the other camera does, but from a place where nothing else is.
Camera* Canvas::OverlayCamera()
{
	const Camera* below = GetCamera();
	if (!m_OverlayCamera)
	{
		// Must be kept before the layer changes: from now on GetCamera looks for the camera below
		// by this layer, not by the overlay's own.
		m_LayerBelow = Owner().Layer();
		m_OverlayCamera = SceneObject::New("OverlayCamera")->Add<Camera>();
		// The first overlay's camera stands at z = -3,000,000, the second at -3,020,000. The count
		// isn't lowered when an overlay ends, so its place isn't given out again.
		m_OverlayCamera->Owner().SetPosition({0, 0, FarAway - Apart * float((*s_Overlays)++)});
		Owner().SetLayerOfAll(Layers::Number("Overlay"));
	}
	// Copied at each call, so that changes of the camera below are followed. What an overlay needs
	// otherwise is set after the copy, which could overwrite it.
	if (below) m_OverlayCamera->CopySettingsFrom(*below);
	m_OverlayCamera->isOrthographic = true;
	m_OverlayCamera->clears = Camera::Clear::Depth;
	m_OverlayCamera->depth = OverlayDepth;
	m_OverlayCamera->layers = Layers::Bit(Owner().Layer());
	m_OverlayCamera->Owner().SetActive(Owner().IsActiveInHierarchy());
	Owner().SetPosition(m_OverlayCamera->Owner().Position() + glm::vec3(0, 0, BeforeCamera));
	return m_OverlayCamera;
}

void Canvas::EndOverlay()
{
	if (!m_OverlayCamera) return;
	Destroy(&m_OverlayCamera->Owner());
	m_OverlayCamera = nullptr;
	// With m_OverlayCamera cleared, GetCamera goes by the owner's layer again, so that has to be
	// put back.
	Owner().SetLayerOfAll(m_LayerBelow);
	Owner().SetPosition(glm::vec3(0));
}

void Canvas::FitToCamera()
{
	if (mode == RenderMode::WorldSpace) return;
	const Camera* shownBy = mode == RenderMode::ScreenSpaceOverlay ? OverlayCamera() : GetCamera();
	if (!shownBy) return;
	SceneObject& owner = Owner();
	const SceneObject& eye = shownBy->Owner();
	const glm::vec3 place = owner.Position();
	// Half the height that the camera sees at the canvas's distance. An orthographic size of 256
	// with an aspect of 0.75 shows 2 * 256 * 0.75 = 384 units across, so the scale is 384 / 768 =
	// 0.5 and the canvas measures 768 by 1024.
	const float half = shownBy->isOrthographic ? shownBy->orthographicSize : std::tan(glm::radians(shownBy->fieldOfView) / 2) * glm::dot(place - eye.Position(), eye.Forward());
	const float aspect = shownBy->Aspect(), scale = 2 * half * aspect / CanvasWidth;
	const float above = owner.Parent() ? owner.Parent()->WorldScale().x : 1;
	owner.SetPosition({glm::vec2(eye.Position()), place.z});
	// Divided by the parent's scale, so that the scale in the world comes out right: 0.5 below a
	// parent of 2 gives 0.25. A scale within 0.0001 of one is taken as one.
	owner.SetLocalScale(std::abs(scale - 1) < 1e-4f ? 1 / above : scale / above);

	RectTransform& rect = Rect();
	rect.m_IsPlaced = true;
	const glm::vec2 size(CanvasWidth, CanvasWidth / aspect);
	// An unchanged size ends it here, else each frame would mark the canvas for layout.
	if (rect.Size() == size) return;
	for (int axis = 0; axis < 2; ++axis) rect.Take(axis, rect.m_AnchorPoint[axis], size[axis]);
	rect.FitBelow();
	MarkForLayout();
}

std::vector<Canvas*> Canvas::All()
{
	std::vector<Canvas*> canvases = *s_Canvases;
	const auto order = [](const Canvas* canvas)
	{
		const Camera* shownBy = canvas->ShownBy();
		// Minus z puts the greater z first: of two canvases on one camera, z = 10 comes before z =
		// 5. Equal ones keep the order in which they were shown.
		return std::pair(shownBy ? shownBy->depth : 0, -canvas->Owner().Position().z);
	};
	std::stable_sort(canvases.begin(), canvases.end(), [&](const Canvas* a, const Canvas* b) { return order(a) < order(b); });
	return canvases;
}

// ---- its elements ----

void Canvas::ForgetAllElements()
{
	for (Canvas* canvas : *s_Canvases) canvas->ForgetElements();
}

void Canvas::FindElements()
{
	if (m_HierarchyVersion == SceneObject::OrderVersion()) return;
	m_HierarchyVersion = SceneObject::OrderVersion();
	m_Found.clear();
	FindBelow(Owner(), -1, false);
	// Compared before the swap, while m_Elements is still the old list. The swap leaves the old
	// one's memory to the next search.
	m_IsMarked = m_IsMarked || m_Found != m_Elements;
	m_Elements.swap(m_Found);
	m_HasNewList = true;
	for (int i = 0; i < int(m_Elements.size()); ++i)
	{
		RectTransform& rect = *m_Elements[i].rect;
		rect.m_Index = i;
		if (rect.m_Canvas == this) continue;
		rect.m_Canvas = this;
		// Needed even when the list is the same, as for an element that went to another canvas and
		// came back between two searches.
		m_IsMarked = true;
	}
}

void Canvas::FindBelow(SceneObject& object, int parent, bool isChild)
{
	RectTransform* rect = nullptr;
	for (Component* component : object.Components())
	{
		if (typeid(*component) == typeid(RectTransform)) rect = static_cast<RectTransform*>(component);
		else if (component != this && typeid(*component) == typeid(Canvas)) return; // stands for itself
	}
	const int self = rect ? int(m_Found.size()) : parent;
	if (rect) m_Found.push_back({rect, parent, isChild, 0});
	for (SceneObject* child : object.Children()) FindBelow(*child, self, rect != nullptr);
	// Known only after the children are in. An element A with children B and C gives A (parent -1,
	// end 3), B (parent 0, end 2) and C (parent 0, end 3). It is reached by index because the
	// vector may have moved as it grew.
	if (rect) m_Found[self].end = int(m_Found.size());
}

// ---- layout ----

void Canvas::UpdateAll()
{
	for (size_t i = 0; i < s_Canvases->size(); ++i) (*s_Canvases)[i]->FitToCamera(); // by index: hooks may show further ones
	for (int round = 0; round < MostRounds; ++round)
	{
		bool isDone = true;
		// LayOut stands before the && so that it runs for each canvas, even after one has already
		// made isDone false.
		for (size_t i = 0; i < s_Canvases->size(); ++i) isDone = !(*s_Canvases)[i]->LayOut() && isDone;
		isDone = !CanvasUpdates::TellLaidOut() && isDone;
		if (isDone) break;
	}
	for (Canvas* canvas : *s_Canvases)
	{
		canvas->CutByMasks();
		// A mark that is still there after the last round shows that the layout didn't settle.
		// Each canvas warns once.
		if (!canvas->m_IsMarked || std::exchange(canvas->m_HasWarned, true)) continue;
		Log::Warning(canvas->Owner().Path() + " comes to no rest: each layout of it changes something that it depends on", "Canvas", canvas);
	}
	CanvasUpdates::TellUpdated();
}

bool Canvas::LayOut()
{
	FindElements();
	// The mark is cleared before the pass, so that one set by a hook stays for the next round.
	if (!std::exchange(m_IsMarked, false)) return false;
	LayoutPass(m_Elements).Run(0, int(m_Elements.size()));
	TellNewSizes();
	return true;
}

void Canvas::TellNewSizes()
{
	std::vector<RectTransform*> changed; // hooks may change the list; what they destroy stays in memory for this frame
	// The flag is cleared while collecting, before any hook runs, so a size that changes again in
	// a hook is told later.
	for (const Element& each : m_Elements) if (std::exchange(each.rect->m_HasNewSize, false)) changed.push_back(each.rect);
	for (RectTransform* rect : changed) if (!rect->IsDestroyed()) Lifecycle::SendRectangleChanged(rect->Owner());
}

void Canvas::LayOutAll()
{
	for (size_t i = 0; i < s_Canvases->size(); ++i) (*s_Canvases)[i]->LayOut();
}

void Canvas::LayOutNow(RectTransform& element)
{
	auto* canvas = element.Owner().GetAbove<Canvas>();
	if (!canvas) return;
	// Has to come first, since m_Index counts only in the current list. The canvas's mark is left
	// alone and no hook is told here.
	canvas->FindElements();
	LayoutPass(canvas->m_Elements).Run(element.m_Index, canvas->m_Elements[element.m_Index].end);
}

// ---- masks and fingers ----

void Canvas::CutByMasks()
{
	const bool hasMasks = std::any_of(m_Elements.begin(), m_Elements.end(), [](const Element& each) { return each.rect->Part<RectMask>(); });
	// Also runs once after the last mask has gone, to lift the cuts that it left.
	if (!std::exchange(m_HasMasks, hasMasks) && !hasMasks) return;
	static std::vector<std::optional<Rectangle>> s_Seen; // of what lies below each element
	s_Seen.clear();
	for (const Element& each : m_Elements)
	{
		// s_Seen runs alongside m_Elements, so a parent's entry is already there. A graphic gets
		// what its parent lets through; a mask on the same element cuts only what lies below it.
		const std::optional<Rectangle> around = each.parent < 0 ? std::nullopt : s_Seen[each.parent];
		const RectMask* mask = each.rect->Part<RectMask>();
		if (Graphic* graphic = each.rect->Part<Graphic>()) graphic->SetSeenIn(around);
		if (!mask) s_Seen.push_back(around);
		else s_Seen.push_back(around ? Common(*around, mask->WorldPart()) : mask->WorldPart());
	}
	if (std::exchange(m_HasNewList, false)) FindMaskedPictures();
	for (const auto& [picture, element] : m_MaskedPictures) if (picture) picture->SetSeenIn(s_Seen[element]);
}

// Characters, particles and whatever else draws itself, also what is hidden now.
void Canvas::FindMaskedPictures()
{
	// All are freed first, for some may no longer stand below a mask.
	for (const auto& [picture, element] : m_MaskedPictures) if (picture) picture->SetSeenIn({});
	m_MaskedPictures.clear();
	for (const Element& each : m_Elements)
	{
		if (!each.rect->Part<RectMask>()) continue;
		// A picture below two nested masks is listed twice, with the same element and so the same
		// cut.
		for (Renderer* renderer : each.rect->Owner().GetAllBelow<Renderer>(true))
		{
			if (dynamic_cast<Graphic*>(renderer)) continue;
			const auto* around = renderer->Owner().GetAbove<RectTransform>();
			// Leaves out pictures that belong to another canvas further down.
			if (around->m_Canvas == this) m_MaskedPictures.emplace_back(renderer, around->m_Index);
		}
	}
}

glm::vec3 Canvas::PointAt(glm::vec2 pixel) const
{
	const Camera* camera = ShownBy();
	if (!camera) return Owner().Position();
	const Ray ray = camera->ScreenRay(pixel);
	const glm::vec3 out = Owner().Forward();
	// The distance along the ray to the canvas's plane: from z = -1000 straight along z to a
	// canvas at z = 0 it is 1000 / 1.
	return ray.At(glm::dot(Owner().Position() - ray.origin, out) / glm::dot(ray.direction, out));
}

Graphic* Canvas::TouchedAt(glm::vec2 pixel)
{
	const Camera* camera = ShownBy();
	if (!camera || !camera->PixelRectangle().Contains(pixel)) return nullptr;
	const glm::vec3 point = PointAt(pixel);
	FindElements();
	// Backwards, since later elements are drawn over earlier ones; the first hit is the answer.
	// The walk up through the parents comes last, only for graphics that contain the point.
	for (int i = int(m_Elements.size()); i-- > 0;)
	{
		const RectTransform& rect = *m_Elements[i].rect;
		Graphic* graphic = rect.Part<Graphic>();
		if (graphic && graphic->IsTouchable() && rect.Rect().Contains(InPlane(rect.Owner(), point)) && IsReachable(i, point)) return graphic;
	}
	return nullptr;
}

bool Canvas::IsReachable(int element, glm::vec3 point) const
{
	for (int i = element; i >= 0; i = m_Elements[i].parent)
	{
		const RectTransform& rect = *m_Elements[i].rect;
		if (const auto* group = rect.Part<CanvasGroup>(); group && !group->IsTouchable()) return false;
		// The element's own mask doesn't count, as in CutByMasks, while a group on the element
		// itself does.
		if (i != element && rect.Part<RectMask>() && !rect.Rect().Contains(InPlane(rect.Owner(), point))) return false;
	}
	return true;
}

}
