/*
 * Turns clips into Ogg Vorbis bytes and back into samples, in memory. EncodeVorbis feeds a clip in
 * portions to an Encoder, which gathers finished pages in its file, and ends it with an empty
 * portion. CountVorbisFrames reads the length straight from the page heads without the library.
 * VorbisReader decodes through callbacks over bytes that it doesn't own, and gives two channels
 * even where the sound has one.
 */
#include "Engine/Sound/VorbisSound.h"

#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

constexpr float kQuality = .2f;  // from -0.1 to 1
// It is written into the pages, so it has to be fixed for the same clip to give the same bytes.
constexpr int kStreamNumber = 1;

// Compares exactly, so the slightest difference keeps both channels. The samples must come in
// whole pairs; a clip without samples counts as one channel.
bool HasOneChannel(const SoundClip& clip) {
  for (size_t i = 0; i < clip.samples.size(); i += SoundClip::kChannels) {
    if (clip.samples[i] != clip.samples[i + 1]) return false;
  }
  return true;
}

void Append(Bytes& file, const ogg_page& page) {
  file.insert(file.end(), page.header, page.header + page.header_len);
  file.insert(file.end(), page.body, page.body + page.body_len);
}

// What the packets of one sound are written with, from its head to its end.
class Encoder {
 public:
  explicit Encoder(int channels) : m_channels(channels) {
    vorbis_info_init(&m_info);
    if (vorbis_encode_init_vbr(&m_info, channels, SoundClip::kFramesPerSecond, kQuality) != 0) {
      // The destructor doesn't run for an object whose constructor throws, so the info has to be
      // cleared here.
      vorbis_info_clear(&m_info);
      throw GameError("the sound can't be encoded");
    }
    vorbis_analysis_init(&m_analysis, &m_info);
    vorbis_block_init(&m_analysis, &m_block);
    ogg_stream_init(&m_pages, kStreamNumber);
    WriteHead();
  }
  Encoder(const Encoder&) = delete;
  ~Encoder() {
    ogg_stream_clear(&m_pages);
    vorbis_block_clear(&m_block);
    vorbis_dsp_clear(&m_analysis);
    // The info goes last, as the analysis state still points to it.
    vorbis_info_clear(&m_info);
  }

  // No frames end the sound.
  void Write(std::span<const float> samples) {
    const size_t frames = samples.size() / SoundClip::kChannels;
    // The closing call brings no frames, but still asks for room for one. It is the count of 0
    // given to vorbis_analysis_wrote below that tells the library that the sound is over.
    float** buffer = vorbis_analysis_buffer(&m_analysis, static_cast<int>(std::max<size_t>(frames, 1)));
    for (size_t i = 0; i < frames; ++i) {
      for (int channel = 0; channel < m_channels; ++channel) {
        // With one channel the left sample is taken and the right one, which is equal, is passed
        // over.
        buffer[channel][i] = samples[i * SoundClip::kChannels + channel];
      }
    }
    vorbis_analysis_wrote(&m_analysis, static_cast<int>(frames));
    ogg_packet packet;
    // The library hands out a block once it has enough frames for it and keeps the rest, so a call
    // may yield several blocks or none.
    while (vorbis_analysis_blockout(&m_analysis, &m_block) == 1) {
      vorbis_analysis(&m_block, nullptr);
      vorbis_bitrate_addblock(&m_block);
      while (vorbis_bitrate_flushpacket(&m_analysis, &packet) == 1) ogg_stream_packetin(&m_pages, &packet);
    }
    ogg_page page;
    while (ogg_stream_pageout(&m_pages, &page) != 0) Append(file, page);
  }

  Bytes file;

