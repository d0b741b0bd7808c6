#!/usr/bin/env python3
"""Measures all rendered files: loudness, peak, spectrum, loop point and harmony. Usage: python3 check.py [music|sfx|tuning]."""
import array, glob, math, os, subprocess, sys, tempfile
from concurrent.futures import ThreadPoolExecutor
import render, score

BANDS = [(20, 60), (60, 250), (250, 1000), (1000, 2000), (2000, 5000), (5000, 10000), (10000, 20000)]


def samples(path, channels=1):
    raw = subprocess.run(['sox', path, '-t', 's16', '-c', str(channels), '-'], capture_output=True).stdout
    return array.array('h', raw)


def bands(path, total):
    """Returns the level of each frequency band relative to the whole sound, in dB."""
    return [render.stats(path, 'sinc', '-n', 2047, f'{a}-{b}')['rms'] - total for a, b in BANDS]


def seam(x):
    """Compares the jump and the bend of the wave at the loop point with the largest ones within 45 ms.
    Below 1, the loop point cannot be heard."""
    n = 2000
    y = list(x[-n:]) + list(x[:n])
    d1 = [abs(b - a) for a, b in zip(y, y[1:])]
    d2 = [abs(c - 2 * b + a) for a, b, c in zip(y, y[1:], y[2:])]
    return d1[n - 1] / (max(d1[:n - 1]) + 1), max(d2[n - 2:n]) / (max(d2[:n - 2]) + 1)


def cents(x, pitch, rate=44100):
    """Returns by how many cents the strongest frequency near a MIDI pitch differs from it."""
    x = x[::4]
    n, best = len(x), (0, 0)
    win = [.5 - .5 * math.cos(2 * math.pi * i / n) for i in range(n)]
    x = [a * b for a, b in zip(x, win)]
    for c in range(-60, 61, 3):
        w = 2 * math.cos(2 * math.pi * 440 * 2 ** ((pitch - 69 + c / 100) / 12) / (rate / 4))
        a = b = 0.
        for v in x:
            a, b = v + w * a - b, a
        best = max(best, (a * a + b * b - w * a * b, c))
    return best[1]


def tuning():
    """Measures whether the melodic instruments of the music are in tune, each in the middle of its range."""
    used = {}
    for t in score.tunes():
        for p, o in t.parts.items():
            if 'prog' in o and t.notes[p]:
                v = sorted(n[2] for n in t.notes[p])
                used.setdefault(int(o['prog']), set()).update((v[len(v) // 4], v[len(v) * 3 // 4]))
    with tempfile.TemporaryDirectory() as d:
        def one(prog):
            out = []
            for m in sorted(used[prog])[::3][:4]:
                f = os.path.join(d, f'{prog}-{m}')
                render.write_midi(f + '.mid', [(0, 1, m, 80)], prog, 1.2)
                render.synth(f + '.mid', f + '.wav')
                out.append(f'{m}:{cents(samples(f + ".wav")[4000:34000], m):+d}')
            return f'program {prog}: ' + ' '.join(out)
        with ThreadPoolExecutor(8) as pool:
            return list(pool.map(one, sorted(used)))


def level(x):
    return 10 * math.log10(sum(v * v for v in x) / max(1, len(x)) / 32768 ** 2 + 1e-12)


def music(path):
    s = render.stats(path)
    x = samples(path)
    win = [level(x[i:i + 132300:7]) for i in range(0, len(x) - 132300, 132300)]
    j, b = seam(x)
    return (f"{os.path.basename(path):14}{s['length']:6.1f}s rms {s['rms']:6.1f} peak {s['peak']:5.1f} 3s-range {min(win):.0f}..{max(win):.0f} "
            f"seam {j:4.1f} {b:4.1f} ends {level(x[-4410:]):.0f}/{level(x[:4410]):.0f}  " + ' '.join(f'{v:4.0f}' for v in bands(path, s['rms'])))


def attack(x):
    """Returns the milliseconds from the beginning of the sound to its loudest 2 ms."""
    env = [max(map(abs, x[i:i + 88])) for i in range(0, len(x) - 88, 88)]
    top = max(env)
    return 2 * (env.index(top) - next(i for i, v in enumerate(env) if v > top * .05))


def effect(path):
    s = render.stats(path)
    x = samples(path)
    return (f"{os.path.basename(path):22}{s['length']:6.2f}s loud {render.loudness(path, .1):6.1f} peak {s['peak']:6.1f} "
            f"attack {attack(x):4d} ms  start {abs(x[0])} end {max(map(abs, x[-20:]))}  " + ' '.join(f'{v:4.0f}' for v in bands(path, s['rms'])))


if __name__ == '__main__':
    kinds = sys.argv[1:] or ['music', 'sfx']
    print('bands: ' + ' '.join(f'{a}-{b}' for a, b in BANDS))
    with ThreadPoolExecutor(8) as pool:
        for kind, f in (('music', music), ('sfx', effect)):
            if kind in kinds:
                print(*pool.map(f, sorted(glob.glob(os.path.join(score.SOUNDS, kind, '*.ogg')))), sep='\n')
    if 'tuning' in kinds:
        print(*tuning(), sep='\n')
    if 'music' in kinds:
        for t in score.tunes():
            for m in t.check():
                print(t.name, m)
