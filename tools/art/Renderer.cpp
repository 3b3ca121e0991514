/*
 * Draws SVG text into a pixel buffer with librsvg and cairo. The constructor points fontconfig at
 * a settings file through the environment of the whole process, so it belongs before the first
 * Render and before other threads start. Render keeps nothing in the object; drawings with texts
 * share one lock and wait for each other, others run side by side.
 */
#include "Renderer.h"
#include <cmath>
#include <cstdlib>
#include <fmt/format.h>
#include <fstream>
#include <librsvg/rsvg.h>
#include <memory>
#include <mutex>

SvgRenderer::SvgRenderer(const std::filesystem::path& fonts, const std::filesystem::path& workFolder)
{
	const auto settings = workFolder / "fonts.conf";
	// The stream closes at the end of this statement, so the file is complete when fontconfig
	// reads it.
	std::ofstream(settings) << fmt::format("<fontconfig><dir><![CDATA[{}]]></dir><cachedir><![CDATA[{}]]></cachedir></fontconfig>",
		fonts.string(), (workFolder / "fonts").string());
	setenv("FONTCONFIG_FILE", settings.c_str(), true);
}

Pixels SvgRenderer::Render(const std::string& svg, const std::string& nameForErrors) const
{
	static std::mutex s_Letters; // cairo can stop for ever when two threads ask for letters at once
	std::unique_lock<std::mutex> letters(s_Letters, std::defer_lock);
	if (svg.find("<text") != svg.npos) letters.lock();

	GError* error = nullptr;
	const auto check = [&](bool hasWorked)
	{
		if (hasWorked) return;
		const std::string message = error ? error->message : "it has no size";
		g_clear_error(&error);
		throw std::runtime_error(fmt::format("{}: {}", nameForErrors, message));
	};
	// The stream reads straight from svg without a copy.
	const std::unique_ptr<GInputStream, void (*)(void*)> text(g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr), g_object_unref);
	const std::unique_ptr<RsvgHandle, void (*)(void*)> drawing(
		rsvg_handle_new_from_stream_sync(text.get(), nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error), g_object_unref);
	check(drawing != nullptr);
	rsvg_handle_set_dpi(drawing.get(), 96);
	RsvgRectangle page{};
	check(rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &page.width, &page.height));

	// A size of 10.2 needs 11 pixels.
	Pixels pixels(int(std::ceil(page.width)), int(std::ceil(page.height)));
	const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface(cairo_image_surface_create_for_data(
		reinterpret_cast<unsigned char*>(pixels.data.data()), CAIRO_FORMAT_ARGB32, pixels.width, pixels.height, pixels.width * 4), cairo_surface_destroy);
	const std::unique_ptr<cairo_t, void (*)(cairo_t*)> pen(cairo_create(surface.get()), cairo_destroy);
	check(rsvg_handle_render_document(drawing.get(), pen.get(), &page, &error));
	cairo_surface_flush(surface.get());
	// 0x80402010 becomes 0x80102040: opacity and green stay, red and blue change places.
	for (uint32_t& pixel : pixels.data) pixel = (pixel & 0xFF00FF00) | (pixel >> 16 & 0xFF) | (pixel & 0xFF) << 16; // blue was the lowest byte
	return pixels;
}
