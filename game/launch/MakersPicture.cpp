/*
 * Draws the whole picture anew from a few values, so a clip can set any moment without the ones
 * before it. OnLateFrame compares these values with those last drawn and, if needed, calls Draw
 * and then ShowLetters. Draw puts them into a Card, which maps places on the full phone screen to
 * wherever that screen is now, and the drawing functions add their shapes to one mesh behind the
 * letters and one before them. Shapes added later cover earlier ones, so the order of calls in
 * Draw matters.
 */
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
constexpr float GiveTime = 0.12f, SwingTime = 0.16f; // of the smile that throws the ball
constexpr float SmileWidth = 38;
constexpr float DiscRadius = 1000; // beyond all edges
constexpr int RayCount = 14;
constexpr float NoseRadius = 30, PupilReach = 14;
constexpr float SparkEvery = 0.019f, SparkStays = 0.1f, SparkFades = 0.25f; // seconds, of what the ball leaves behind
constexpr float LetterScale = 0.84f;
const glm::vec2 Middle = Place(384, 622), Rays = Place(384, 600), Nose = Place(384, 600), Letters = Place(384, 643.7f);

// These repeat the numbers in DrawShell. DrawPhone hands over to DrawShrinkingPhone as soon as
// m_Shrunk leaves 0, and the outline would jump there if only one side were changed.
const glm::vec2 PhoneMiddle{0, 10};
constexpr float PhoneCorner = 184, ScreenCorner = 158;
constexpr float PhoneMargin = 20, ScreenMargin = 72; // above and below together
constexpr float ScreenWidthInPhone = 716;
constexpr float ShadeWidth = 20; // of the phone's lower edge
constexpr float TrailWidth = 12, TrailSize = 1.2f;

// In units of the host's head, from its middle.
constexpr float CardScale = 0.238f, ScreenSize = 0.82f;
constexpr glm::vec2 CardPlace{0, 10}, ScreenPlace{0, 3};

using Outline = std::vector<glm::vec2>;

// Twelve points for each corner, both ends included, counterclockwise from the right. The straight
// sides arise between the corners. The order matters, for Reach finds edges by it.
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
		// t stays below 1, because the next curve begins with the point in which this one ends.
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
		// Takes the one edge that passes the ray from its right to its left, which is where a
		// counterclockwise outline is left. A corner exactly on the ray counts for one edge only.
		// With a = (2, -1), b = (2, 1) and the way (1, 0), the result is 4 / 2 = 2. The outline
		// must be such that each ray from the inside leaves it once.
		if (cross(way, a) > 0 || cross(way, b) <= 0) continue;
		const glm::vec2 side = b - a;
		return cross(a, side) / cross(way, side);
	}
	return 0;
}

// Outlines with different numbers of points can't be blended point by point, so both are measured
// anew in the same 120 directions from their own middles. 0 gives the first shape, 1 the second.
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

// Two half parabolas that meet at the peak, 295 above the nose, after 0.55 of the flight (about
// 0.19 seconds). The first starts at the right end of the smile, the second ends on the nose.
// Sideways the ball moves evenly, and times outside the flight give its ends.
glm::vec2 BallAt(float time)
{
	constexpr float top = 0.55f, height = 295;
	const float t = std::clamp(time / FlightTime, 0.f, 1.f);
	const glm::vec2 from = OnSmile(Smile(1), 1);
	const float peak = Nose.y + height, fall = t < top ? (peak - from.y) * (t - top) * (t - top) / (top * top) : height * (t - top) * (t - top) / ((1 - top) * (1 - top));
	return {glm::mix(from.x, Nose.x, t), peak - fall};
}

// How much of a stretch of time has passed, 0 before and 1 after it: Share(0.3, 0.2, 0.4) is 0.25.
// The length must not be 0.
float Share(float time, float from, float length) { return std::clamp((time - from) / length, 0.f, 1.f); }
float Swing(float share) { return std::sin(glm::pi<float>() * share); } // there and back

// What all of it lies on: first the phone's whole screen, then that of the host's head.
struct Card
{
	float windowHeight;
	glm::vec2 head;
	float headSize;
	float shrunk;  // 0 to 1
	float squeeze; // 1 to 0: switched off like an old television

	glm::vec2 Origin() const { return glm::mix(Middle, head + CardPlace * headSize, shrunk); }
	float Scale() const { return glm::mix(1.f, CardScale * headSize, shrunk); }
	// Unshrunk and switched on, this returns the point itself. Fully shrunk at a head size of 1, a
	// point 100 to the right of Middle comes to lie 23.8 to the right of the origin.
	glm::vec2 PlaceOf(glm::vec2 point) const { return Origin() + (point - Middle) * Scale() * glm::vec2(1, squeeze); }

