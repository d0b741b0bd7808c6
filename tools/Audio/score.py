"""Reads .tune files, which contain notes as text, and turns them into timed notes. Run it to check all tunes.

A tune has a header (id, bpm, meter, transpose, form, parts) and sections. A section has
`chords` and one line per part: written notes (`E5:1.5` = pitch:beats, `-` = rest,
`+` = together, `|` = bar line, checked) or a pattern that follows the chords:
  ~arp 0.2.1.3.      notes of the chord by their index; the pattern fills one bar, and / begins the next bar
  ~comp 5..4..       the whole chord; the digit is the loudness
  ~pad               the whole chord, held; notes that the next chord also has continue
  ~bass R:2 5:1 >:1  bass notes: R is the root, 3, 5 and 8 are above it, > leads to the next root
  ~under flute       a note of the chord below each longer note of another part
  ~drum shaker=.4.3  percussion; each pattern fills one bar
"""
import glob, itertools, os, random, re

SOUNDS = os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../content/sounds')
STEP = dict(C=0, D=2, E=4, F=5, G=7, A=9, B=11)
CHORD = {'': '0 4 7', 'm': '0 3 7', '7': '0 4 7 10', 'm7': '0 3 7 10', 'maj7': '0 4 7 11',
         '6': '0 4 7 9', '69': '4 7 9 2', 'add9': '0 4 7 2', 'm9': '3 7 10 2', 'maj9': '4 7 11 2',
         '9': '4 7 10 2', '7sus': '0 5 7 10', 'sus': '0 5 7', 'sus2': '0 2 7', 'm6': '0 3 7 9',
         'm7b5': '0 3 6 10', '5': '0 7', 'madd9': '0 3 7 2', 'm11': '3 7 10 5'}
DRUM = dict(kick=35, tap=38, slap=39, swirl=40, rim=37, hat=42, ride=51, tamb=54, cabasa=69, shaker=70,
            wood=77, woodhi=76, tri=81, trimute=80, sleigh=83, conga=63, congalo=64, congahi=62,
            bongo=61, tom=45, belltree=84)
# The notes of all keys that the tunes use. Sound effects use only C D E G A, which belong to all of these keys.
ALLOWED = {0, 2, 4, 5, 6, 7, 9, 10, 11}


def midi(name):
    m = re.fullmatch(r'([A-G])([b#]?)(-?\d)', name)
    if not m:
        raise ValueError('bad note ' + name)
    return STEP[m[1]] + {'b': -1, '#': 1, '': 0}[m[2]] + 12 * (int(m[3]) + 1)


class Chord:
    def __init__(self, text, start, length, shift=0):
        sym, _, bass = text.partition('/')
        m = re.fullmatch(r'([A-G][b#]?)(.*)', sym)
        self.name, self.start, self.length = text, start, length
        self.root = (midi(m[1] + '0') + shift) % 12
        self.pcs = [(self.root + int(i)) % 12 for i in CHORD[m[2]].split()]
        self.fifth = (self.root + (6 if 'b5' in m[2] else 7)) % 12
        self.third = next((p for p in self.pcs if (p - self.root) % 12 in (3, 4)), self.fifth)
        self.bass = (midi(bass + '0') + shift) % 12 if bass else self.root
        self.minor = 'm' == m[2][:1] and not m[2].startswith('maj')


