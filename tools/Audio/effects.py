"""Creates the short sounds. Pitched ones use only the notes C D E G A, which belong to the keys of all tunes.
Each row of EFFECTS is: id, name, kind, class, meaning, and a function that returns a list of samples for each recording."""
import os, random
import render, synth
from synth import CORK, FELT, GLASS, WOOD, bubble, dull, inst, mix, modal, noise
from score import midi

MARIMBA, KALIMBA, CELESTA, VIBES, HARP, CLARINET = 12, 108, 8, 11, 46, 71
hz = lambda n: 440 * 2 ** ((midi(n) - 69) / 12)

# Loudness of each class in dB, measured over 0.1 s and weighted for the human ear. sounds.json gets the volume that results in
# it.
LEVEL = dict(often=-26, normal=-23, event=-20.5, fanfare=-19, bed=-35)


def run(prog, notes, step, vel=78, gain=.6, start=0., dur=.3, last=None):
    """Plays notes one after another. "last" is the duration of the last one, if it is different."""
    names = notes.split()
    return [(start + i * step, gain * (1 + .08 * i), inst(prog, n, vel, last if last and i == len(names) - 1 else dur))
            for i, n in enumerate(names)]


def bubbling():
    rnd = random.Random(3)
    low = 'C4 D4 E4 G4 A4 C5 D5 E5'.split()
    layers, t = [], 0
    while t < 11.6:
        for k in range(rnd.choice((1, 1, 2, 3))):
            layers.append((t + k * rnd.uniform(.07, .13), rnd.uniform(.25, .8),
                           bubble(hz(rnd.choice(low)), rnd.uniform(.15, .4), rnd.uniform(.09, .18), .008)))
        t += rnd.uniform(.35, 1.1)
    return [mix(12, layers, wrap=True)]


def deal():
    return [mix(.09, [(0, .8, modal(f, FELT, .08, .002, .25)), (0, .55, noise(.05, 300, 1500, .002, .04, s))])
            for s, f in enumerate((176, 165, 186, 170))]


def move():
    return [mix(.12, [(0, .9, noise(.11, 350, 900, .03, .12, 10 + s, sw)), (.005, .12, modal(f, CORK, .05, .003))])
            for s, (f, sw) in enumerate(((392, 1.3), (440, 1.2), (370, 1.4), (415, 1.25)))]


def remove():
    return [mix(.26, [(0, .7, bubble(hz(n) / 2, .5, .07, .003)), (.012, .5, inst(KALIMBA, n, 62, .15, .2)),
                      (0, .15, noise(.03, 500, 1800, .002, .03, 5))]) for n in 'C5 D5 E5 G5 A5 C6'.split()]


def bubbletea():
    return [mix(1.4, [(0, .5, bubble(hz('C4'), .6, .12)), (.1, .45, bubble(hz('E4'), .6, .11)), (.19, .4, bubble(hz('G4'), .6, .1))]
                + run(MARIMBA, 'G4 C5 E5', .1, 76, .55, .27) + [(.58, .6, inst(VIBES, 'G5', 66, .5, .6)), (.58, .4, inst(MARIMBA, 'C5', 70, .4, .5))])]


def character():
    return [mix(1.5, run(MARIMBA, 'C5 E5 G5', .11, 80, .6) + [(.33, .5, inst(MARIMBA, n, 80, .5, .6)) for n in ('E5', 'A5')]
                + [(.55, .55, inst(VIBES, n, 68, .7, .5)) for n in ('C5', 'G5')] + run(HARP, 'C5 E5 G5 C6', .045, 60, .25, .52))]


def click():
    return [mix(.07, [(0, .8, modal(f, CORK, .06, .0015, .15)), (0, .2, noise(.02, 600, 2200, .001, .015, s))])
            for s, f in enumerate((523, 494, 550, 511))]


def daily():
    return [mix(1.3, [(0, .35, noise(.12, 400, 1600, .03, .12, 7, 1.4))] + run(VIBES, 'D5 G5', .14, 70, .55, .06, .4)
                + [(.34, .6, inst(VIBES, 'A5', 70, .6, .5)), (.34, .4, inst(MARIMBA, 'D5', 70, .4, .5))])]


