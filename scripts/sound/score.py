"""Reads a score (README.md tells the notation) and makes notes of it, then a MIDI file.

score.py SCORE OUT.mid   writes the MIDI file, and prints the length of one pass in seconds
"""
import math
import os
import random
import re
import sys

TICKS = 960  # in a quarter note
LETTERS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
MODES = {"": 0, "maj": 0, "m": -3, "min": -3, "dor": -2, "phr": -4, "lyd": 1, "mix": -1}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11),
          "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "sus4": (0, 5, 7), "sus2": (0, 2, 7), "5": (0, 7),
          "dim": (0, 3, 6), "dim7": (0, 3, 6, 9), "m7b5": (0, 3, 6, 10), "aug": (0, 4, 8), "add9": (0, 2, 4, 7),
          "7sus4": (0, 5, 7, 10)}
BREATHING = {21, 40, 42, 48, 49, 56, 57, 60, 68, 70, 71, 73, 74, 111}  # instruments that can swell
# Some samples swell so slowly that quick notes are lost: how much of their beginning is skipped, in samples.
SKIPPED = {40: 7000, 42: 7800, 43: 2000, 44: 1500, 48: 2500, 57: 1200, 60: 2000, 61: 1500, 68: 8000, 70: 1500}
SKIP, ATTACK = 0, 34  # sound font generators
EARLY = {40: 25, 42: 30, 49: 70, 68: 25}  # and how many milliseconds before the beat their players begin
KINDS = ("melody", "chords", "bass", "drums")


class Part:
    def __init__(self, kind, name, program, options):
        self.kind, self.name, self.program = kind, name, int(program)
        self.volume, self.pan, self.room, self.length, self.voices = 90, 64, 50, 94, 3
        self.range = {"chords": (52, 76), "bass": (33, 55)}.get(kind, (0, 127))
        self.rings, self.skip = False, SKIPPED.get(self.program, 0) if kind != "drums" else 0
        for option, value in options:
            if option == "range": self.range = tuple(int(v) for v in value.split("-"))
            elif option == "rings": self.rings = value == "yes"
            elif hasattr(self, option): setattr(self, option, int(value))
            else: sys.exit(f"{name}: what is {option}?")


class Note:
    def __init__(self, part, start, length, pitch, force):
        self.part, self.start, self.length, self.pitch, self.force = part, start, length, pitch, force

    @property
    def end(self):
        return self.start + self.length


