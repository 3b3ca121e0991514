/*
 * Moves particles along and writes them all into one mesh. Advance moves the living, removes the
 * old and begins new ones, at a rate and in bursts; Begin places a newcomer and lets it catch up
 * on its age. A change of the particles clears m_IsWritten, and MeshToDraw writes the mesh again
 * when it is asked for, while TurnTo writes it when the camera's view has changed. Without isLocal
 * the particles live in the coordinates of space, or of the world.
 */
#include "ParticleSystem.h"
#include <algorithm>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <engine/text/Font.h>
#include <engine/text/FontFile.h>
#include <engine/text/LetterMesh.h>
#include <glm/gtc/constants.hpp>

namespace Engine
{

REGISTER(ParticleSystem)

namespace
{

constexpr char32_t Dot = U'●'; // sharp at any size, and drawn together with the texts round it

// One unit large, round its middle.
Mesh* NewDot()
{
	Mesh* mesh = Mesh::New("Dot");
	if (!Font::Main()) return mesh;
	const auto& glyphs = Font::Main()->Letters().glyphs;
	const auto found = glyphs.find(Dot);
	if (found == glyphs.end()) return mesh;
	const Glyph& glyph = found->second;
	const float size = 1 / (glyph.width - 2 * FontFile::Reach / FontFile::LetterSize);
	const glm::vec2 middle = glm::vec2(glyph.left + glyph.width / 2, glyph.bottom + glyph.height / 2) * size;
	LetterMesh(*mesh, 1).Add({&glyph, -middle, size, Color::White, false, false}, 0, Color::White);
	return mesh;
}

float Between(glm::vec2 range, RandomGenerator& random) { return random.Range(range.x, range.y); }

uint64_t NextSeed() // effects that start together must not look the same
{
	static PerRun<uint64_t> s_Count;
	return ++*s_Count;
}

}

void ParticleSystem::OnWake()
{
	m_Random = RandomGenerator(NextSeed());
	m_Alive.reserve(size_t(std::max(mostAlive, 0)));
	// The dot is a letter, so it needs the font's material.
	if (pictures.empty() && !SharedMaterial() && Font::Main()) SetSharedMaterial(Font::Main()->GetMaterial());
}

void ParticleSystem::OnEnable() { if (playsAtOnce) Play(); }

void ParticleSystem::Play()
{
	if (m_State == State::Playing) return;
	// From a pause it goes on where it was, without a new burst.
	if (std::exchange(m_State, State::Playing) == State::Paused) return;
	m_Time = m_Due = 0;
	Emit(burst);
}

void ParticleSystem::Pause()
{
	if (m_State == State::Playing) m_State = State::Paused;
}

// Those that live move on and age, since Advance goes on in this state.
void ParticleSystem::Stop() { m_State = State::Stopped; }

void ParticleSystem::Clear()
{
	m_Alive.clear();
	m_IsWritten = false;
}

// Those that come together share the directions evenly, or there would be holes in the burst.
void ParticleSystem::Emit(int count)
{
	// In a burst of 4 the second one falls between 0.25 and 0.5 of the spread.
	for (int i = 0; i < count; ++i) Begin(0, (float(i) + m_Random.Value()) / float(count));
}

void ParticleSystem::OnLateFrame()
{
	if (m_State != State::Paused && IsAlive()) Advance(Time::Frame());
}

// Whoever lives in an object's space goes with it, or when another one takes its place.
void ParticleSystem::SettleIn()
{
	if (std::exchange(m_LivesIn, Space()) != Space()) Clear();
}

void ParticleSystem::Advance(float seconds)
{
	if (!(seconds > 0)) return;
	SettleIn();
	m_IsWritten = false;
	// Before new ones begin, for Begin moves those by their own age and they must not move twice.
	for (Particle& each : m_Alive) Move(each, seconds);
	std::erase_if(m_Alive, [](const Particle& each) { return each.age >= each.lifetime; });
	if (m_State != State::Playing) return;

	float emitting = seconds;
	m_Time += seconds;
	while (m_Time >= duration)
	{
		// A duration of 0 would never use up the time, so it ends here even when looping.
		if (!isLooping || duration <= 0)
		{
			// If 0.05 seconds bring the time to 2.03 of 2, emission gets 0.02.
			emitting -= std::min(m_Time - duration, emitting);
			m_State = State::Stopped;
			break;
		}
		m_Time -= duration;
		Emit(burst);
	}
	// Spread over the time that has passed, or they would come in rows.
	m_Due += std::max(emissionRate, 0.f) * emitting;
	// The fraction stays for later: 25 a second at 0.05 seconds are 1.25, so one begins and 0.25
	// is kept.
	const float wanted = std::floor(m_Due);
	m_Due -= wanted;
	// Limited while still a float, since a large one would not fit into an int. Two in 0.1 seconds
	// begin with ages of 0.025 and 0.075.
	for (int i = 0, count = int(std::min(wanted, float(mostAlive))); i < count; ++i) Begin(seconds * (float(i) + 0.5f) / float(count), m_Random.Value());
}

glm::vec3 ParticleSystem::Heading(float partOfSpread)
{
	const float middle = glm::radians(direction), half = glm::radians(spread) / 2;
	if (!isInDepth)
	{
		const float heading = middle + half * (2 * partOfSpread - 1);
		return {std::cos(heading), std::sin(heading), 0};
	}
	const glm::vec3 axis(std::cos(middle), std::sin(middle), 0), aside(-axis.y, axis.x, 0), away(0, 0, 1);
	// Along is the cosine of the angle to the axis, and equal steps of it cover equal areas: with
	// a spread of 180, a part of 0.5 gives 0.5, which is 60 degrees.
	const float along = 1 - partOfSpread * (1 - std::cos(half)), out = std::sqrt(std::max(1 - along * along, 0.f)); // evenly over the cone's cap
	const float round = m_Random.Range(0, glm::two_pi<float>());
	return axis * along + (aside * std::cos(round) + away * std::sin(round)) * out;
}

void ParticleSystem::Begin(float age, float partOfSpread)
{
	SettleIn();
	if (Count() >= mostAlive) return;
	const glm::vec3 ahead = Heading(partOfSpread);
	Particle made;
	made.place = area * glm::vec3(m_Random.Range(-1, 1), m_Random.Range(-1, 1), area.z != 0 ? m_Random.Range(-1, 1) : 0) + ahead * radius;
	made.speed = ahead * Between(startSpeed, m_Random);
	made.size = Between(startSize, m_Random);
	made.angle = Between(startAngle, m_Random);
	made.spin = Between(spin, m_Random);
	made.lifetime = Between(startLifetime, m_Random);
	made.age = 0;
	made.scale = 1;
	made.color = colors.empty() ? startColor : startColor * colors[size_t(m_Random.Value() * float(colors.size()))];
	made.picture = int(m_Random.Value() * float(pictures.size()));
	if (!isLocal)
	{
		// From the owner to the world, then into space if there is one. The speed takes the matrix
		// without its shift, and the scale is read off the x axis, as if all three were alike.
		const glm::mat4 placed = space ? glm::inverse(space->WorldMatrix()) * Owner().WorldMatrix() : Owner().WorldMatrix();
		made.place = glm::vec3(placed * glm::vec4(made.place, 1));
		made.speed = glm::mat3(placed) * made.speed;
		made.scale = glm::length(glm::vec3(placed[0]));
		made.size *= made.scale;
	}
	Move(made, age);
	// In a long frame it may have outlived itself already.
	if (made.age >= made.lifetime) return;
	m_Alive.push_back(made);
	m_IsWritten = false;
}

void ParticleSystem::Move(Particle& particle, float seconds) const
{
	particle.speed += gravity * (particle.scale * seconds);
	// Exponential, so that two steps of 0.05 seconds slow it as much as one of 0.1.
	particle.speed *= std::exp(-drag * seconds);
	particle.place += particle.speed * seconds;
	particle.angle += particle.spin * seconds;
	particle.age += seconds;
}

const Mesh& ParticleSystem::Picture(int number) const
{
	if (size_t(number) < pictures.size() && pictures[number]) return *pictures[number];
	static PerRun<Ref<Mesh>> s_Dot;
	if (!*s_Dot) *s_Dot = NewDot();
	return **s_Dot;
}

ParticleSystem::View ParticleSystem::ViewOf(const Camera* camera) const
{
	if (!isInDepth || !camera) return {};
	// The camera's axes and place as seen from the particles' space; normalizing takes the scale
	// out.
	const glm::mat4 placed = glm::inverse(PlaceToDraw()) * camera->Owner().DrawnMatrix();
	return {glm::normalize(glm::vec3(placed[0])), glm::normalize(glm::vec3(placed[1])), glm::normalize(glm::vec3(placed[2])), glm::vec3(placed[3]), !camera->isOrthographic};
}

// Written for the camera that saw them last: as a rule it is the only one.
const Mesh* ParticleSystem::MeshToDraw() const
{
	if (!m_IsWritten) WriteMesh(ViewOf(m_SeenBy.Get()));
	return &m_Mesh;
}

void ParticleSystem::TurnTo(const Camera& camera) const
{
	if (!isInDepth) return;
	m_SeenBy = &camera;
	if (const View view = ViewOf(&camera); !(view == m_WrittenFor)) WriteMesh(view);
}

void ParticleSystem::WriteMesh(const View& view) const
{
	m_IsWritten = true;
	m_WrittenFor = view;
	const Mesh::Lists to = m_Mesh.Rewrite();
	for (const Particle& each : m_Alive)
	{
		// Stays below 1, and lifetime above 0, because Begin and Advance drop whoever has reached
		// its lifetime.
		const float part = each.age / each.lifetime;
		const float size = each.size * (sizeOverLife.Keys().empty() ? 1 : sizeOverLife(part));
		const Color color = colorOverLife.keys.empty() ? each.color : each.color * colorOverLife.At(part);

		glm::vec3 right = view.right, up = view.up;
		if (looksAhead || streak > 0)
		{
			const glm::vec3 sight = view.isPerspective ? glm::normalize(each.place - view.eye) : view.forward;
			const glm::vec3 across = glm::cross(sight, each.speed);
			// Right becomes the flight as it is seen from the eye. Whoever flies straight along
			// the sight has no such direction and keeps the view's axes.
			if (const float length = glm::length(across); length > 1e-6f) up = across / length, right = glm::cross(up, sight);
		}
		else if (each.angle != 0)
		{
			const float angle = glm::radians(each.angle), cosine = std::cos(angle), sine = std::sin(angle);
			right = view.right * cosine + view.up * sine;
			up = view.up * cosine - view.right * sine;
		}
		// Speed 100 and streak 0.1 pull the points left of the picture's middle 10 back.
		const glm::vec3 tail = each.speed * -streak;

		const Mesh& picture = Picture(each.picture);
		const auto first = uint32_t(to.points.size());
		for (const glm::vec3& point : picture.Points())
			to.points.push_back(each.place + (right * point.x + up * point.y + view.forward * point.z) * size + (point.x < 0 ? tail : glm::vec3(0)));
		to.places.insert(to.places.end(), picture.Places().begin(), picture.Places().end());
		to.letterEdges.insert(to.letterEdges.end(), picture.LetterEdges().begin(), picture.LetterEdges().end());
		to.colors.resize(to.points.size(), color);
		for (const uint32_t corner : picture.Triangles()) to.triangles.push_back(first + corner);
	}
}

glm::mat4 ParticleSystem::PlaceToDraw() const
{
	const SceneObject* in = Space();
	return in ? in->DrawnMatrix() : glm::mat4(1);
}

Bounds ParticleSystem::LocalBounds() const
{
	const Bounds bounds = MeshToDraw()->GetBounds();
	if (isLocal) return bounds;
	// The mesh lies in space or in the world, so its bounds go through the world into the owner's
	// own coordinates.
	return bounds.Moved(glm::inverse(Owner().WorldMatrix()) * (space ? space->WorldMatrix() : glm::mat4(1)));
}

}