def ingredient():
    return [mix(.5, [(0, .35, bubble(hz(a) / 2, .5, .08)), (.01, .55, inst(KALIMBA, a, 70, .2, .3)), (.095, .6, inst(KALIMBA, b, 74, .3, .3)),
                     (.095, .12, modal(hz(b), GLASS, .35, .004))]) for a, b in (('G4', 'C5'), ('A4', 'D5'), ('C5', 'E5'), ('D5', 'G5'))]


def litter():
    return [mix(.34, [(0, .5, noise(.1, 500, 1900, .012, .08, s)), (.05, .35, noise(.08, 400, 1500, .01, .07, s + 1)),
                      (.13, .9, modal(f, FELT, .16, .002, .3)), (.135, .25, modal(f * 2.5, CORK, .08, .002))])
            for s, f in ((21, 131), (31, 123), (41, 139))]


def magnet():
    return [mix(1., [(0, .4, dull(noise(.75, 200, 600, .45, .5, 3, 1.8), 1200))] + run(KALIMBA, 'C4 D4 E4 G4 A4 C5 D5 E5', .07, 58, .4, .05, .12)
                + [(.66, .6, bubble(hz('G4'), .5, .12)), (.68, .45, inst(MARIMBA, 'G5', 66, .3, .3))])]


def neworder():
    return [mix(.9, [(0, .3, modal(hz('A4'), WOOD, .08, .002)), (.02, .6, inst(VIBES, a, 66, .4, .5)), (.13, .5, inst(VIBES, b, 62, .5, .5))])
            for a, b in (('E5', 'A5'), ('D5', 'G5'), ('E5', 'G5'))]


def putdown():
    return [mix(.11, [(0, .9, modal(f, FELT, .1, .003, .3)), (0, .3, modal(f * 2.6, CORK, .05, .002)), (0, .3, noise(.05, 250, 1100, .003, .05, s))])
            for s, f in enumerate((147, 139, 156, 143))]


def sort():
    flutter = [(i * .07, .3 + .02 * i, noise(.07, 350, 950, .015, .06, 60 + i, 1.2)) for i in range(9)]
    return [mix(1., flutter + run(MARIMBA, 'C4 E4 D4 G4 E4 A4 G4 C5', .075, 64, .4, .02, .15) + [(.66, .5, inst(MARIMBA, 'E5', 68, .3, .3))])]


def trashclose():
    return [mix(.24, [(0, .8, modal(220, WOOD, .12, .002, .12)), (.075, .6, modal(165, WOOD, .12, .002, .1)), (0, .2, noise(.05, 300, 1200, .004, .04, 8))])]


def trashopen():
    return [mix(.24, [(0, .35, noise(.1, 350, 1200, .04, .08, 9, 1.6)), (.03, .7, modal(196, WOOD, .1, .004, -.12)), (.09, .5, bubble(hz('G4'), .45, .09))])]


def wrong():
    return [mix(.34, [(0, .7, inst(MARIMBA, a, 58, .08, .15)), (.11, .65, inst(MARIMBA, b, 54, .08, .15)), (0, .3, modal(131, FELT, .1, .003)),
                      (.11, .3, modal(117, FELT, .1, .003))]) for a, b in (('E3', 'D3'), ('D3', 'C3'))]


def putt(t, f, gain):
    return [(t, gain, modal(f, FELT, .1, .006, .3)), (t, gain * .35, noise(.07, 200, 800, .01, .06, int(f)))]


def cardrive():
    layers = []
    for i in range(12):
        layers += putt(i * .125, (98, 110, 98, 104)[i % 4], .7 + .15 * (i % 2))
    return [mix(1.5, layers + [(i * .375 + .06, .12, modal(hz('G4'), WOOD, .08, .003)) for i in range(4)], wrap=True)]


def carstart():
    toot = [(t, .6, dull(inst(CLARINET, n, 66, .09, .12), 700)) for t in (0, .17) for n in ('E4', 'G4')]
    layers, t, gap = [], .42, .2
    while t < 1.15:
        layers += putt(t, 98 + 12 * t, .8)
        t, gap = t + gap, max(.125, gap * .82)
    return [mix(1.35, toot + layers)]


def enter():
    return [mix(.7, [(0, .5, modal(150, FELT, .08, .003, .2)), (.14, .5, modal(165, FELT, .08, .003, .2)),
                     (.26, .5, inst(KALIMBA, a, 62, .2, .3)), (.36, .55, inst(KALIMBA, b, 66, .3, .3))])
            for a, b in (('C5', 'E5'), ('D5', 'G5'), ('G4', 'D5'))]


