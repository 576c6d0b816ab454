"""Tells what can be measured: check.py AUDIO_FOLDER scores|music|effects|loads

scores   semitones that sound together on a beat or for long though the harmony has not both, and instruments that
         leave their range
music    length, loudness, peak, the longest silence, and the jump where the loop joins beside those (the middle one and
         the 95th of a hundred) that the sound makes just there anyway
effects  the same, how cleanly they start and end, and how much guns and hits differ (in dB, over time and pitch)
loads    whether SDL_mixer loads all of them
"""
import cmath
import ctypes
import glob
import math
import os
import sys

sys.path.insert(0, os.path.dirname(__file__))
from loudness import decode, level, loudest, loudness, peak, sox
from music import jump
from score import TICKS, Score

NAMES = "C C# D Eb E F F# G Ab A Bb B".split()
# By General MIDI program: the lowest and the highest note that the real instrument plays with ease.
RANGES = {6: (29, 89), 9: (72, 108), 15: (50, 93), 20: (36, 96), 21: (41, 93), 24: (40, 84), 25: (40, 88), 32: (28, 60), 40: (55, 100),
          42: (36, 79), 43: (28, 60), 44: (40, 96), 45: (40, 96), 46: (24, 103), 48: (36, 98), 49: (36, 98), 56: (54, 84), 57: (40, 72),
          60: (41, 77), 61: (40, 82), 68: (58, 91), 70: (34, 72), 71: (50, 91), 72: (74, 108), 73: (60, 96), 74: (60, 91), 105: (48, 84),
          111: (60, 89)}


def name(pitch):
    return f"{NAMES[pitch % 12]}{pitch // 12 - 1}"