 private:
  // Flushing ends the page after the three head packets, so that the sound itself starts on a new
  // one, as the format demands.
  void WriteHead() {
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    const ScopeExit clearComment([&comment] { vorbis_comment_clear(&comment); });
    ogg_packet packets[3];
    vorbis_analysis_headerout(&m_analysis, &comment, &packets[0], &packets[1], &packets[2]);
    for (ogg_packet& packet : packets) ogg_stream_packetin(&m_pages, &packet);
    ogg_page page;
    while (ogg_stream_flush(&m_pages, &page) != 0) Append(file, page);
  }

  int m_channels;
  vorbis_info m_info{};
  vorbis_dsp_state m_analysis{};
  vorbis_block m_block{};
  ogg_stream_state m_pages{};
};

}  // namespace

Bytes EncodeVorbis(const SoundClip& clip) {
  // Counts samples, not frames: 2048 frames of two channels. It must stay a multiple of the
  // channel count, or a frame would be torn between two portions.
  constexpr size_t kSamplesAtOnce = 4096;
  Encoder encoder(HasOneChannel(clip) ? 1 : SoundClip::kChannels);
  for (std::span<const float> rest(clip.samples); !rest.empty();) {
    const size_t count = std::min(rest.size(), kSamplesAtOnce);
    encoder.Write(rest.first(count));
    rest = rest.subspan(count);
  }
  // Without this the last blocks would stay in the library, and the last page wouldn't carry the
  // full length that CountVorbisFrames looks for.
  encoder.Write({});
  return std::move(encoder.file);
}

std::optional<size_t> CountVorbisFrames(std::span<const uint8_t> bytes) {
  constexpr std::string_view kPageMark = "OggS", kSoundMark = "\x01vorbis";
  constexpr size_t kGranulePlace = 6, kStreamPlace = 14, kPieceCountPlace = 26, kHeadBytes = 27;
  constexpr size_t kVersionBytes = 4, kMostFramesOfByte = 4096;
  const std::string_view text = AsText(bytes);
  // The lowest byte comes first, so it reads from the last byte back: the bytes 01 02 give 0x0201,
  // which is 513.
  const auto number = [&text](size_t place, size_t byteCount) {
    uint64_t value = 0;
    while (byteCount-- > 0) value = value << 8 | static_cast<uint8_t>(text.at(place + byteCount));
    return value;
  };
  const size_t lastPage = text.rfind(kPageMark);
  // The page head is followed by a table with one byte for each piece, and then by the first
  // packet. One piece puts that packet at 27 + 1 = 28, its channel count at 39 and its rate at 40.
  // Shorter bytes get 0 here, so that nothing is read past their end before the size check below.
  const size_t sound = text.size() < kHeadBytes ? 0 : kHeadBytes + number(kPieceCountPlace, 1);
  const size_t channels = sound + kSoundMark.size() + kVersionBytes, rate = channels + 1;
  if (!text.starts_with(kPageMark) || text.size() < std::max(rate + 4, lastPage + kHeadBytes)) return {};
  // The last page must belong to the same stream as the first, else its position says nothing
  // about this sound. That also turns down most chance finds of the page mark within the sound's
  // data.
  if (text.substr(sound, kSoundMark.size()) != kSoundMark || number(channels, 1) > SoundClip::kChannels ||
      number(rate, 4) != SoundClip::kFramesPerSecond || number(lastPage + kStreamPlace, 4) != number(kStreamPlace, 4)) {
    return {};
  }
  const uint64_t frames = number(lastPage + kGranulePlace, 8);
  // Refuses a length that so few bytes could hardly hold: 10000 bytes must stay below 40960000
  // frames. Dividing, rather than multiplying the size, can't overflow, and a page position of -1,
  // read as a huge number, fails here as well.
  return frames / kMostFramesOfByte < text.size() ? std::optional(frames) : std::nullopt;
}

