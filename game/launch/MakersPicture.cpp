#include "MakersPicture.h"
#include "PhoneFace.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Ease.h>
#include <engine/core/Numbers.h>
#include <glm/gtc/constants.hpp>

namespace RadazTrovapark::Launch
{

REGISTER(MakersPicture)

using Radaz::Cameras::CameraManager;

namespace
{

constexpr float DiscTime = 0.2f, FlightTime = 0.35f, LetterTime = 0.25f, LetterDelay = 0.04f, SquashTime = 0.25f;
constexpr float NoseRadius = 30, PupilReach = 14;
constexpr float CardScale = 0.238f; // of the picture on the host's screen, in units of his head
const glm::vec2 Middle = Place(384, 622), Rays = Place(384, 600), Nose = Place(384, 600);

using Outline = std::vector<glm::vec2>;

Outline Rounded(glm::vec2 middle, glm::vec2 size, float corner)
{
	Outline outline;
	const glm::vec2 reach = size / 2.f - corner;
	for (int i = 0; i < 48; ++i)
	{
		const int quarter = i / 12;
		const glm::vec2 side(quarter == 0 || quarter == 3 ? 1 : -1, quarter < 2 ? 1 : -1);
		outline.push_back(middle + side * reach + corner * Direction(glm::half_pi<float>() * (float(quarter) + float(i % 12) / 11)));
	}
	return outline;
}

// The host's head, or the screen in it, round its middle: six curves that belong together.
Outline HeadOutline(glm::vec2 middle, float size)
{
	static constexpr glm::vec2 Curves[][4] = {{{113, 18}, {106, 76}, {74, 96}, {0, 96}}, {{0, 96}, {-74, 96}, {-106, 76}, {-113, 18}},
		{{-113, 18}, {-124, -62}, {-92, -92}, {0, -92}}, {{0, -92}, {92, -92}, {124, -62}, {113, 18}}};
	Outline outline;
	for (const auto& curve : Curves) for (int i = 0; i < 16; ++i)
	{
		const float t = float(i) / 16, u = 1 - t;
		outline.push_back(middle + size * (u * u * u * curve[0] + 3 * u * u * t * curve[1] + 3 * u * t * t * curve[2] + t * t * t * curve[3]));
	}
	return outline;
}

// How far it is from a place inside to the edge.
float Reach(const Outline& outline, glm::vec2 from, glm::vec2 way)
{
	const auto cross = [](glm::vec2 a, glm::vec2 b) { return a.x * b.y - a.y * b.x; };
	for (size_t i = 0; i < outline.size(); ++i)
	{
		const glm::vec2 a = outline[i] - from, b = outline[(i + 1) % outline.size()] - from;
		if (cross(way, a) > 0 || cross(way, b) <= 0) continue;
		const glm::vec2 side = b - a;
		return cross(a, side) / cross(way, side);
	}
	return 0;
}

Outline Between(const Outline& from, glm::vec2 fromMiddle, const Outline& to, glm::vec2 toMiddle, float t)
{
	constexpr int Points = 120;
	Outline between;
	for (int i = 0; i < Points; ++i)
	{
		const glm::vec2 way = Direction(glm::two_pi<float>() * float(i) / Points);
		between.push_back(glm::mix(fromMiddle + way * Reach(from, fromMiddle, way), toMiddle + way * Reach(to, toMiddle, way), t));
	}
	return between;
}

glm::vec2 BallAt(float time)
{
	constexpr float top = 0.55f, height = 295;
	const float t = std::clamp(time / FlightTime, 0.f, 1.f);
	const glm::vec2 from = OnSmile(Smile(1), 1);
	const float peak = Nose.y + height, fall = t < top ? (peak - from.y) * (t - top) * (t - top) / (top * top) : height * (t - top) * (t - top) / ((1 - top) * (1 - top));
	return {glm::mix(from.x, Nose.x, t), peak - fall};
}

float Share(float time, float from, float length) { return std::clamp((time - from) / length, 0.f, 1.f); }

}

void MakersPicture::OnWake()
{
	const Ref<Material> material = Material::New(Shader::Sprite(), Texture::White());
	for (const auto& [filter, mesh] : {std::pair(m_Behind, &m_Back), std::pair(m_Before, &m_Front)})
	{
		*mesh = Mesh::New("MakersPicture");
		filter->SetMesh(*mesh);
		filter->Get<MeshRenderer>()->SetSharedMaterial(material);
	}
	OnLateFrame();
}

void MakersPicture::OnLateFrame()
{
	const float height = 2 * CameraManager::Instance().MainCamera()->orthographicSize;
	const float off = m_Off > 0.95f ? 1 : m_Off; // the last line would be thinner than a pixel
	const glm::vec4 wanted(m_Time, m_Shrunk, off, height);
	const bool isMoving = m_Shrunk > 0 && off < 1; // with the head
	if (wanted == m_Drawn && !isMoving) return;
	m_Drawn = wanted;
	Draw();
	ShowLetters();
}

void MakersPicture::Draw()
{
	const float height = m_Drawn.w, off = m_Drawn.z, pixel = height / std::max(CameraManager::Instance().MainCamera()->PixelRectangle().height, 1.f);
	const float headSize = m_Head ? m_Head->WorldScale().x : 1;
	const glm::vec2 head = m_Head ? glm::vec2(m_Head->Position()) : Middle;
	const glm::vec2 origin = glm::mix(Middle, head + glm::vec2(0, 10) * headSize, m_Shrunk);
	const float scale = glm::mix(1.f, CardScale * headSize, m_Shrunk), squeeze = 1 - off;
	const auto place = [&](glm::vec2 point) { return origin + (point - Middle) * scale * glm::vec2(1, squeeze); };

	Owner().SetLocalPosition({0, 0, Owner().LocalPosition().z});
	FlatShapes back(pixel), front(pixel);
	const Arc smile = Smile(1 - 0.5f * std::sin(glm::pi<float>() * Share(m_Time, 0, 0.12f)) + 0.25f * std::sin(glm::pi<float>() * Share(m_Time, 0.12f, 0.16f)));
	const float grown = Eased(Ease::OutQuad, Share(m_Time, 0, DiscTime));
	if (m_Shrunk == 0)
	{
		DrawShell(back, height, grown < 1 ? Night : Cyan);
		if (grown < 1) for (const float eye : {226.f, 542.f}) DrawEye(back, eye, 1);
	}
	else if (off < 1)
	{
		const Outline phone = Rounded({0, 10}, {ScreenWidth, height - 20}, 184);
		for (const float step : {0.3f, 0.55f, 0.8f}) // what it looked like a moment ago
		{
			if (m_Shrunk < step) continue;
			Outline trail = Between(phone, {0, 10}, HeadOutline(head, headSize * 1.2f), head, step);
			trail.push_back(trail.front());
			back.Stroke(trail, 12, Shell.WithAlpha(0.3f * step * squeeze));
		}
		Outline shell = Between(phone, {0, 10}, HeadOutline(head, headSize), head, m_Shrunk);
		Outline shade = shell;
		for (glm::vec2& point : shade) point.y -= 20 * (1 - m_Shrunk);
		back.Fill(shade, ShellShade);
		back.Fill(std::move(shell), Shell);
	}
	const Outline whole = Rounded({0, 10}, {716, height - 72}, 158);
	Outline screen = m_Shrunk == 0 ? whole : Between(whole, {0, 10}, HeadOutline(head + glm::vec2(0, 3) * headSize, headSize * 0.82f), head + glm::vec2(0, 3) * headSize, m_Shrunk);
	if (m_Shrunk > 0 && off < 1) back.Fill(screen, Night);
	for (glm::vec2& point : screen) point.y = origin.y + (point.y - origin.y) * squeeze;

	if (off < 1 && grown > 0.02f) // the disc, with its rays, as far as the screen goes
	{
		const glm::vec2 middle = place(Rays);
		const float radius = 1000 * grown * scale;
		const auto edge = [&](float angle) { return middle + Direction(angle) * std::min(radius, std::max(Reach(screen, middle, Direction(angle)), 0.01f)); };
		Outline disc;
		for (int i = 0; i < 180; ++i) disc.push_back(edge(glm::two_pi<float>() * float(i) / 180));
		back.Fill(disc, Cyan);
		constexpr int Count = 14;
		constexpr float width = glm::two_pi<float>() / Count / 2;
		for (int ray = 0; ray < Count && grown > 0.1f && squeeze > 0.5f; ++ray)
		{
			Outline light{middle};
			for (int i = 0; i <= 5; ++i) light.push_back(edge(glm::half_pi<float>() + width * (2 * float(ray) - 0.5f + float(i) / 5)));
			back.Fill(light, Color::White.WithAlpha(0.22f));
		}
		if (m_Shrunk == 0) DrawGlint(back, height, Blend(Night, Cyan, grown));
	}
	if (off < 1)
	{
		Outline curve = smile.Until(1);
		for (glm::vec2& point : curve) point = place(point);
		back.Stroke(curve, 38 * scale * squeeze, Blend(Cyan, Night, grown));
	}

	// The ball flies behind the letters and lands in front of them.
	const float landed = Share(m_Time, FlightTime, SquashTime), sag = std::sin(glm::pi<float>() * landed) * (1 - landed) * 0.3f;
	for (float dot = 0.02f; dot < std::min(m_Time, FlightTime); dot += 0.019f)
		if (const float size = 1 - Share(m_Time, dot + 0.15f, 0.35f); size > 0) back.Disc(BallAt(dot), (6 + 12 * dot) * size, Color::White);
	if (off < 1 && !m_HasLostNose)
	{
		const float radius = glm::mix(BallRadius, NoseRadius, Share(m_Time, 0, FlightTime)) * scale;
		DrawBall(m_Time < FlightTime ? back : front, place(BallAt(m_Time)), radius, -11 - 18 * Share(m_Time, 0, FlightTime), glm::vec2(1 + sag, (1 - sag) * squeeze));
	}
	back.WriteTo(*m_Back);
	front.WriteTo(*m_Front);

	m_Letters->SetActive(off < 1);
	m_Letters->SetPosition({place(Place(384, 643.7f)), m_Letters->Position().z});
	m_Letters->SetLocalScale({0.84f * scale, 0.84f * scale * std::max(squeeze, 0.001f), 1});
}

// They pop up one after the other; the eyes follow the ball.
void MakersPicture::ShowLetters()
{
	int letter = 0;
	const glm::vec2 ball = (BallAt(m_Time) - Place(384, 643.7f)) / 0.84f;
	glm::vec2 eye{};
	for (SceneObject* part : m_Letters->Children())
	{
		const bool isPupil = part->Name().starts_with("maker-pupil");
		if (!isPupil) ++letter;
		if (part->Name().starts_with("maker-a")) eye = glm::vec2(part->LocalPosition()) + glm::vec2(52, 52);
		part->SetLocalScale(glm::vec3(Eased(Ease::OutBack, Share(m_Time, 0.05f + LetterDelay * float(letter), LetterTime))));
		if (isPupil) part->SetLocalPosition(glm::vec3(eye + PupilReach * Normalized(ball - eye), 0));
	}
}

}