	// howShrunk is separate from the card's own value so that the trail can ask for earlier
	// stages. The size applies to the head's end of the blend alone.
	Outline Shell(float size, float howShrunk) const
	{
		return Between(Rounded(PhoneMiddle, {ScreenWidth, windowHeight - PhoneMargin}, PhoneCorner), PhoneMiddle, HeadOutline(head, headSize * size), head, howShrunk);
	}

	Outline Screen() const
	{
		const Outline whole = Rounded(PhoneMiddle, {ScreenWidthInPhone, windowHeight - ScreenMargin}, ScreenCorner);
		const glm::vec2 middle = head + ScreenPlace * headSize;
		// At 0 the outline is taken as it is, since measuring it anew would change its round
		// corners slightly.
		return shrunk == 0 ? whole : Between(whole, PhoneMiddle, HeadOutline(middle, headSize * ScreenSize), middle, shrunk);
	}
};

void DrawPhone(FlatShapes& shapes, const Card& card, float grown)
{
	DrawShell(shapes, card.windowHeight, grown < 1 ? Night : Cyan);
	if (grown < 1) for (const float eye : {226.f, 542.f}) DrawEye(shapes, eye, 1);
}

// On its way to the head it leaves behind what it looked like a moment ago.
void DrawShrinkingPhone(FlatShapes& shapes, const Card& card)
{
	for (const float step : {0.3f, 0.55f, 0.8f})
	{
		if (card.shrunk < step) continue;
		Outline trail = card.Shell(TrailSize, step);
		// The first point again, so that the line closes.
		trail.push_back(trail.front());
		shapes.Stroke(trail, TrailWidth, Shell.WithAlpha(0.3f * step * card.squeeze));
	}
	Outline shell = card.Shell(1, card.shrunk);
	Outline shade = shell;
	// The shade slides under the shell on the way: 20 units show at the start, 10 halfway, none at
	// the head.
	for (glm::vec2& point : shade) point.y -= ShadeWidth * (1 - card.shrunk);
	shapes.Fill(shade, ShellShade);
	shapes.Fill(std::move(shell), Shell);
	shapes.Fill(card.Screen(), Night);
}

// It grows as far as the screen goes, and has rays.
void DrawDisc(FlatShapes& shapes, const Card& card, float grown)
{
	constexpr int Edges = 180, EdgesOfRay = 5;
	// Half of a ray's share of the circle, so light and gap are equally wide: about 12.9 degrees
	// each with 14 rays.
	constexpr float RayWidth = glm::two_pi<float>() / RayCount / 2;
	Outline screen = card.Screen();
	// The same squeeze about the same height as in PlaceOf, or the disc would part from the smile
	// and the nose.
	for (glm::vec2& point : screen) point.y = card.Origin().y + (point.y - card.Origin().y) * card.squeeze;
	const glm::vec2 middle = card.PlaceOf(Rays);
	const float radius = DiscRadius * grown * card.Scale();
	// The disc stops at the screen's edge. Reach can give 0 or less once the middle of the rays
	// lies outside the squeezed screen, and the lower limit keeps the shape from folding over.
	const auto edge = [&](float angle) { return middle + Direction(angle) * std::min(radius, std::max(Reach(screen, middle, Direction(angle)), 0.01f)); };

	Outline disc;
	for (int i = 0; i < Edges; ++i) disc.push_back(edge(glm::two_pi<float>() * float(i) / Edges));
	shapes.Fill(disc, Cyan);
	for (int ray = 0; ray < RayCount && grown > 0.1f && card.squeeze > 0.5f; ++ray)
	{
		Outline light{middle};
		// The first ray is centred on straight up, and each further one follows two widths later.
		for (int i = 0; i <= EdgesOfRay; ++i) light.push_back(edge(glm::half_pi<float>() + RayWidth * (2 * float(ray) - 0.5f + float(i) / EdgesOfRay)));
		shapes.Fill(light, Color::White.WithAlpha(0.22f));
	}
}

// It gives way below the ball, and swings back.
void DrawSmile(FlatShapes& shapes, const Card& card, float time, float grown)
{
	// The depth falls from 1 to 0.5 at 0.06 seconds, is back at 1 at 0.12, swings to 1.25 at 0.2
	// and rests at 1 from 0.28 on.
	Outline curve = Smile(1 - 0.5f * Swing(Share(time, 0, GiveTime)) + 0.25f * Swing(Share(time, GiveTime, SwingTime))).Until(1);
	for (glm::vec2& point : curve) point = card.PlaceOf(point);
	// The line darkens as the disc grows, for cyan on the cyan disc couldn't be seen.
	shapes.Stroke(curve, SmileWidth * card.Scale() * card.squeeze, Blend(Cyan, Night, grown));
}