def coins():
    notes = 'G5 C6 A5 D6 C6 E6'.split()
    return [mix(.8, [(i * .075 + (i % 2) * .012, .55 - .04 * i, modal(hz(n), GLASS, .3, .002)) for i, n in enumerate(notes)]
                + [(i * .075, .35, modal(hz(n) / 2, WOOD, .06, .002)) for i, n in enumerate(notes)] + [(.45, .3, inst(CELESTA, 'C6', 58, .2, .3))])]


def leave():
    return [mix(.7, [(0, .55, inst(KALIMBA, a, 66, .2, .3)), (.1, .5, inst(KALIMBA, b, 60, .25, .3)),
                     (.27, .5, modal(165, FELT, .08, .003, .2)), (.41, .35, modal(150, FELT, .08, .003, .2))])
            for a, b in (('G5', 'C5'), ('E5', 'C5'), ('D5', 'G4'))]


def uiopen():
    return [mix(.28, [(0, .5, noise(.16, 300, 1100, .07, .12, 12, 1.8)), (.03, .6, bubble(hz('C4'), .5, .12)), (.09, .35, inst(MARIMBA, 'G4', 56, .1, .15))])]


def uiclose():
    return [mix(.24, [(0, .45, noise(.14, 500, 1500, .03, .12, 13, .5)), (.02, .6, bubble(hz('G4'), -.35, .11)), (.07, .4, modal(147, FELT, .1, .003))])]


def toggle():
    return [mix(.1, [(0, .7, modal(a, CORK, .05, .0015)), (.035, .8, modal(b, CORK, .06, .0015))]) for a, b in ((392, 523), (523, 392))]


def star():
    return [mix(1., [(0, .4, bubble(hz(a) / 2, .6, .09)), (.03, .5, inst(CELESTA, a, 62, .3, .5)), (.11, .5, inst(CELESTA, b, 60, .5, .4)),
                     (.03, .45, inst(MARIMBA, a, 72, .3, .4))]) for a, b in (('C5', 'G5'), ('D5', 'A5'), ('E5', 'C6'))]


def flutter():
    out = []
    for take in range(2):
        rnd, layers, t = random.Random(take), [], 0
        for i in range(13):
            layers += [(t, .35 + .3 * rnd.random(), noise(.05, 350, 950, .008, .045, 80 + i + 20 * take, 1.1)),
                       (t + .01, .3, modal(rnd.uniform(160, 190), FELT, .05, .002, .2))]
            t += .085 - .0035 * i + rnd.uniform(-.004, .004)
        out.append(mix(.95, layers))
    return out


def small():
    return [mix(.9, run(MARIMBA, a, .1, 74, .6, 0, .25, .4) + [(.2, .4, inst(VIBES, a.split()[-1], 60, .4, .4))]) for a in ('G4 C5 E5', 'A4 D5 G5')]


def medium():
    return [mix(1.3, run(MARIMBA, a, .1, 78, .6, 0, .25, .5) + [(.4, .45, inst(VIBES, n, 64, .6, .4)) for n in b.split()])
            for a, b in (('G4 C5 D5 E5 G5', 'C5 E5'), ('C5 A4 C5 E5 A5', 'C5 E5'))]


def large():
    return [mix(1.5, run(MARIMBA, 'C4 G4 C5 E5', .09, 82, .6) + [(.42, .45, inst(MARIMBA, n, 80, .3, .4)) for n in ('A4', 'D5')]
                + [(.62, .42, inst(VIBES, n, 70, .8, .3)) for n in ('E5', 'G5')] + [(.62, .45, inst(MARIMBA, n, 84, .6, .4)) for n in ('C4', 'C5')]
                + run(HARP, 'G4 C5 E5 G5 C6', .05, 62, .3, .6))]


def unlock():
    return [mix(.8, [(0, .7, modal(330, CORK, .06, .002)), (.07, .6, modal(440, CORK, .06, .002)), (.14, .4, noise(.12, 300, 1200, .05, .1, 14, 1.6))]
                + run(KALIMBA, 'D5 G5', .09, 68, .5, .2, .3))]