// The library's callbacks get this object's address, so it must not move while the sound is open;
// it lives behind a unique_ptr and can't be copied.
struct VorbisReader::Stream {
  // The library reads the bytes through these, as it would read a file.
  static size_t Read(void* target, size_t size, size_t count, void* source) {
    auto& stream = *static_cast<Stream*>(source);
    // Copies whole items as fread does: with 10 bytes left, 5 items of 4 bytes become 2 items, 8
    // bytes. A size of 0 is caught first, as it would divide by zero.
    const size_t wanted = size == 0 ? 0 : std::min(count, (stream.bytes.size() - stream.position) / size) * size;
    if (wanted > 0) std::memcpy(target, stream.bytes.data() + stream.position, wanted);
    stream.position += wanted;
    return size == 0 ? 0 : wanted / size;
  }
  static int Seek(void* source, ogg_int64_t offset, int from) {
    auto& stream = *static_cast<Stream*>(source);
    const auto end = static_cast<ogg_int64_t>(stream.bytes.size());
    const ogg_int64_t start = from == SEEK_SET ? 0 : from == SEEK_END ? end : static_cast<ogg_int64_t>(stream.position);
    // Keeps the position between 0 and the end, on which the subtraction in Read relies.
    if (start + offset < 0 || start + offset > end) return -1;
    stream.position = static_cast<size_t>(start + offset);
    return 0;
  }
  static long Tell(void* source) { return static_cast<long>(static_cast<Stream*>(source)->position); }

  explicit Stream(std::span<const uint8_t> file) : bytes(file) {}
  Stream(const Stream&) = delete;
  ~Stream() {
    // An open that failed has already been cleaned up by the library.
    if (isOpen) ov_clear(&file);
  }

  std::span<const uint8_t> bytes;
  size_t position = 0;
  OggVorbis_File file{};
  bool isOpen = false;
  int channels = 0;
};

std::unique_ptr<VorbisReader> VorbisReader::Open(std::span<const uint8_t> bytes) {
  auto stream = std::make_unique<Stream>(bytes);
  // No function to close, as the bytes belong to the caller.
  const ov_callbacks callbacks{&Stream::Read, &Stream::Seek, /*close_func=*/nullptr, &Stream::Tell};
  stream->isOpen = ov_open_callbacks(stream.get(), &stream->file, nullptr, 0, callbacks) == 0;
  const vorbis_info* info = stream->isOpen ? ov_info(&stream->file, -1) : nullptr;
  // Just one stream is allowed, since a chained file could change its rate or channels halfway,
  // while both are looked up here once.
  if (info == nullptr || info->rate != SoundClip::kFramesPerSecond || info->channels > SoundClip::kChannels ||
      ov_streams(&stream->file) != 1 || ov_pcm_total(&stream->file, -1) < 0) {
    return nullptr;
  }
  stream->channels = info->channels;
  return std::unique_ptr<VorbisReader>(new VorbisReader(std::move(stream)));
}

VorbisReader::VorbisReader(std::unique_ptr<Stream> stream) : m_stream(std::move(stream)) {}
// Defined here because Stream is incomplete in the header, and unique_ptr needs the whole type to
// delete it.
VorbisReader::~VorbisReader() = default;

size_t VorbisReader::Read(std::span<float> samples) {
  size_t filled = 0;
  while (filled < samples.size()) {
    float** channels = nullptr;
    const auto wanted = static_cast<int>((samples.size() - filled) / SoundClip::kChannels);
    const long frames = ov_read_float(&m_stream->file, &channels, wanted, nullptr);
    if (frames == OV_HOLE) continue;  // a damaged stretch is left out
    // Zero is the sound's end and a negative number an error; both end the reading, so the caller
    // sees a short count either way.
    if (frames <= 0) break;
    for (long i = 0; i < frames; ++i) {
      samples[filled++] = channels[0][i];
      // With one channel the index is 0 and the left sample is repeated; with two it is 1, the
      // right one.
      samples[filled++] = channels[m_stream->channels - 1][i];
    }
  }
  return filled;
}

void VorbisReader::GoTo(size_t frame) { ov_pcm_seek(&m_stream->file, static_cast<ogg_int64_t>(frame)); }

}  // namespace Engine