def check_score(path):
    score = Score(path)
    notes = [n for n in score.play() if n.part.kind != "drums"]
    chords = []
    for start, section in score.starts:
        chords += [(a + start, b + start, c[0]) for a, b, *c in score.harmony(score.sections[section]["harmony"][0])[0]]
    found = {}
    for i, one in enumerate(notes):
        for other in notes[i + 1:]:
            if other.start >= one.end: break
            both = min(one.end, other.end) - other.start
            if abs(one.pitch - other.pitch) % 12 not in (1, 11) or both < TICKS / 8: continue
            at = other.start + 10
            chord = next(c for a, b, c in chords if a <= at % score.length < b)
            if one.pitch % 12 in chord and other.pitch % 12 in chord: continue
            beat = at % score.bar / TICKS
            strong = any(abs(beat - s) < .06 for s in score.strong)
            if strong or both >= TICKS:
                bar = at // score.bar
                start, section = [s for s in score.starts if s[0] <= at][-1]
                found.setdefault((section, (at - start) // score.bar + 1, round(beat, 2), one.part.name, name(one.pitch), other.part.name, name(other.pitch)), 0)
    bars = {}
    for note in notes:
        if note.part.kind == "melody": bars.setdefault(note.start // score.bar, []).append((round(note.start % score.bar, -2), note.pitch, note.part.name))
    different = len({tuple(sorted(b)) for b in bars.values()})
    print(f"{path.split('scores/')[-1]}: {score.seconds():.0f} s, {score.length // score.bar} bars, {different} different, {len(found)} clashes")
    for section, bar, beat, *pair in found: print(f"    {section} bar {bar}, beat {beat}: {pair[0]} {pair[1]}, {pair[2]} {pair[3]}")
    for part in score.parts.values():
        pitches = [n.pitch for n in notes if n.part is part]
        if not pitches: continue
        lowest, highest = RANGES.get(part.program, (0, 127))
        if min(pitches) < lowest or max(pitches) > highest:
            print(f"    {part.name} plays {name(min(pitches))} to {name(max(pitches))}, beyond {name(lowest)} to {name(highest)}")


def silence(sound, below=-50):
    quiet = longest = 0
    for i in range(0, len(sound), 1764):
        quiet = quiet + .02 if peak(sound[i:i + 1764]) < below else 0
        longest = max(longest, quiet)
    return longest


def check_music(path, folder):
    sound = decode(path)
    around = sound[-4410:] + sound[:4410]  # 50 ms on both sides of the joint
    usual = sorted(jump(around[i:] + around[:i]) for i in range(4, len(around) - 4, 14))
    before, after = (level(sum(x * x for x in part) / len(part) / 2 ** 30) for part in (sound[-2205:], sound[:2205]))
    print(f"{os.path.relpath(path, folder):36} {len(sound) / 88200:5.1f} s {os.path.getsize(path) // 1024:4} KB {loudness(sound):6.1f} LUFS, peak {peak(sound):5.1f}, "
          f"silence {silence(sound):.2f} s; joint {jump(sound):4}, around it {usual[len(usual) // 2]:4} to {usual[-len(usual) // 20]:4}, {before:.0f} to {after:.0f} dB")


def spectrum(samples):
    n = len(samples)
    if n == 1: return samples
    even, odd = spectrum(samples[::2]), spectrum(samples[1::2])
    turned = [cmath.exp(-2j * math.pi * k / n) * odd[k] for k in range(n // 2)]
    return [a + b for a, b in zip(even, turned)] + [a - b for a, b in zip(even, turned)]


# Twelve bands of pitch at ten moments of the first second, in dB below the loudest.
def picture(sound):
    rows = []
    for moment in range(10):
        part = list(sound[moment * 4410:moment * 4410 + 2048])
        part += [0] * (2048 - len(part))
        power = [abs(x) ** 2 for x in spectrum([x * (.5 - .5 * math.cos(2 * math.pi * i / 2048)) for i, x in enumerate(part)])[:1024]]
        edges = [round(3 * 1.62 ** i) for i in range(13)]
        rows += [sum(power[a:max(b, a + 1)]) for a, b in zip(edges, edges[1:])]
    most = max(rows)
    return [max(-50, level(r / most)) if r else -50 for r in rows]


def distance(one, other):
    heard = [abs(a - b) for a, b in zip(one, other) if max(a, b) > -45]
    return sum(heard) / len(heard)


def check_effects(paths, folder):
    pictures = {}
    for path in paths:
        sound = decode(path)
        mono = decode(path, 1)
        word = os.path.splitext(os.path.basename(path))[0]
        if "cannon_hit" in word or "connon_hit" in word or "fire_cannon" in word: pictures[word] = picture(mono)
        small = loudest(sox([path], "highpass", 450))  # what a telephone's loudspeaker leaves
        print(f"{os.path.relpath(path, folder):36} {len(mono) / 44100:5.2f} s {os.path.getsize(path) // 1024:3} KB  loudest {loudest(sound):6.1f}, on a telephone {small:6.1f}  peak {peak(sound):6.1f}"
              f"  starts at {level(mono[0] ** 2 / 2 ** 30):5.0f}, ends at {level(max(x * x for x in mono[-20:]) / 2 ** 30):5.0f} dB, heard after {next(i for i, x in enumerate(mono) if abs(x) > 300) / 44.1:.0f} ms")
    words = sorted(pictures)
    print("\nHow much guns and hits differ, dB\n" + " " * 18 + " ".join(w[:2] for w in words))
    for one in words:
        print(f"{one:16} " + " ".join(f"{distance(pictures[one], pictures[other]):2.0f}" for other in words))


def check_loads(paths):
    os.environ["SDL_AUDIODRIVER"] = "dummy"
    sdl, mixer = ctypes.CDLL("libSDL2-2.0.so.0"), ctypes.CDLL("libSDL2_mixer-2.0.so.0")
    for function in ("Mix_LoadMUS", "Mix_LoadWAV_RW"): getattr(mixer, function).restype = ctypes.c_void_p
    sdl.SDL_RWFromFile.restype = ctypes.c_void_p
    mixer.Mix_GetError = sdl.SDL_GetError
    sdl.SDL_GetError.restype = ctypes.c_char_p
    if sdl.SDL_Init(0x10) or mixer.Mix_OpenAudio(44100, 0x8010, 2, 1024): sys.exit(sdl.SDL_GetError())
    broken = 0
    for path in paths:
        for what, loaded in (("music", mixer.Mix_LoadMUS(path.encode())),
                             ("effect", mixer.Mix_LoadWAV_RW(ctypes.c_void_p(sdl.SDL_RWFromFile(path.encode(), b"rb")), 1))):
            if not loaded: print(f"{path} is no {what}: {sdl.SDL_GetError().decode()}")
            broken += not loaded
    print(f"{len(paths)} files load as music and as effects" if not broken else f"{broken} failures")


if __name__ == "__main__":
    folder, what = sys.argv[1:3]
    files = sorted(glob.glob(f"{folder}/*/*.ogg"))
    music = [f for f in files if "bgMusic" in f]
    here = os.path.dirname(os.path.abspath(__file__))
    if what == "scores":
        for path in sorted(glob.glob(f"{here}/scores/*/*.txt")): check_score(path)
    if what == "music":
        for path in music: check_music(path, folder)
    if what == "effects": check_effects([f for f in files if f not in music], folder)
    if what == "loads": check_loads(files)