// The ball shrinks from 38 to 30 in flight and turns on from -11, the angle in which the start
// screen leaves it. After landing it is squashed for a quarter of a second: halfway through, it is
// 15 percent wider and flatter.
void DrawNose(FlatShapes& shapes, const Card& card, float time)
{
	const float flown = Share(time, 0, FlightTime), landed = Share(time, FlightTime, SquashTime), sag = Swing(landed) * (1 - landed) * 0.3f;
	DrawBall(shapes, card.PlaceOf(BallAt(time)), glm::mix(BallRadius, NoseRadius, flown) * card.Scale(), -11 - 18 * flown, {1 + sag, (1 - sag) * card.squeeze});
}

// No spark is stored: each has a fixed moment of birth, from which its place and size follow. The
// one born at 0.02 begins to fade at 0.12 and has gone at 0.37.
void DrawSparks(FlatShapes& shapes, float time)
{
	for (float left = 0.02f; left < std::min(time, FlightTime); left += SparkEvery)
		if (const float size = 1 - Share(time, left + SparkStays, SparkFades); size > 0) shapes.Disc(BallAt(left), (6 + 12 * left) * size, Color::White);
}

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
	// Draws at once, so that the meshes aren't empty until the first late frame. m_Drawn starts at
	// -1, which no height of the window equals.
	OnLateFrame();
}

void MakersPicture::OnLateFrame()
{
	const float height = 2 * CameraManager::Instance().MainCamera()->orthographicSize;
	const float off = m_Off > 0.95f ? 1 : m_Off; // the last line would be thinner than a pixel
	const glm::vec4 wanted(m_Time, m_Shrunk, off, height);
	// The head can move while the four values stay the same, so the picture is drawn every frame
	// as long as it hangs on the head and can be seen.
	const bool isMoving = m_Shrunk > 0 && off < 1; // with the head
	if (wanted == m_Drawn && !isMoving) return;
	m_Drawn = wanted;
	Draw();
	ShowLetters();
}

void MakersPicture::Draw()
{
	// The squeeze comes from m_Drawn, where an m_Off above 0.95 already counts as 1. Without a
	// head the card shrinks in place.
	const Card card{m_Drawn.w, m_Head ? glm::vec2(m_Head->Position()) : Middle, m_Head ? m_Head->WorldScale().x : 1, m_Shrunk, 1 - m_Drawn.z};
	// Units for each pixel of the window; the lower limit prevents a division by zero.
	const float pixel = card.windowHeight / std::max(CameraManager::Instance().MainCamera()->PixelRectangle().height, 1.f);
	const float grown = Eased(Ease::OutQuad, Share(m_Time, 0, DiscTime));
	const bool isOn = card.squeeze > 0;
	// The shapes are worked out in places of the world, so the owner must add no offset of its
	// own. Its depth stays.
	Owner().SetLocalPosition({0, 0, Owner().LocalPosition().z});
	FlatShapes back(pixel), front(pixel);
	if (m_Shrunk == 0) DrawPhone(back, card, grown);
	else if (isOn) DrawShrinkingPhone(back, card);
	if (isOn && grown > 0.02f)
	{
		DrawDisc(back, card, grown);
		if (m_Shrunk == 0) DrawGlint(back, card.windowHeight, Blend(Night, Cyan, grown));
	}
	if (isOn) DrawSmile(back, card, m_Time, grown);
	DrawSparks(back, m_Time);
	if (isOn && !m_HasLostNose) DrawNose(m_Time < FlightTime ? back : front, card, m_Time); // it flies behind the letters and lands in front of them
	// Both are written even when one has no shapes, so that a nose drawn earlier doesn't stay in
	// front.
	back.WriteTo(*m_Back);
	front.WriteTo(*m_Front);

	m_Letters->SetActive(isOn);
	m_Letters->SetPosition({card.PlaceOf(Letters), m_Letters->Position().z});
	const float scale = LetterScale * card.Scale();
	m_Letters->SetLocalScale({scale, scale * std::max(card.squeeze, 0.001f), 1});
}

// They pop up one after the other; the eyes follow the ball.
void MakersPicture::ShowLetters()
{
	int letter = 0;
	// The ball's place in the letters' own units, for the pupils are moved in those.
	const glm::vec2 ball = (BallAt(m_Time) - Letters) / LetterScale;
	glm::vec2 eye{};
	for (SceneObject* part : m_Letters->Children())
	{
		const bool isPupil = part->Name().starts_with("maker-pupil");
		if (!isPupil) ++letter;
		// A pupil uses the eye and the number of the letter before it, so it has to come after its
		// letter among the children, and pops up together with it.
		if (part->Name().starts_with("maker-a")) eye = glm::vec2(part->LocalPosition()) + glm::vec2(52, 52);
		// The first letter starts at 0.09 seconds and the fifth at 0.25; each takes a quarter of a
		// second.
		part->SetLocalScale(glm::vec3(Eased(Ease::OutBack, Share(m_Time, 0.05f + LetterDelay * float(letter), LetterTime))));
		if (isPupil) part->SetLocalPosition(glm::vec3(eye + PupilReach * Normalized(ball - eye), 0));
	}
}

}