EFFECTS = [
    (1003, 'bubbling', 'loop', 'bed', 'pot of pearls, under the level; follows the music volume', bubbling),
    (1004, 'deal', 'once', 'often', 'dealt card lands', deal),
    (1005, 'move', 'once', 'often', 'card moves', move),
    (1006, 'remove', 'once', 'often', 'card cleared; play the takes in order for a rising run, stay on the last', remove),
    (1007, 'bubbletea', 'once', 'event', 'drink finished, result of a level', bubbletea),
    (1008, 'character', 'once', 'fanfare', 'reward or new character shown', character),
    (1009, 'click', 'once', 'often', 'button tapped', click),
    (1010, 'dailyorder', 'once', 'event', 'daily order, run finished', daily),
    (1011, 'ingredient', 'once', 'normal', 'ingredient delivered to a customer', ingredient),
    (1012, 'litter', 'once', 'normal', 'card thrown into the bin', litter),
    (1013, 'magnet', 'once', 'event', 'magnet used', magnet),
    (1014, 'neworder', 'once', 'normal', 'new order', neworder),
    (1015, 'putdown', 'once', 'often', 'run put down or put back', putdown),
    (1016, 'sort', 'once', 'event', 'cards sorted', sort),
    (1017, 'trashclose', 'once', 'normal', 'bin closes', trashclose),
    (1018, 'trashopen', 'once', 'normal', 'bin opens', trashopen),
    (1019, 'wrong', 'once', 'normal', 'tap refused, kindly', wrong),
    (1020, 'cardrive', 'loop', 'normal', 'car drives', cardrive),
    (1021, 'carstart', 'once', 'event', 'car starts', carstart),
    (1022, 'enter', 'once', 'normal', 'customer comes', enter),
    (1023, 'coins', 'once', 'normal', 'coins fly', coins),
    (1024, 'leave', 'once', 'normal', 'customer leaves', leave),
    (1025, 'uiopen', 'once', 'normal', 'window opens', uiopen),
    (1026, 'uiclose', 'once', 'normal', 'window closes', uiclose),
    (1027, 'toggle', 'once', 'often', 'switch: take 1 on, take 2 off', toggle),
    (1028, 'star', 'once', 'event', 'first, second, third star: takes in order', star),
    (1029, 'flutter', 'once', 'normal', 'many cards dealt at once', flutter),
    (1030, 'rewardsmall', 'once', 'event', 'small reward', small),
    (1031, 'rewardmedium', 'once', 'fanfare', 'middle reward', medium),
    (1032, 'rewardlarge', 'once', 'fanfare', 'large reward, new city', large),
    (1033, 'unlock', 'once', 'event', 'place or city unlocked', unlock),
]


def make(job):
    """Renders a sound, and returns its row for sounds.json."""
    (sid, name, kind, cls, meaning, recipe), out, tmp = job
    synth.render_dir = tmp
    files, waves, loud, length = [], [], [], []
    takes = recipe()
    for i, x in enumerate(takes):
        raw, wav, top = (os.path.join(tmp, name + str(i) + e) for e in ('.f32', '.wav', '-top.wav'))
        if kind == 'once':
            x = [0.] * 64 + x
        synth.save(raw, x)
        tone = [] if kind == 'loop' else ['highpass', 70, 'lowpass', 7000]
        if cls in ('event', 'fanfare'):  # the same small room as the music
            tone += ['reverb', 30, 70, 40, 0, 5, -5, 'fade', 'h', 0, '-0', .2]
        flt = ['-e', 'floating-point', '-b', 32]
        render.run('sox', '-t', 'f32', '-r', 44100, '-c', 1, raw, *flt, wav, *tone)
        render.run('sox', wav, *flt, top, 'gain', round(-6 - render.stats(wav)['peak'], 2))
        files.append('sfx/' + name + (f'-{i + 1}' if len(takes) > 1 else '') + '.ogg')
        waves.append(top)
        loud.append(render.loudness(top, .1))
        length.append(round(len(x) / synth.R, 2))
    for file, top, l in zip(files, waves, loud):  # makes all recordings as quiet as the softest
        render.run('sox', top, '-b', 16, top + '.wav', 'gain', round(min(loud) - l, 2), 'dither')
        render.run('oggenc', '-Q', '-q', 4, '-o', os.path.join(out, os.path.basename(file)), top + '.wav')
    volume = min(1, 10 ** ((LEVEL[cls] - min(loud)) / 20))
    return dict(id=sid, name=name, files=files, kind=kind, seconds=max(length), volume=round(volume, 2), meaning=meaning)