class Tune:
    def __init__(self, path):
        self.file = path
        self.name = os.path.basename(path)[:-5]
        self.head = dict(swing='0.5', room='45', meter='4')
        self.parts, self.sections = {}, {}
        lines = []
        for raw in open(path, encoding='utf-8'):
            line = re.sub(r'(^|\s)# .*', '', raw.rstrip())
            if not line.strip():
                continue
            if line[0].isspace() and lines:
                lines[-1] += ' ' + line.strip()
            else:
                lines.append(line)
        section = None
        for line in lines:
            key, _, rest = line.partition(' ')
            rest = rest.strip()
            if key.startswith('['):
                section = self.sections.setdefault(key.strip('[]'), {})
            elif section is not None:
                if key == 'like':
                    section.update(self.sections[rest])
                else:
                    section[key] = rest
            elif key == 'part':
                name, *opts = rest.split()
                self.parts[name] = dict(o.split('=') for o in opts)
            else:
                self.head[key] = rest
        self.id, self.bpm = int(self.head['id']), float(self.head['bpm'])
        self.meter, self.swing = float(self.head['meter']), float(self.head['swing'])
        self.shift = int(self.head.get('transpose', 0))
        self.build()

    # -- time ---------------------------------------------------------------
    def seconds(self, beat):
        whole, frac = int(beat // 1), beat % 1
        s = self.swing
        frac = frac * 2 * s if frac < .5 else s + (frac - .5) * 2 * (1 - s)
        return (whole + frac) * 60 / self.bpm

    # -- building -----------------------------------------------------------
    def build(self):
        self.chords, self.notes, self.starts = [], {p: [] for p in self.parts}, []
        pos = 0
        for name in self.head['form'].split():
            sec = self.sections[name]
            self.starts.append((name, pos))
            start = pos
            for bar in sec['chords'].split('|'):
                items = bar.split()
                sizes = [float(i.split(':')[1]) if ':' in i else self.meter / len(items) for i in items]
                for item, size in zip(items, sizes):
                    self.chords.append(Chord(item.split(':')[0], pos, size, self.shift))
                    pos += size
                assert abs(pos - start) % self.meter < 1e-6, (self.name, name, bar)
            for part in self.parts:
                text = sec.get(part, '')
                if text and text[0] != '~':
                    self.written(part, name, text, start, pos)
        self.beats = pos
        self.length = self.seconds(pos)
        for part, opt in self.parts.items():
            if 'range' in opt:
                self.voice(part, opt)
        for later in (False, True):
            for (name, start), (_, end) in zip(self.starts, self.starts[1:] + [('', self.beats)]):
                for part in self.parts:
                    text = self.sections[name].get(part, '')
                    if text.startswith('~') and text.startswith('~under') == later:
                        kind, _, arg = text[1:].partition(' ')
                        getattr(self, 'p_' + kind)(part, arg.strip(), start, end)
        for (name, start), (_, end) in zip(self.starts, self.starts[1:] + [('', self.beats)]):
            for n in [n for p in self.notes.values() for n in p if start <= n[0] < end]:
                n[3] += float(self.sections[name].get('dyn', 0))  # the section may be softer or louder
        for part in self.notes:
            self.notes[part].sort()
        self.avoid_parallels()

    def parallels(self):
        """Finds neighbouring beats where melody and bass move in the same direction in octaves or fifths."""
        tops = {n[0]: n[2] for p in self.parts if 'lead' in self.parts[p] for n in self.notes[p] if n[1] >= .75}
        for bass in [p for p in self.parts if 'low' in self.parts[p]]:
            low = {n[0]: n for n in self.notes[bass]}
            common = sorted(set(low) & set(tops))
            for a, b in zip(common, common[1:]):
                x, y = (tops[a] - low[a][2]) % 12, (tops[b] - low[b][2]) % 12
                if b - a <= self.meter and x == y and x in (0, 7) and (tops[b] - tops[a]) * (low[b][2] - low[a][2]) > 0:
                    yield bass, low[a], low[b], tops[b] - tops[a], x

    def avoid_parallels(self):
        """Moves the bass by an octave at these beats, if possible, so that it goes in the other direction."""
        for bass, a, b, up, _ in list(self.parallels()):
            lo = int(self.parts[bass]['low'])
            m = b[2] - 12 if up > 0 else b[2] + 12
            if lo - 3 <= m <= lo + 20 and (m - a[2]) * up < 0:
                b[2] = m

    def written(self, part, section, text, start, end):
        pos, phrase = start, []
        def close():
            n = len(phrase)
            for i, (p, d, ns) in enumerate(phrase):  # a phrase gets louder, then softer
                arc = 9 * (1 - abs(2 * (i + .5) / n - .9)) if n > 2 else 2
                beat = 4 if (p - start) % self.meter == 0 else 0 if p % 1 == 0 else -4
                last = -5 if i == n - 1 and n > 2 else 0
                for k, m in enumerate(ns):
                    vel = 70 + arc + beat + last + (m - 72) * .35 - 5 * (k > 0)
                    self.notes[part].append([p, d * .96, m, vel])
            phrase.clear()
        for tok in text.split():
            if tok == '|':
                assert abs((pos - start) % self.meter) < 1e-6, f'{self.name} [{section}] {part}: bar ends at beat {pos - start}'
                continue
            note, _, dur = tok.partition(':')
            dur = float(dur or 1)
            if note == '-':
                close()
            else:
                phrase.append((pos, dur, [midi(n) + self.shift for n in note.split('+')]))
            pos += dur
        close()
        assert abs(pos - end) < 1e-6, f'{self.name} [{section}] {part}: {pos - start} of {end - start} beats'

    # -- voice leading ------------------------------------------------------
    def choices(self, ch, count):
        """Returns the sets of notes that a chord can be played with.
        With few voices, it loses the fifth, then the root. With many, a note is doubled."""
        sets = [ch.pcs[:]]
        if ch.root in ch.pcs and (ch.root + 11) % 12 in ch.pcs:  # in a major seventh chord, the ninth can replace the root
            sets.append([(ch.root + 2) % 12 if p == ch.root else p for p in ch.pcs])
            sets.append([(ch.root + 2) % 12 if p == (ch.root + 11) % 12 else p for p in ch.pcs])  # or the seventh
        # The ninth clashes with a minor third in the melody, so the root can replace it.
        if ch.minor and (ch.root + 2) % 12 in ch.pcs:
            sets.append([ch.root if p == (ch.root + 2) % 12 else p for p in ch.pcs])
        for pcs in sets:
            for drop in (ch.fifth, ch.root):
                if len(pcs) > count and drop in pcs:
                    pcs.remove(drop)
        if len(sets[0]) < count:
            sets = [sets[0] + [p] for p in (ch.root, ch.fifth, ch.third)] + sets
        return sets

    def voice(self, part, opt):
        """Chooses the notes of each chord, with small movements, no close semitones, and no parallel fifths with the bass."""
        lo, hi = map(int, opt['range'].split('-'))
        count = int(opt.get('voices', 4))
        lead = sorted((n for p in self.parts if 'lead' in self.parts[p] for n in self.notes[p]), key=lambda n: n[0])
        prev, prevbass, out = None, None, []
        for ch in self.chords:
            sets = self.choices(ch, count)
            over = [m for p, d, m, v in lead if ch.start <= p < ch.start + ch.length and d >= .5]
            best = None
            for combo in itertools.chain(*[itertools.product(*[[m for m in range(lo, hi + 1) if m % 12 == p] for p in pcs])
                                           for pcs in sets]):
                v = sorted(combo)
                gaps = [b - a for a, b in zip(v, v[1:])]
                if any(g < 2 for g in gaps):
                    continue
                cost = 4 * (count - len(v)) + sum(2 for g in gaps if g == 2) + max(0, v[-1] - v[0] - 15) + max(gaps or [0]) * .3
                cost += abs(sum(v) / len(v) - (lo + hi) / 2) * .6
                cost += sum(8 for m in over for x in v if (m - x) % 12 == 1 and m > x)  # a semitone below the melody
                cost += sum(1.5 for m in over if m <= v[-1])  # the melody should be the highest note
                if prev:
                    cost += sum(min(abs(a - b) for b in prev) for a in v) / 2 + sum(min(abs(a - b) for b in v) for a in prev) / 2
                    if v[-1] != prev[-1] and (v[-1] - ch.bass) % 12 == 7 and (prev[-1] - prevbass) % 12 == 7:
                        cost += 12
                    if v[-1] != prev[-1] and (v[-1] - ch.bass) % 12 == 0 and (prev[-1] - prevbass) % 12 == 0:
                        cost += 12
                if best is None or cost < best[0]:
                    best = cost, v
            assert best, f'{self.name} {part}: no voicing for {ch.name}'
            prev, prevbass = best[1], ch.bass
            out.append(prev)
        opt['voicing'] = out

    def spans(self, start, end):
        return [(i, c) for i, c in enumerate(self.chords) if start <= c.start < end]

    def at(self, beat):
        return max((i for i, c in enumerate(self.chords) if c.start <= beat + 1e-6))

    def grid(self, pattern, start, end):
        bars = pattern.split('/')
        for bar in range(int(round((end - start) / self.meter))):
            text = bars[bar % len(bars)]
            for i, ch in enumerate(text):
                if ch != '.':
                    yield start + (bar + i / len(text)) * self.meter, ch

    # -- patterns -----------------------------------------------------------
    def p_arp(self, part, arg, start, end):
        hits = [(p, int(ch)) for p, ch in self.grid(arg.replace(' ', ''), start, end)]
        for k, (p, idx) in enumerate(hits):
            i = self.at(p)
            v = self.parts[part]['voicing'][i]
            stop = self.chords[i].start + self.chords[i].length
            again = next((q for q, x in hits[k + 1:] if x == idx), stop)
            vel = 62 + (7 if p % self.meter == 0 else 0) - (5 if p % 1 else 0)
            self.notes[part].append([p, min(stop, again) - p, v[idx % len(v)] + 12 * (idx // len(v)), vel])

    def p_comp(self, part, arg, start, end):
        hits = [(p, int(ch)) for p, ch in self.grid(arg.replace(' ', ''), start, end)]
        for k, (p, loud) in enumerate(hits):
            i = self.at(p)
            nxt = hits[k + 1][0] if k + 1 < len(hits) else end
            hold = float(self.parts[part].get('hold', 2))
            stop = self.chords[i].start + self.chords[i].length
            for j, m in enumerate(self.parts[part]['voicing'][i]):
                self.notes[part].append([p, min(nxt - p, hold, stop - p) * .95, m, 40 + 6 * loud, j])

    def p_pad(self, part, arg, start, end):
        held = {}
        for i, c in self.spans(start, end):
            now = set(self.parts[part]['voicing'][i])
            for m in [m for m in held if m not in now]:
                self.notes[part].append([held[m], c.start - held.pop(m), m, 60])
            for m in now:
                held.setdefault(m, c.start)
        for m, p in held.items():
            self.notes[part].append([p, end - p, m, 60])

    def p_bass(self, part, arg, start, end):
        lo = int(self.parts[part].get('low', 29))
        toks = [(t.partition(':')[0], float(t.partition(':')[2] or 1)) for t in arg.split()]
        total = sum(d for _, d in toks)
        last = lo + 7
        p, steps, rooted = start, [], None
        while p < end - 1e-6:
            for deg, dur in toks:
                i = self.at(p)
                if deg in ('5', '3', '8') and i != rooted:  # each new chord begins with its root
                    deg = 'R'
                cut = self.chords[i].start + self.chords[i].length
                while p + dur > cut + .4 and deg != '-':  # a long note ends when the chord changes, and the new root follows
                    steps.append((p, cut - p, deg))
                    p, dur, deg, i = cut, p + dur - cut, 'R', self.at(cut)
                    cut = self.chords[i].start + self.chords[i].length
                steps.append((p, dur, deg))
                rooted = i
                p += dur
        assert abs(p - end) < 1e-6, f'{self.name} {part}: bass pattern of {total} beats does not fit'
        for p, dur, deg in steps:
            i = self.at(p)
            c = self.chords[i]
            near = lambda pc, ref: min((m for m in range(lo, lo + 17) if m % 12 == pc), key=lambda m: (abs(m - ref), m))
            if deg != '-':
                root = near(c.bass, last)
                if deg == 'R':
                    m = root
                elif deg == '8':
                    m = root + 12 if root + 12 < lo + 22 else root
                elif deg == '5':
                    m = near(c.fifth, root)
                elif deg == '3':
                    m = near(c.third, root)
                else:  # one step of the scale before the next root
                    nxt = self.chords[(i + 1) % len(self.chords)]
                    goal = near(nxt.bass, last)
                    scale = set(c.pcs) | {0, 2, 4, 7, 9}
                    m = next((goal + s for s in ((-2, -1, 2, 1) if goal >= last else (2, 1, -2, -1))
                              if (goal + s) % 12 in scale), goal)
                vel = 74 if (p - start) % self.meter == 0 else 66
                self.notes[part].append([p, min(dur, 3.8) * .92, m, vel])
                last = m

    def p_under(self, part, arg, start, end):
        for p, d, m, vel, *_ in [n for n in self.notes[arg] if start <= n[0] < end]:
            if d >= .9:
                pcs = set(self.chords[self.at(p)].pcs)
                low = next((x for x in range(m - 3, m - 10, -1) if x % 12 in pcs), None)
                if low:
                    self.notes[part].append([p, d, low, vel - 8])

    def p_drum(self, part, arg, start, end):
        for item in arg.split():
            name, pattern = item.split('=')
            for p, ch in self.grid(pattern, start, end):
                self.notes[part].append([p, .5 if name != 'swirl' else 1.8, DRUM[name], 30 + 9 * int(ch)])

    # -- playing ------------------------------------------------------------
    def events(self, part):
        """Returns the notes of a part as (start, end, pitch, velocity), in seconds.
        Small random variations make them sound human. They are the same in each run."""
        rnd = random.Random(self.name + part)
        opt = self.parts[part]
        late, strum = float(opt.get('late', 0)), float(opt.get('strum', .012))
        out, drift = [], 0
        for p, d, m, vel, *order in self.notes[part]:
            drift = .8 * drift + rnd.gauss(0, .0025)
            t = self.seconds(p) + drift + rnd.gauss(0, .003) + late + .012
            if order:
                t += order[0] * strum
            if t > self.length:
                t -= self.length
            out.append((max(0, t), max(0, t) + self.seconds(p + d) - self.seconds(p), m, max(20, min(115, round(vel + rnd.gauss(0, 3))))))
        return sorted(out)

    # -- checks -------------------------------------------------------------
    def leaps(self):
        """Lists large intervals inside a phrase of the melody, which may be typing errors."""
        for part, opt in self.parts.items():
            if 'lead' in opt:
                for a, b in zip(self.notes[part], self.notes[part][1:]):
                    if b[0] - a[0] - a[1] < .2 and abs(a[2] - b[2]) > 10:
                        yield f'{part} beat {a[0]:g}: {a[2]} to {b[2]}'

    def check(self):
        """Lists errors: notes outside the range or the key, clashes with the harmony, and parallels between melody and bass."""
        msgs = []
        where = lambda p: next(f'{n}:{int((p - s) // self.meter) + 1}' for n, s in reversed(self.starts) if s <= p + 1e-6)
        for part, opt in self.parts.items():
            if opt.get('kit'):
                continue
            for p, d, m, *_ in self.notes[part]:
                if m % 12 not in ALLOWED:
                    msgs.append(f'{where(p)} {part}: note {m} outside the keys')
            if 'lead' not in opt:
                continue
            lo, hi = map(int, opt['lead'].split('-'))
            for p, d, m, *_ in self.notes[part]:
                c = self.chords[self.at(p)]
                if not lo <= m <= hi:
                    msgs.append(f'{where(p)} {part}: note {m} outside {lo}-{hi}')
                rel = (m - c.root) % 12
                ok = m % 12 in c.pcs or rel in (0, 2, 9) or (rel == 11 and not c.minor and (c.root + 10) % 12 not in c.pcs) \
                    or (rel == 5 and c.minor) or (rel == 10 and c.minor)
                strong = p % self.meter in {3: (0,), 4: (0, 2), 6: (0, 3)}[self.meter]
                if (strong or d >= 1) and d >= .5 and not ok:
                    msgs.append(f'{where(p)} {part}: {m} over {c.name} (beat {p % self.meter + 1:g}, {d:.2g})')
                if d >= .9:
                    for other, o in self.parts.items():
                        if o is opt or o.get('kit'):
                            continue
                        for q, e, x, *_ in self.notes[other]:
                            if abs(m - x) in (1, 13) and min(p + d, q + e) - max(p, q) > .6:
                                msgs.append(f'{where(p)} {part} {m} against {other} {x} for {min(p + d, q + e) - max(p, q):.2g} beats')
        for bass, a, b, _, x in self.parallels():
            msgs.append(f'{where(b[0])} parallel {"fifths" if x else "octaves"} tune/{bass}')
        return msgs


def tunes():
    return [Tune(f) for f in sorted(glob.glob(os.path.join(SOUNDS, 'tunes', '*.tune')))]


if __name__ == '__main__':
    for t in tunes():
        n = sum(len(v) for k, v in t.notes.items())
        lead = sum(len(t.notes[p]) for p in t.parts if 'lead' in t.parts[p])
        print(f'{t.id} {t.name}: {t.length:.1f} s, {t.beats / t.meter:g} bars, {n / t.length:.1f} notes/s, tune {lead / t.length:.1f}/s')
        for m in [*t.check(), *t.leaps()]:
            print('   ', m)
