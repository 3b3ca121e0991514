/*
 * Turns the renderers and cameras that have entered into a picture. DrawFrame collects what each
 * renderer shows, writes the view of each active camera into a FramePlan and gives it to the
 * Painter, as a rule only when it differs from the last one. Cameras with an IAfterRender change
 * this: then the plan is drawn camera by camera, because they need finished pixels. StageState
 * belongs to one run of the app, while Frame, with the screen's size and the last plan, outlives
 * it. The Drawing functions mostly read that Frame or set its flags.
 */
#include "Stage.h"
#include "Camera.h"
#include "Drawing.h"
#include "Lighting.h"
#include "Renderer.h"
#include "gpu/Painter.h"
#include "gpu/Gl.h"
#include "gpu/TextureArrays.h"
#include "gpu/StillPictures.h"
#include <algorithm>
#include <engine/core/FrameLoop.h>
#include <engine/core/Lifecycle.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <glm/gtc/matrix_transform.hpp>
#include <unordered_map>
#include <unordered_set>

namespace Engine
{

namespace
{

// A renderer as this frame shows it, whichever cameras see it.
struct Shown
{
	Renderer* renderer;
	const Mesh* mesh;
	glm::mat4 placed;
	Bounds bounds;
	// Depth is measured from here: the centre of the bounds, or the place of the top object if the
	// renderer is part of a drawing.
	glm::vec3 sortedAt;
	uint64_t stillLook;
};

// How something looked in the last frame, and for how many it has. What blinks now and then must wait longer each time
// until it counts as still, or pictures would be drawn again and again. What changes once in a long while, as the board of
// a level does, needn't.
constexpr int FirstWait = 8, LongestWait = 1000, LongWhile = 300; // frames

struct Stillness
{
	uint64_t look = 0;
	// Counts on while the look stays the same, and starts again when it changes.
	int frames = 0;
	int framesNeeded = FirstWait;
};

struct StageState
{
	std::vector<Renderer*> renderers;
	std::vector<Renderer*> asked; // of this frame: who is asked for his mesh may switch others on and off
	std::vector<Renderer*> changed; // those that have come into sight or left it
	std::vector<std::pair<const SceneObject*, size_t>> byOwner; // their numbers, while their order is found
	std::vector<Camera*> cameras; // the oldest first, also those that are off
	std::vector<Shown> shown;
	std::vector<SortedMesh> seen; // by the camera that is being written
	std::unordered_set<const SceneObject*> drawings; // whose parts are sorted as one
	std::unordered_set<const SceneObject*> stills;   // below which pictures are kept of what stands still
	std::unordered_map<const Renderer*, Stillness> stillness; // of all that is there
	std::unordered_map<const Camera*, StillPictures> stillPictures;
	// Set to 0 wherever the numbering has to be done again although the hierarchy is the same.
	uint32_t orderVersion = 0;    // of the hierarchy when the renderers' order was found
	Ref<Material> noMaterial;
	Ref<RenderTexture> rendered;  // what the last camera to be worked over had drawn
};

PerRun<StageState> s_Stage;

struct Frame
{
	glm::ivec2 screen{540, 960};
	bool hasScreen = false;
	// Draw the next picture even if its plan equals the last one.
	bool mustDraw = true;
	// Raised by drawing and by ShowAgain, lowered once the window has shown it.
	bool hasNewPicture = false;
	FramePlan plan, lastPlan;
	uint32_t textures = 0; // their version when the last picture was drawn
};

// The window outlives a run of the app.
Frame& TheFrame()
{
	// Never deleted, so it remains valid even while static objects are destroyed at exit.
	static Frame* s_Frame = new Frame;
	return *s_Frame;
}

const Material* MaterialOf(const Renderer& renderer, const Material* material)
{
	if (material) return material;
	Ref<Material>& standIn = s_Stage->noMaterial;
	if (!standIn)
	{
		standIn = Material::New(Shader::Missing());
		Log::Error("the renderer of " + renderer.Owner().Path() + " has no material", "Drawing", &renderer);
	}
	return standIn;
}

Eye EyeOf(const Camera& camera, int viewportHeight)
{
	const glm::mat4 placed = camera.Owner().DrawnMatrix();
	Eye eye;
	eye.position = glm::vec3(placed[3]);
	// Normalized, so that a scale of the camera's object doesn't change the view.
	eye.right = glm::normalize(glm::vec3(placed[0]));
	eye.up = glm::normalize(glm::vec3(placed[1]));
	eye.forward = glm::normalize(glm::vec3(placed[2]));
	eye.isPerspective = !camera.isOrthographic;
	// In perspective this is half the height seen at distance 1. With a viewport 960 high, an
	// orthographic size of 5 gives 96 pixels per unit, and a field of view of 60 degrees about 831
	// at distance 1.
	const float halfHeight = camera.isOrthographic ? camera.orthographicSize : std::tan(glm::radians(camera.fieldOfView) * 0.5f);
	eye.pixelsPerUnit = float(viewportHeight) * 0.5f / halfHeight;
	return eye;
}

// The inverse of the eye's place, got without inverting a matrix: the axes are unit vectors at
// right angles, so they only need to be laid in rows. An eye at (0, 0, -10) that looks along +z
// sees the origin at depth 10.
glm::mat4 ViewOf(const Eye& eye)
{
	glm::mat4 view(1);
	for (int i = 0; i < 3; ++i)
	{
		view[i] = {eye.right[i], eye.up[i], eye.forward[i], 0};
	}
	view[3] = {-glm::dot(eye.position, eye.right), -glm::dot(eye.position, eye.up), -glm::dot(eye.position, eye.forward), 1};
	return view;
}

Pass PassOf(const Camera& camera)
{
	Pass pass;
	glm::vec2 size(TheFrame().screen);
	if (camera.target)
	{
		size = {camera.target->Width(), camera.target->Height()};
		pass.targetArray = TextureArrays::SlotOf(*camera.target).array->Name();
		pass.targetSize = uint64_t(size.x) << 32 | uint64_t(size.y);
	}
	const Rectangle& part = camera.viewport;
	// The edges are rounded, not the sizes, so neighbouring viewports meet exactly: on a width of
	// 541, two halves become 0 to 271 and 271 to 541.
	const glm::ivec2 low(glm::round(glm::vec2(part.x, part.y) * size)), high(glm::round(glm::vec2(part.Right(), part.Top()) * size));
	// The camera's viewport counts from below, the pass from above. On a height of 960 the upper
	// half, 480 to 960, starts at 0 here.
	pass.viewport = {low.x, int(size.y) - high.y, std::max(high.x - low.x, 0), std::max(high.y - low.y, 0)};
	const Color& color = camera.background;
	// The colour goes in multiplied by its alpha.
	pass.clearColor = {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
	pass.fogColor = Lighting::Current().fog.color.Vector();
	pass.clearsColor = camera.clears == Camera::Clear::Color;
	pass.clearsDepth = camera.clears != Camera::Clear::Nothing;
	return pass;
}

glm::mat4 ProjectionOf(const Camera& camera)
{
	const float aspect = camera.Aspect(), half = camera.orthographicSize;
	glm::mat4 projection = camera.isOrthographic
		? glm::orthoLH_NO(-half * aspect, half * aspect, -half, half, camera.nearPlane, camera.farPlane)
		: glm::perspectiveLH_NO(glm::radians(camera.fieldOfView), aspect, camera.nearPlane, camera.farPlane);
	// This negates the y row of the matrix, which also reverses the winding of triangles on the
	// screen.
	for (int i = 0; i < 4; ++i) projection[i][1] = -projection[i][1]; // the first row of a picture is the upper one
	return projection;
}

// Looks at x and y only. Bounds that merely share an edge with the part don't touch it.
bool Touches(const Bounds& bounds, const Rectangle& part)
{
	return bounds.min.x < part.Right() && bounds.max.x > part.x && bounds.min.y < part.Top() && bounds.max.y > part.y;
}

// Takes bounds in the camera's own space, where z is the distance in front of it.
bool Sees(const Camera& camera, const Bounds& fromCamera)
{
	if (fromCamera.IsEmpty() || fromCamera.max.z < camera.nearPlane || fromCamera.min.z > camera.farPlane) return false;
	// In perspective the view is measured at the far side of the bounds, where it is widest. At 90
	// degrees, bounds from depth 10 to 20 are tested against a half height of 20. So something
	// just outside may pass, but nothing visible is refused.
	const float halfHeight = camera.isOrthographic ? camera.orthographicSize : fromCamera.max.z * std::tan(glm::radians(camera.fieldOfView) * 0.5f);
	const glm::vec2 half(halfHeight * camera.Aspect(), halfHeight);
	return fromCamera.min.x < half.x && fromCamera.max.x > -half.x && fromCamera.min.y < half.y && fromCamera.max.y > -half.y;
}

}

void Stage::Enter(Renderer& renderer)
{
	s_Stage->renderers.push_back(&renderer);
	// The newcomer has no number yet, though the hierarchy may not have changed.
	s_Stage->orderVersion = 0;
}

void Stage::Leave(Renderer& renderer)
{
	// The others keep their numbers: a gap doesn't alter their order.
	std::erase(s_Stage->renderers, &renderer);
	// The key is an address, and a later renderer at the same one must not inherit this history.
	s_Stage->stillness.erase(&renderer);
}

void Stage::SortAsOne(SceneObject& drawing, bool isOne)
{
	if (isOne) s_Stage->drawings.insert(&drawing);
	else s_Stage->drawings.erase(&drawing);
	// Which drawing a renderer is sorted with is written down only in FindOrder.
	s_Stage->orderVersion = 0;
}

void Stage::KeepWhatStandsStill(SceneObject& below, bool isKept)
{
	if (isKept) s_Stage->stills.insert(&below);
	else s_Stage->stills.erase(&below);
	// FindOrder also adds and removes the stillness entries of the renderers below.
	s_Stage->orderVersion = 0;
}

void Stage::Enter(Camera& camera) { s_Stage->cameras.push_back(&camera); }

void Stage::Leave(Camera& camera)
{
	std::erase(s_Stage->cameras, &camera);
	s_Stage->stillPictures.erase(&camera);
}

Few<Camera*> Stage::Cameras()
{
	Few<Camera*> cameras;
	for (Camera* camera : s_Stage->cameras)
	{
		if (!camera->IsActiveAndEnabled()) continue;
		cameras.push_back(camera);
		// Puts the camera just added behind all of lower or equal depth, so the lowest depth is
		// drawn first and of equals the oldest. Depths 0, 2 and then 1 become 0, 1, 2.
		const auto behind = std::upper_bound(cameras.begin(), cameras.end() - 1, camera, [](const Camera* a, const Camera* b) { return a->depth < b->depth; });
		std::rotate(behind, cameras.end() - 1, cameras.end());
	}
	return cameras;
}

// The oldest active camera that shows the layer, whatever its depth; null if none does.
Camera* Stage::CameraThatShows(int layer)
{
	const auto shows = [layer](const Camera* camera) { return camera->IsActiveAndEnabled() && camera->layers & Layers::Bit(layer); };
	const auto& cameras = s_Stage->cameras;
	const auto found = std::find_if(cameras.begin(), cameras.end(), shows);
	return found == cameras.end() ? nullptr : *found;
}

// Numbers all objects as the hierarchy lists them. Only after it has changed.
void Stage::FindOrder()
{
	StageState& state = *s_Stage;
	if (state.orderVersion == SceneObject::OrderVersion()) return;
	state.orderVersion = SceneObject::OrderVersion();
	state.byOwner.clear();
	for (size_t i = 0; i < state.renderers.size(); ++i) state.byOwner.emplace_back(&state.renderers[i]->Owner(), i);
	// Sorted by owner and then by index, so that all renderers of an object lie side by side in
	// the order they entered, and the search below finds the first.
	std::sort(state.byOwner.begin(), state.byOwner.end());
	uint32_t count = 0;
	// A lambda can't call itself by name, so it is handed to itself. The drawing and the flag pass
	// down from parent to child.
	const auto number = [&](const auto& self, SceneObject& object, SceneObject* drawing, bool isKept) -> void
	{
		// Leaves out everything below as well; renderers there keep what they were given before.
		if (!object.IsActiveInHierarchy()) return;
		if (!drawing && state.drawings.contains(&object)) drawing = &object; // drawings may hold others: the outermost counts
		isKept = isKept || state.stills.contains(&object);
		auto each = std::lower_bound(state.byOwner.begin(), state.byOwner.end(), std::pair<const SceneObject*, size_t>(&object, 0));
		for (; each != state.byOwner.end() && each->first == &object; ++each)
		{
			Renderer* renderer = state.renderers[each->second];
			renderer->m_Order = ++count;
			renderer->m_SortedAs = drawing;
			// An entry that is already there keeps its count, so a change elsewhere in the
			// hierarchy doesn't make still things wait again.
			if (isKept) state.stillness.try_emplace(renderer);
			else state.stillness.erase(renderer);
		}
		for (SceneObject* child : object.Children()) self(self, *child, drawing, isKept);
	};
	// The count runs on from scene to scene, so a later scene lies above an earlier one at equal
	// depth.
	for (const Scene* scene : Scenes::All()) for (SceneObject* root : scene->Roots()) number(number, *root, nullptr, false);
}

// 0 unless it has looked the same for a while.
uint64_t Stage::StillLookOf(const Renderer& renderer, const Mesh& mesh, const glm::mat4& placed)
{
	const auto found = s_Stage->stillness.find(&renderer);
	if (found == s_Stage->stillness.end()) return 0;
	const glm::vec4 color = mesh.Colors().empty() ? glm::vec4(1) : mesh.Colors().front().Vector();
	const glm::vec4 place = mesh.Places().empty() ? glm::vec4(0) : mesh.Places().front();
	uint64_t look = MixHash(HashOf(&placed, sizeof placed), mesh.Version()); // a new mesh may lie where an old one did
	look = MixHash(MixHash(look, HashOf(&color, sizeof color)), HashOf(&place, sizeof place));
	look = MixHash(MixHash(look, uint64_t(reinterpret_cast<uintptr_t>(&mesh))), mesh.Points().size());
	if (renderer.m_SeenIn) look = MixHash(look, HashOf(&*renderer.m_SeenIn, sizeof(Rectangle)));
	for (const auto& material : renderer.m_Materials)
		look = MixHash(MixHash(look, uint64_t(reinterpret_cast<uintptr_t>(material.Get()))), material ? material->Version() : 0);
	Stillness& still = found->second;
	// Stores the new look and compares it with the old one in one step.
	if (std::exchange(still.look, look) != look)
	{
		// If it had stood still long enough to count, the next wait is four times as long: 8, 32,
		// 128, 512, then 1000. If it held for over 300 frames beyond its wait, it starts again at
		// 8. A change before the wait is over leaves the wait as it is.
		if (still.frames >= still.framesNeeded) still.framesNeeded = still.frames > still.framesNeeded + LongWhile ? FirstWait : std::min(still.framesNeeded * 4, LongestWait);
		still.frames = 0;
	}
	// With a wait of 8, the ninth equal frame is the first to count. The lowest bit is set because
	// 0 means that it isn't still.
	return ++still.frames > still.framesNeeded ? look | 1 : 0;
}

void Stage::FindWhatIsShown()
{
	// Comes first, since the drawing to sort by and the stillness entries are used below.
	FindOrder();
	StageState& state = *s_Stage;
	state.shown.clear();
	// A copy, because Enter and Leave change the list itself while meshes are asked for.
	state.asked = state.renderers;
	for (Renderer* renderer : state.asked)
	{
		const Mesh* mesh = nullptr;
		Log::Guard(renderer, [&] { mesh = renderer->MeshToDraw(); });
		if (!mesh || mesh->Triangles().empty()) continue;
		const glm::mat4 placed = renderer->PlaceToDraw();
		const Bounds bounds = mesh->GetBounds().Moved(placed);
		if (renderer->m_SeenIn && !Touches(bounds, *renderer->m_SeenIn)) continue;
		const glm::vec3 sortedAt = renderer->m_SortedAs ? glm::vec3(renderer->m_SortedAs->DrawnMatrix()[3]) : bounds.Centre();
		// The look is worked out only if something is kept still at all.
		state.shown.push_back({renderer, mesh, placed, bounds, sortedAt, state.stillness.empty() ? 0 : StillLookOf(*renderer, *mesh, placed)});
	}
}

void Stage::WriteCamera(FramePlan& plan, Camera& camera)
{
	StageState& state = *s_Stage;
	Pass pass = PassOf(camera);
	const Eye eye = EyeOf(camera, pass.viewport.w);
	const glm::mat4 view = ViewOf(eye);
	pass.camera = ProjectionOf(camera) * view;

	state.seen.clear();
	for (const Shown& shown : state.shown)
	{
		if (!(camera.layers & Layers::Bit(shown.renderer->Owner().Layer())) || !Sees(camera, shown.bounds.Moved(view))) continue;
		shown.renderer->m_IsSeen = true;
		// Comes before WriteView reads the mesh, but after bounds and still look were taken for
		// all cameras.
		shown.renderer->TurnTo(camera);
		const glm::dvec3 away = glm::dvec3(shown.sortedAt) - glm::dvec3(eye.position);
		// In perspective the distance counts, otherwise only the depth along the view. Two things
		// 10 deep, one of them 5 to the side, are at 10 and 11.18 in perspective, but both at 10
		// without it, where their order in the hierarchy decides.
		const double depth = eye.isPerspective ? glm::length(away) : glm::dot(away, glm::dvec3(eye.forward));
		const Rectangle* seenIn = shown.renderer->m_SeenIn ? &*shown.renderer->m_SeenIn : nullptr;
		const auto add = [&](const Material* material)
		{
			state.seen.push_back({{shown.mesh, MaterialOf(*shown.renderer, material), shown.placed, seenIn}, depth, shown.renderer->m_Order, shown.stillLook});
		};
		if (shown.renderer->m_Materials.empty()) add(nullptr);
		else for (const auto& material : shown.renderer->m_Materials) add(material);
	}
	StillPictures* stills = state.stillness.empty() ? nullptr : &state.stillPictures[&camera];
	WriteView(plan, pass, eye, state.seen, float(Time::SinceStart()), stills);
}

namespace
{

// 1 draws each frame, 3 every third, 0 none.
PerRun<int> s_DrawsEvery{1};

// Whether a later camera clears all that this one draws, as that of the start screen does while a scene loads below it.
bool IsWipedOut(const Few<Camera*>& cameras, size_t index)
{
	const Rectangle drawn = cameras[index]->PixelRectangle();
	// What goes into a texture is never wiped out by a camera that draws on the screen.
	return !cameras[index]->target && std::any_of(cameras.begin() + index + 1, cameras.end(), [&](const Camera* later)
	{
		const Rectangle cleared = later->PixelRectangle();
		// A single later camera must cover the whole rectangle; two that cover it only together
		// don't count.
		return !later->target && later->clears == Camera::Clear::Color && cleared.x <= drawn.x && cleared.y <= drawn.y
			&& cleared.Right() >= drawn.Right() && cleared.Top() >= drawn.Top();
	});
}

}

void Stage::DrawFrame()
{
	Frame& frame = TheFrame();
	const int every = *s_DrawsEvery;
	if (!frame.hasScreen || every == 0 || Time::FrameCount() % every) return;
	Painter::SetSize(frame.screen.x, frame.screen.y);
	FindWhatIsShown();
	TextureArrays::Upload();
	TextureArrays::CloseGaps();

	const Few<Camera*> cameras = Cameras();
	const auto hasAfterRender = [](const Camera* camera) { return camera->Get<IAfterRender>() != nullptr; };
	// A single such camera is enough to have all of them drawn one by one.
	const bool isDrawnInParts = std::any_of(cameras.begin(), cameras.end(), hasAfterRender);
	frame.plan.Clear();
	if (isDrawnInParts) Painter::BeginPicture();
	for (size_t i = 0; i < cameras.size(); ++i)
	{
		const size_t calls = frame.plan.calls.size();
		WriteCamera(frame.plan, *cameras[i]);
		// Only the calls of a wiped-out camera are taken back. Its pass stays in the plan, and
		// what it saw still counts as visible.
		if (isDrawnInParts) RunAfterRender(frame.plan, *cameras[i]);
		else if (IsWipedOut(cameras, i)) frame.plan.calls.resize(calls);
	}
	const auto& passes = frame.plan.passes;
	MaterialLook::PrepareWaiting(std::any_of(passes.begin(), passes.end(), [](const Pass& pass) { return pass.hasSolids; }));
	// If nothing has changed, the picture drawn before stays as it is and hasNewPicture isn't
	// raised.
	if (!isDrawnInParts && (frame.mustDraw || frame.textures != TextureArrays::Version() || !frame.plan.ShowsTheSameAs(frame.lastPlan)))
	{
		Painter::BeginPicture();
		Painter::Draw(frame.plan);
		frame.hasNewPicture = true;
	}
	frame.hasNewPicture |= isDrawnInParts;
	// After drawing in parts the plan has been emptied, so the next frame has nothing to be
	// compared with.
	frame.mustDraw = isDrawnInParts;
	frame.textures = TextureArrays::Version();
	std::swap(frame.plan, frame.lastPlan);
	// Comes last, so whatever the receivers change can't disturb the frame being drawn.
	TellWhoIsVisible();
}

// Draws what the plan holds so far and empties it, also for a camera that has no IAfterRender.
void Stage::RunAfterRender(FramePlan& plan, Camera& camera)
{
	Painter::Draw(plan);
	plan.Clear();
	for (IAfterRender* after : camera.Owner().GetAll<IAfterRender>())
	{
		const glm::ivec2 size = camera.target ? glm::ivec2(camera.target->Width(), camera.target->Height()) : TheFrame().screen;
		// One picture serves all cameras, so what a receiver gets is overwritten for the next one.
		Ref<RenderTexture>& picture = s_Stage->rendered;
		if (!picture) picture = RenderTexture::New(size.x, size.y, false, "Rendered");
		if (glm::ivec2(picture->Width(), picture->Height()) != size) picture->SetSize(size.x, size.y);
		const uint32_t from = camera.target ? TextureArrays::SlotOf(*camera.target).array->Name() : 0;
		// Copied again for each receiver, so a later one sees what an earlier one drew into the
		// target.
		Painter::CopyTarget(from, size, TextureArrays::SlotOf(*picture).array->Name());
		Log::Guard(&camera, [&] { after->OnRendered(*picture, camera.target); });
	}
}

// Draws one camera at once, outside the frame's turn, with a plan of its own so that the frame's
// plan isn't touched. This counts as one more frame for stillness, and whoever is seen here is
// visible at the next TellWhoIsVisible.
void Stage::Draw(Camera& camera)
{
	if (!TheFrame().hasScreen) return;
	TextureArrays::Upload();
	Painter::SetSize(TheFrame().screen.x, TheFrame().screen.y);
	FindWhatIsShown();
	FramePlan plan;
	WriteCamera(plan, camera);
	RunAfterRender(plan, camera);
	// The target may now differ from what the last plan says.
	TheFrame().mustDraw = true;
}

void Stage::TellWhoIsVisible()
{
	std::vector<Renderer*>& changed = s_Stage->changed;
	changed.clear();
	for (Renderer* renderer : s_Stage->renderers)
	{
		// Also clears the mark for the next frame. Only those whose state differs from the last
		// one go on.
		if (std::exchange(renderer->m_IsSeen, false) == renderer->m_IsVisible) continue;
		renderer->m_IsVisible = !renderer->m_IsVisible;
		changed.push_back(renderer);
	}
	// Told only after all flags are set, and from a separate list, as the receivers may make
	// renderers enter or leave.
	for (Renderer* renderer : changed) Lifecycle::SendVisible(renderer->Owner(), renderer->m_IsVisible);
}

glm::ivec2 Drawing::ScreenSize() { return TheFrame().screen; }

void Drawing::SetScreen(int width, int height)
{
	// Until this has been called once, DrawFrame and Draw do nothing.
	TheFrame().hasScreen = true;
	SetScreenSize(width, height);
}

void Drawing::SetScreenSize(int width, int height)
{
	const glm::ivec2 size(std::clamp(width, 1, Picture::LargestSide), std::clamp(height, 1, Picture::LargestSide));
	// Compared before the new size is stored; an earlier request to draw stays in force.
	TheFrame().mustDraw |= size != TheFrame().screen;
	TheFrame().screen = size;
}

static std::string GlAnswer(GLenum name)
{
	const auto* text = reinterpret_cast<const char*>(glGetString(name));
	return text ? text : ""; // nothing draws yet
}

std::string Drawing::Processor() { return GlAnswer(GL_RENDERER); }
std::string Drawing::ProcessorVendor() { return GlAnswer(GL_VENDOR); }
std::string Drawing::LibraryVersion() { return GlAnswer(GL_VERSION); }

bool Drawing::IsProcessorACard()
{
	const std::string name = Processor();
	// llvmpipe and softpipe are Mesa's renderers that work on the CPU. Without an answer there is
	// no card either.
	return !name.empty() && name.find("llvmpipe") == name.npos && name.find("softpipe") == name.npos;
}

int Drawing::ShaderLanguageVersion()
{
	const std::string text = GlAnswer(GL_SHADING_LANGUAGE_VERSION); // "OpenGL ES GLSL ES 3.20"
	const size_t number = text.find_first_of("0123456789");
	// "3.20" becomes 320. Rounded, since a product just below a whole number would lose one if it
	// were cut off. strtod stops at whatever follows the number.
	return number == text.npos ? 0 : int(std::lround(std::strtod(text.c_str() + number, nullptr) * 100));
}

// Returns the former value, so that a caller can put it back. Negative values become 0.
int Drawing::SetEvery(int nth) { return std::exchange(*s_DrawsEvery, std::max(nth, 0)); }
bool Drawing::HasNewPicture() { return TheFrame().hasNewPicture; }
void Drawing::ShowAgain() { TheFrame().hasNewPicture = true; }
void Drawing::DrawAgain() { TheFrame().mustDraw = true; }

void Drawing::ShowInWindow(int width, int height)
{
	Painter::ShowInWindow(width, height);
	TheFrame().hasNewPicture = false;
}

Picture Drawing::ReadScreen() { return Painter::Read(); }

void Drawing::Copy(Texture& from, RenderTexture* to, Material* through)
{
	Pass pass;
	glm::ivec2 size = ScreenSize();
	if (to)
	{
		size = {to->Width(), to->Height()};
		pass.targetArray = TextureArrays::SlotOf(*to).array->Name();
		pass.targetSize = uint64_t(size.x) << 32 | uint64_t(size.y);
	}
	pass.viewport = {0, 0, size.x, size.y};
	// The quad from -1 to 1 already fills the whole target; only y is turned over, as in
	// ProjectionOf.
	pass.camera[1][1] = -1;
	static PerRun<Ref<Material>> s_Copier;
	static PerRun<Ref<Mesh>> s_Quad;
	if (!*s_Copier) *s_Copier = Material::New();
	if (!*s_Quad) *s_Quad = Mesh::NewQuad({-1, -1, 2, 2});
	Material* material = through ? through : s_Copier->Get();
	material->SetMainTexture(&from);
	FramePlan plan;
	std::vector<SortedMesh> quad{{{*s_Quad, material, glm::mat4(1)}, 0, 0}};
	WriteView(plan, pass, Eye(), quad, float(Time::SinceStart()));
	Painter::Draw(plan);
	// Only after drawing, which still needs the texture. A material passed in comes back without a
	// main texture.
	material->SetMainTexture(nullptr);
	// The copy may have changed the screen without the frame's plan showing it.
	DrawAgain();
}

namespace
{

struct DrawsFrame {};

// This is what makes DrawFrame run: once the code is loaded, it joins the picture phase of the
// frame loop.
const LoadHook s_StageHook(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<DrawsFrame>(FramePhase::Picture, &Stage::DrawFrame); });

}

}