class Score:
    def __init__(self, path):
        self.path, self.parts, self.sections, self.form = path, {}, {}, []
        self.tempo, self.metre, self.key, self.unit = 100, (4, 4), "C", 0.5
        self.once = 0  # for a piece that doesn't loop: how loud it gets
        self.quality = -0.55  # of the file, -1 to 10
        self.strong = [0]
        self.breath = 0  # how much slower the last bar of a section is, in percent
        section = None
        for number, line in enumerate(open(path, encoding="utf-8"), 1):
            self.where = f"{path}:{number}"
            line = re.split(r"(?:^|\s)#", line)[0].strip()
            if not line: continue
            if header := re.fullmatch(r"\[(\S+?)(?:\s*:\s*(\S+))?\]", line):
                section = dict(self.sections[header[2]]) if header[2] else {}
                self.sections[header[1]] = section
            elif section is None: self.setting(*line.split(None, 1))
            else:
                name, text = line.split(None, 1)
                name, _, force = name.partition("@")
                if name not in ("harmony", "loud") and name not in self.parts: self.fail(f"no part {name}")
                section[name] = (text, int(force or 100), self.where)
        self.bar = TICKS * 4 * self.metre[0] // self.metre[1]

    def fail(self, why):
        sys.exit(f"{self.where}: {why}")

    def setting(self, word, text):
        if word in KINDS:
            name, program, *rest = text.split()
            self.parts[name] = Part(word, name, program, zip(rest[::2], rest[1::2]))
        elif word == "tune": self.take(Score(os.path.join(os.path.dirname(self.path), text)))
        elif word == "metre": self.metre = tuple(int(v) for v in text.split("/"))
        elif word == "beats": self.strong = [float(v) for v in text.split()]  # quarters into the bar
        elif word == "form": self.form = text.split()
        elif word == "key":
            tonic, accidental, mode = re.fullmatch(r"([A-G])([b#]?)(\w*)", text).groups()
            fifths = "FCGDAEB".index(tonic) - 1 + {"b": -7, "#": 7, "": 0}[accidental] + MODES[mode]
            self.signature = {l: 1 for l in "FCGDAEB"[:max(0, fifths)]} | {l: -1 for l in "BEADGCF"[:max(0, -fifths)]}
            self.key = text
        elif word in ("tempo", "unit", "once", "quality", "breath"): setattr(self, word, fraction(text))
        else: self.fail(f"what is {word}?")

    # Another score's music, for whom this one names other players.
    def take(self, other):
        for what in ("parts", "sections", "form", "tempo", "metre", "strong", "key", "signature", "breath"):
            setattr(self, what, getattr(other, what))

    # The chords as (start, end, pitch classes from the root, bass).
    def harmony(self, text):
        chords, start = [], 0
        for bar in text.split("|"):
            names = [(n.split("*")[0], float((n.split("*") + [1])[1])) for n in bar.split()]
            if not names: self.fail("empty bar of harmony")
            whole, at = sum(w for _, w in names), start
            for name, weight in names:
                end = at + round(self.bar * weight / whole)
                if name == "%": chords.append((at, end, *chords[-1][2:]))
                else:
                    match = re.fullmatch(r"([A-G])([b#]?)([^/]*)(?:/([A-G])([b#]?))?", name)
                    if not match or match[3] not in CHORDS: self.fail(f"what chord is {name}?")
                    root = LETTERS[match[1]] + {"b": -1, "#": 1, "": 0}[match[2]]
                    low = LETTERS[match[4]] + {"b": -1, "#": 1, "": 0}[match[5]] if match[4] else root
                    chords.append((at, end, [(root + i) % 12 for i in CHORDS[match[3]]], low % 12))
                at = end
            start += self.bar
        return chords, start

    # The tune as (start, length, pitch); written as in ABC.
    def tune(self, text):
        notes, at, bars, tie, broken = [], 0, 0, False, 1
        for bar in text.strip().strip("|").split("|"):
            altered, graces = dict(self.signature), []
            tokens = re.findall(r"\{[^}]*\}|~?[_^=]*[A-Ga-gz][,']*\d*/*\d*|[-<>]|\S", bar)
            for token in tokens:
                if token == "-": tie = True
                elif token in "<>":
                    start, length, pitch = notes[-1]
                    change = length // 2 if token == ">" else -(length // 2)
                    notes[-1], at, broken = (start, length + change, pitch), at + change, -change
                elif token[0] == "{":
                    graces = [self.pitch(g, altered) for g in re.findall(r"[_^=]*[A-Ga-g][,']*", token)]
                elif match := re.fullmatch(r"(~?)([_^=]*[A-Ga-gz][,']*)(\d*)(/*)(\d*)", token):
                    parts = int(match[3] or 1) / (int(match[5]) if match[5] else 2 ** len(match[4]))
                    length = round(parts * self.unit * TICKS)
                    if broken != 1: length, broken = length + broken, 1
                    if match[2][0] == "z":
                        notes.append((at, length, None))
                    else:
                        pitch = self.pitch(match[2], altered)
                        if tie and notes[-1][2] == pitch: notes[-1] = (notes[-1][0], notes[-1][1] + length, pitch)
                        else:
                            if match[1]: graces = [pitch, self.step(pitch, 1)]
                            quick = min(TICKS // 10, length // (2 * len(graces) + 1)) if graces else 0
                            for i, grace in enumerate(graces): notes.append((at + i * quick, quick, grace))
                            notes.append((at + len(graces) * quick, length - len(graces) * quick, pitch))
                        tie, graces = False, []
                    at += length
                else: self.fail(f"what is {token}?")
            bars += 1
            if abs(at - bars * self.bar) > 4: self.fail(f"bar {bars} ({bar.strip()}) is {at / TICKS - (bars - 1) * self.bar / TICKS} quarters long")
            at = bars * self.bar
        return [n for n in notes if n[2] is not None], at

    def pitch(self, text, altered):
        accidental, letter, octave = re.fullmatch(r"([_^=]*)([A-Ga-g])([,']*)", text).groups()
        if accidental: altered[letter.upper()] = accidental.count("^") - accidental.count("_")
        return (60 if letter.isupper() else 72) + LETTERS[letter.upper()] + altered.get(letter.upper(), 0) \
            + 12 * (octave.count("'") - octave.count(","))

    def scale(self):
        return sorted((LETTERS[l] + self.signature.get(l, 0)) % 12 for l in LETTERS)

    def step(self, pitch, steps):
        scale, way = self.scale(), 1 if steps > 0 else -1
        for _ in range(abs(steps)):
            pitch += way
            while pitch % 12 not in scale: pitch += way
        return pitch

    # A second voice under (or over) another part's tune: the nearest chord note from a third to a sixth away.
    def second(self, notes, chords, way):
        voice = []
        for start, length, pitch in notes:
            chord = next(c[2] for c in chords if c[0] <= start < c[1])
            fits = [pitch + way * i for i in range(3, 10) if (pitch + way * i) % 12 in chord]
            voice.append((start, length, fits[0] if fits else self.step(pitch, 2 * way)))
        return voice

    def section(self, name):
        section, notes = self.sections[name], []
        text, _, self.where = section["harmony"]
        chords, length = self.harmony(text)

        def tune(name):
            if name not in section: self.fail(f"{name} has nothing to play here")
            text, _, self.where = section[name]
            words = text.split()
            if words[0] in ("under", "over"): return self.second(tune(words[1]), chords, -1 if words[0] == "under" else 1)
            if words[0] in ("with", "low", "high"):
                return [(s, l, p + {"with": 0, "low": -12, "high": 12}[words[0]]) for s, l, p in tune(words[1])]
            written, end = self.tune(text)
            if end != length: self.fail(f"{name} has {end / self.bar} bars, the harmony {length / self.bar}")
            return written

        for part in self.parts.values():
            if part.name not in section: continue
            text, force, self.where = section[part.name]
            if text == "-": continue
            if part.kind == "melody":
                notes += [Note(part, s, l * part.length // 100, p, force) for s, l, p in tune(part.name)]
            else:
                notes += [Note(part, s, l, p, force * f) for s, l, p, f in getattr(self, part.kind)(part, text, chords, length)]
        return notes, length

    # (start, length until the next sign, sign) for a pattern that repeats every few bars.
    def steps(self, text, length):
        patterns, result = [bar.split() if " " in bar.strip() else list(bar.strip()) for bar in text.split("|")], []
        for bar in range(length // self.bar):
            signs = patterns[bar % len(patterns)]
            for i, sign in enumerate(signs):
                at, end = (bar * self.bar + round(j * self.bar / len(signs)) for j in (i, i + 1))
                if sign == "-" and result: result[-1][1] = end - result[-1][0]
                else: result.append([at, end - at, sign])
        return [s for s in result if s[2] not in ".-"]

    def drums(self, part, text, chords, length):
        return [(at, TICKS // 4, part.program, {"x": 1.15, "o": 0.9, "g": 0.6}[sign]) for at, _, sign in self.steps(text, length)]

    def bass(self, part, text, chords, length):
        for at, lasts, sign in self.steps(text, length):
            here = next(i for i, c in enumerate(chords) if c[0] <= at < c[1])
            _, end, tones, low = chords[here]
            place = lambda tone: part.range[0] + (tone - part.range[0]) % 12
            root = place(low)
            if sign == "r": pitch = root
            elif sign == "a": pitch = self.step(place(chords[(here + 1) % len(chords)][3]), -1)
            elif sign == "8": pitch = root + 12
            else:
                tone = tones[{"3": 1, "5": -1 if len(tones) < 4 else 2, "7": -1}[sign]]
                pitch = root + (tone - root) % 12
            if pitch > part.range[1]: pitch -= 12
            yield at, round(min(lasts, max(end - at, 1) if sign != "a" else lasts) * part.length / 100), pitch, 1
            for start, end, _, low in chords[here + 1:] if sign != "a" else []:  # a held note goes on as the next root
                if start < at + lasts: yield start, round(min(at + lasts - start, end - start) * part.length / 100), place(low), 0.95

    def voicings(self, part, chords):
        low, high = part.range
        centre, before, result = (low + high) / 2, None, []
        for _, _, tones, _ in chords:
            best = None
            for lowest in range(low, high):
                if lowest % 12 not in tones: continue
                stack = [lowest]
                while len(stack) < part.voices:
                    stack.append(next(p for p in range(stack[-1] + (3 if len(tones) < 4 and len(tones) > 2 else 1), 200) if p % 12 in tones))
                if stack[-1] > high: continue
                cost = 0.35 * abs(sum(stack) / len(stack) - centre)
                cost += 4 * (len(set(tones)) - len({p % 12 for p in stack})) if part.voices >= len(tones) else 0
                if tones[1] not in {p % 12 for p in stack}: cost += 4
                if before: cost += sum(abs(a - b) for a, b in zip(stack, before)) / len(stack)
                if best is None or cost < best[0]: best = (cost, stack)
            if best is None: self.fail(f"{part.name}: no room for a chord in its range")
            before = best[1]
            result.append(before)
        return result

    def chords(self, part, text, chords, length):
        voicings, strum = self.voicings(part, chords), TICKS // 40
        for at, lasts, sign in self.steps(text, length):
            here = next(i for i, c in enumerate(chords) if c[0] <= at < c[1])
            stack, end = voicings[here], chords[here][1]
            ends = end if part.rings else at + lasts
            cuts = [c[0] for c in chords if at < c[0] < ends]  # a held chord changes with the harmony
            if sign in "*vu":
                order = stack if sign != "u" else stack[::-1]
                for i, pitch in enumerate(order):
                    late = 0 if sign == "*" else i * strum
                    first = min(cuts + [ends])
                    yield at + late, round((first - at - late) * part.length / 100), pitch, 1 if sign != "u" else 0.8
                for j, cut in enumerate(cuts):
                    stack = voicings[next(i for i, c in enumerate(chords) if c[0] == cut)]
                    for pitch in stack: yield cut, round(((cuts + [ends])[j + 1] - cut) * part.length / 100), pitch, 0.95
            else:
                for digit in sign: yield at, round((min(end, ends) - at) * part.length / 100), stack[int(digit) - 1], 1

    # All notes of one pass, with the force of a player who leans on the beats and breathes with the phrases.
    def play(self):
        notes, at, self.starts = [], 0, []
        dice = random.Random(self.path.split("/")[-1])
        for name in self.form:
            section, length = self.section(name)
            self.starts.append((at, name))
            loud = int(self.sections[name].get("loud", ["100"])[0]) / 100
            tunes = {part: [n.pitch for n in section if n.part is part] for part in self.parts.values() if part.kind == "melody"}
            for note in section:
                inBar, beat = note.start % self.bar / TICKS, 0
                if any(abs(inBar - s) < 0.05 for s in self.strong): beat = 9 if inBar < 0.05 else 5
                elif abs(inBar - round(inBar)) > 0.05: beat = -6
                phrase = 6 * math.sin(math.pi * (note.start % (4 * self.bar)) / (4 * self.bar))
                if tune := tunes.get(note.part): phrase += max(-7, min(7, 0.7 * (note.pitch - sum(tune) / len(tune))))  # up is louder
                note.force = max(8, min(124, round((82 + beat + phrase + dice.uniform(-4, 4)) * note.force * loud / 100)))
                if note.start % self.bar: note.start += dice.randint(-7, 7)
                note.start += at
            notes += section
            at += length
        self.length = at
        return sorted(notes, key=lambda n: (n.start, n.part.name, n.pitch))

    # Where the tempo changes in one pass: (tick, quarters a minute). A section takes its breath over its last bar.
    def tempi(self):
        if not self.breath: return [(0, self.tempo)]
        ends = [start for start, _ in self.starts[1:]] + [self.length]
        result, half = [(0, self.tempo)], self.bar // 2
        for end in ends:
            result += [(end - self.bar, self.tempo * (1 - self.breath / 200)), (end - half, self.tempo * (1 - self.breath / 100))]
            if end < self.length: result.append((end, self.tempo))
        return result

    def seconds(self):
        tempi = self.tempi()
        ends = [tick for tick, _ in tempi[1:]] + [self.length]
        return sum((end - tick) / TICKS * 60 / tempo for (tick, tempo), end in zip(tempi, ends))

    # Two passes and the first beats of a third: the loop is cut from the second.
    def midi(self, notes):
        events, channels = [], {}
        for part in self.parts.values():
            channel = 9 if part.kind == "drums" else next(c for c in range(16) if c != 9 and c not in channels.values())
            channels[part.name] = channel
            if part.kind != "drums":
                events.append((0, 0, bytes([0xC0 | channel, part.program])))
                events += [(0, 1, bytes([0xB0 | channel, control, value]))
                           for control, value in ((7, part.volume), (10, part.pan), (91, part.room), (93, 0), (11, 112))]
                if part.skip:
                    for generator, value in ((SKIP, part.skip), (ATTACK, 1700)):  # and 8 ms of attack, against clicks
                        value = 8192 + value
                        events += [(0, 1, bytes([0xB0 | channel, control, number]))
                                   for control, number in ((99, 120), (98, generator), (38, value & 127), (6, value >> 7))]
            else: events += [(0, 1, bytes([0xB0 | 9, control, value])) for control, value in ((7, 110), (91, part.room), (93, 0))]
        for turn in range(1 if self.once else 3):
            for tick, tempo in self.tempi()[:None if turn < 2 else 1]:
                events.append((turn * self.length + tick, 0, b"\xff\x51\x03" + round(60e6 / tempo).to_bytes(3, "big")))
            for note in notes:
                if turn == 2 and note.start > TICKS * 4: continue
                early = round(EARLY.get(note.part.program, 0) * self.tempo / 60000 * TICKS) if note.part.kind != "drums" else 0
                start, channel = max(0, turn * self.length + note.start - early), channels[note.part.name]
                force = note.force if channel != 9 else max(1, min(127, note.force * note.part.volume // 100))
                events.append((start, 3, bytes([0x90 | channel, note.pitch, force])))
                events.append((start + max(note.length, 30), 2, bytes([0x80 | channel, note.pitch, 0])))
                if note.part.kind == "melody" and note.part.program in BREATHING and note.length >= 1.4 * TICKS:
                    for i in range(13):  # a long note grows and goes
                        value = 108 + round(17 * math.sin(math.pi * min(1, i / 11)) - 10 * max(0, i - 7) / 5)
                        events.append((start + note.length * i // 12, 1, bytes([0xB0 | channel, 11, value if i < 12 else 112])))
        track, before = bytearray(), 0
        for at, _, data in sorted(events, key=lambda e: e[:2]):
            delta, before = at - before, at
            digits = [delta & 127]
            while delta := delta >> 7: digits.append(delta & 127 | 128)
            track += bytes(digits[::-1]) + data
        track += b"\x83\x60\xff\x2f\0"
        return b"MThd" + (6).to_bytes(4, "big") + b"\0\0\0\1" + TICKS.to_bytes(2, "big") + b"MTrk" + len(track).to_bytes(4, "big") + track


def fraction(text):
    above, _, below = text.partition("/")
    return float(above) / float(below or 1)


if __name__ == "__main__":
    score = Score(sys.argv[1])
    notes = score.play()
    open(sys.argv[2], "wb").write(score.midi(notes))
    print(score.seconds())
