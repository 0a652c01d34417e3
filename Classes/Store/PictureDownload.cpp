/*
 * Fetches a picture in two steps: the request's digest decodes and saves the bytes, then the
 * closing callback makes a texture of them. Both share one optional, which stays empty when a step
 * fails, and then the requester hears nothing.
 */
#include "Store/PictureDownload.h"

#include "App/WebPages.h"
#include "files/Files.h"
#include "graphics/TextureCache.h"
#include "net/HttpClient.h"
#include "render/Image.h"

// 1,048,576 bytes. The request gets the same limit, and takePicture checks it again for bytes that
// reach it by another way.
static constexpr size_t mostBytes = 1 << 20;
static constexpr int longestSide = 1024;

std::optional<Image> takePicture(const std::filesystem::path& file, std::span<const uint8_t> bytes) {
    auto image = bytes.size() <= mostBytes ? Image::decode(bytes, longestSide) : std::nullopt;
    // An image that can't be saved counts as none, so a picture that arrives has its file too.
    return image && saveImage(*image, file) ? std::move(image) : std::nullopt;
}

void fetchPicture(const std::string& address, const std::string& file, const Ref<Object>& requester,
                  std::function<void(const Ref<Texture>&)> arrived) {
    if (!isWebPage(address)) return;
    auto picture = std::make_shared<std::optional<Image>>();
    const auto digest = [picture, path = files().writableFolder() / file](const HttpResponse& response) {
        *picture = takePicture(path, response.body);
    };
    httpClient().get({.url = address, .sizeLimit = mostBytes, .digest = digest}, requester,
                     [picture, file, arrived = std::move(arrived)](const HttpResponse&) {
                         if (!*picture) return;
                         textureCache().remove(file);  // an older one of that name
                         arrived(Texture::create(**picture));
                     });
}
