"""More short sounds, like those in effects.py. These are timed to the clips that they belong to."""
import math, random
from effects import CELESTA, CLARINET, HARP, KALIMBA, MARIMBA, VIBES, hz, run
from synth import CORK, FELT, GLASS, R, WOOD, bubble, dull, inst, mix, modal, noise

PIZZ, ZITHER = 45, 107


def chord(prog, notes, t, vel=72, gain=.42, dur=.7, tail=.6, roll=.012):
    return [(t + i * roll, gain, inst(prog, n, vel, dur, tail)) for i, n in enumerate(notes.split())]


def paper(t, dur, low, high, gain, seed, sweep=1.4):
    """A moving sheet of paper: soft noise that rises and falls."""
    return [(t, gain, noise(dur, low, high, dur * .45, dur * .7, seed, sweep)),
            (t + dur * .2, gain * .4, noise(dur * .6, low * 1.6, high * 1.3, dur * .2, dur * .4, seed + 50, sweep))]


def newfriend():
    """Two notes that sound like "hello", then everybody waves."""
    hello = [(t, .5, dull(inst(CLARINET, n, 72, d, .2), 1500)) for t, n, d in ((0, 'G4', .16), (.2, 'E5', .42))]
    return [mix(2.3, hello + [(0, .4, inst(MARIMBA, 'G4', 74, .2, .2)), (.2, .5, inst(MARIMBA, 'E5', 78, .4, .4))]
                + run(MARIMBA, 'C5 D5 E5 G5', .1, 74, .45, .72, .2)
                + chord(VIBES, 'C5 E5 A5', 1.14, 72, .42, .9, .4) + [(1.14, .45, inst(MARIMBA, 'C5', 82, .5, .5)), (1.14, .3, bubble(hz('C4'), .6, .12))]
                + run(HARP, 'C5 E5 G5 A5 C6', .05, 60, .25, 1.14))]


def letter():
    """The seal breaks at 0.14 s, the envelope opens, and the paper slides out until 0.6 s."""
    return [mix(1.5, [(.13, .6, modal(330, CORK, .06, .002)), (.13, .4, bubble(hz('G4'), .5, .08))]
                + paper(.17, .16, 400, 1500, .4, 31) + paper(.28, .36, 350, 1300, .6, 37, 1.7)
                + run(KALIMBA, 'D5 A5', .13, 64, .45, .5, .2, .4) + [(.63, .3, inst(VIBES, 'D5', 58, .5, .4))])]


def page():
    return [mix(.42, [(t, g, dull(x, 1300)) for t, g, x in paper(0, .3, 300, 900, .9, s, sw)] + [(.24, .35, modal(f, FELT, .09, .004, .2)),
                      (.24, .3, dull(noise(.06, 350, 1000, .004, .05, s + 9), 1300))])
            for s, sw, f in ((41, 1.5, 165), (43, 1.3, 156), (47, 1.65, 175))]


def dice():
    """The dice is thrown at 0 s, bounces on the ice at 0.38, 0.56 and 0.71 s, then shows its number."""
    takes = []
    for s, f, up in ((1, 330, 'C5 G5'), (2, 311, 'D5 A5')):
        hits = []
        for t, g in ((.38, .9), (.56, .6), (.71, .42)):
            hits += [(t, g, modal(f * (1 + .12 * (t > .5)), WOOD, .1, .0015)), (t, g * .7, modal(f * .42, FELT, .1, .002, .2)),
                     (t + .018, g * .35, modal(f * 1.5, CORK, .05, .002))]
        a, b = up.split()
        takes.append(mix(1.5, paper(0, .25, 300, 900, .35, 60 + s, 1.6)
                         + [(i * .045, .3, modal(f * r, CORK, .05, .002)) for i, r in enumerate((1, 1.3, .9))] + hits
                         + paper(.41, .14, 300, 900, .16, 70 + s) + paper(.58, .11, 300, 900, .12, 75 + s)
                         + [(.76, .42, inst(KALIMBA, a, 66, .15, .3)), (.86, .46, inst(KALIMBA, b, 70, .3, .3))]))
    return takes


def hop():
    """One recording for each field. They get higher as the piece moves on."""
    return [mix(.4, [(0, .3, bubble(hz(n) / 2, .5, .08, .004)), (.01, .5, inst(MARIMBA, n, 66, .14, .24)),
                     (0, .5, modal(150 + 4 * i, FELT, .08, .003, .25)), (0, .16, noise(.07, 500, 1700, .004, .05, 80 + i))])
            for i, n in enumerate('C5 D5 E5 G5 A5 C6'.split())]


def sock():
    """The sock rustles on its way to the middle, and opens at 0.9 s."""
    rustle = [(t, g, noise(.12, 300, 1000, .03, .1, 90 + i, 1.2)) for i, (t, g) in enumerate(((0, .5), (.1, .35), (.3, .35), (.44, .45), (.58, .5), (.7, .6), (.79, .6)))]
    return [mix(2.2, rustle + [(.02, .4, bubble(hz('C4'), .45, .12)), (.88, .6, bubble(hz('G4'), .6, .12)), (.88, .35, modal(165, FELT, .1, .003, .25))]
                + run(CELESTA, 'G5 A5 C6', .09, 62, .36, .92, .25) + run(MARIMBA, 'G4 C5 E5', .09, 74, .42, .92, .25)
                + chord(VIBES, 'E5 A5', 1.19, 62, .3, .6, .3))]


def stick():
    """The pot is shaken until 0.9 s. A stick jumps out, turns in the air, and shows its text at 1.8 s."""
    rnd, rattle = random.Random(5), []
    for i, t in enumerate((.08, .2, .32, .44, .56, .68, .8)):
        for k in range(4):
            rattle.append((t + rnd.uniform(0, .045), rnd.uniform(.2, .4) * (.7 + .06 * i), modal(rnd.choice((392, 440, 494, 523, 587)) * rnd.uniform(.97, 1.03), WOOD, .05, .0015)))
        rattle.append((t, .25, modal(165, FELT, .06, .003)))
    return [mix(3., rattle + [(.94, .6, bubble(hz('A4'), .6, .11)), (.94, .4, modal(523, CORK, .06, .0015))]
                + paper(1., .7, 250, 800, .25, 95, 1.5) + run(ZITHER, 'G4 A4 C5 D5', .16, 56, .2, 1.1, .12)
                + [(1.8, .5, inst(ZITHER, 'D5', 74, .5, .6)), (1.8, .36, inst(VIBES, 'A5', 64, .8, .3)), (1.82, .3, inst(VIBES, 'D5', 60, .8, .3)),
                   (1.98, .3, inst(ZITHER, 'A5', 62, .5, .4)), (1.8, .12, modal(hz('D5'), GLASS, .8, .006))])]


def lantern():
    """A small flame starts to burn, and the paper begins to glow."""
    return [mix(1.7, [(0, .25, modal(523, CORK, .05, .002)), (.03, .55, noise(.34, 180, 700, .07, .3, s, 1.5)), (.12, .3, dull(noise(.5, 120, 420, .2, .4, s + 3, .8), 600))]
                + [(.16, .4, inst(ZITHER, a, 66, .4, .6)), (.3, .42, inst(VIBES, b, 62, .9, .3)), (.3, .3, inst(HARP, b, 60, .5, .5)), (.42, .3, inst(VIBES, c, 56, .8, .3))])
            for s, a, b, c in ((101, 'D5', 'G5', 'A5'), (107, 'C5', 'E5', 'A5'), (111, 'A4', 'D5', 'G5'))]


def decorate():
    """The hook clicks on its twig, and the bauble rings while it swings."""
    def swing(n):
        x = modal(hz(n), GLASS, .75, .003)
        return [v * (.72 + .28 * math.cos(math.tau * 3.4 * i / R)) for i, v in enumerate(x)]
    return [mix(.95, [(0, .4, modal(440, CORK, .05, .0015)), (.02, .25, noise(.1, 400, 1400, .02, .08, s)), (.05, .34, swing(a)),
                      (.05, .4, inst(CELESTA, a, 62, .3, .4)), (.15, .36, inst(CELESTA, b, 58, .3, .4)), (.05, .3, inst(MARIMBA, a, 64, .2, .3))])
            for s, a, b in ((121, 'E5', 'A5'), (123, 'D5', 'G5'), (127, 'G5', 'C6'))]


def tower():
    """Cards are stacked faster and faster, until the tower is complete."""
    t, gap, climb = 0, .115, []
    for i, n in enumerate('C4 D4 E4 G4 A4 C5 D5 E5 G5 A5'.split()):
        climb += [(t, .34 + .016 * i, inst(MARIMBA, n, 68 + i, .12, .2)), (t, .22, modal(165 + 9 * i, FELT, .06, .002, .2))]
        t, gap = t + gap, gap * .91
    return [mix(2.1, climb + [(t + .03, .5, modal(131, FELT, .16, .002, .25)), (t + .03, .3, bubble(hz('C4'), .5, .12))]
                + chord(KALIMBA, 'C5 E5 G5', t + .03, 74, .36, .5, .5) + chord(VIBES, 'E5 A5 C6', t + .05, 66, .32, .8, .3)
                + [(t + .03, .4, inst(MARIMBA, 'C4', 82, .4, .5))])]


def partyover():
    """The last dance, a bow, and soft fireworks."""
    tune = ((0, 'A5'), (.15, 'G5'), (.3, 'E5'), (.45, 'G5'), (.75, 'D5'), (.9, 'E5'), (1.05, 'G5'), (1.2, 'A5'))
    sparks = []
    for i, (t, n) in enumerate(((1.75, 'G5'), (2.05, 'C6'), (2.4, 'A5'))):
        sparks += [(t - .16, .16, noise(.2, 300, 900, .14, .1, 130 + i, 2.2)), (t, .3, modal(98 + 8 * i, FELT, .2, .004, .3)),
                   (t + .02, .2, noise(.5, 600, 2000, .01, .35, 140 + i, .6)), (t + .03, .1, modal(hz(n), GLASS, .5, .004))]
    return [mix(3.4, [(t, .46, inst(MARIMBA, n, 78, .25, .3)) for t, n in tune] + [(t, .3, dull(inst(CLARINET, n, 68, .11, .1), 1600)) for t, n in tune]
                + [(t, .4, inst(PIZZ, n, 78, .2, .3)) for t, n in ((0, 'A3'), (.45, 'E3'), (.75, 'G3'), (1.2, 'G3'), (1.5, 'C3'))]
                + [(t, .5, modal(f, FELT, .09, .002, .25)) for t, f in ((0, 110), (.75, 110), (1.5, 98))]
                + chord(MARIMBA, 'C4 E5 C6', 1.5, 84, .42, .8, .5) + chord(VIBES, 'C5 E5 G5', 1.5, 70, .38, 1.3, .4)
                + run(HARP, 'C5 D5 E5 G5 A5 C6', .05, 60, .22, 1.52) + sparks)]


def coverclose():
    """A drop falls until 0.2 s, then the round curtain grows, and is closed at 1.08 s."""
    return [mix(1.5, [(0, .5, bubble(hz('A4'), -.45, .2, .01)), (.2, .7, modal(147, FELT, .12, .003, .3)), (.2, .3, bubble(hz('C4'), .5, .1))]
                + [(.28, .55, dull(noise(.82, 180, 800, .55, .35, 151, .62), 1100))]
                + run(KALIMBA, 'A5 G5 E5 D5 C5 A4 G4', .115, 56, .2, .3, .1)
                + [(1.08, .6, modal(110, FELT, .18, .004, .25)), (1.08, .3, inst(MARIMBA, 'C4', 62, .3, .3))])]


def coveropen():
    """The curtain opens within half a second."""
    return [mix(1.1, [(0, .35, bubble(hz('G4'), .5, .12)), (0, .55, dull(noise(.55, 220, 800, .16, .4, 157, 1.9), 1300))]
                + run(KALIMBA, 'G4 A4 C5 D5 E5 G5', .075, 60, .28, .02, .1) + [(.47, .35, inst(MARIMBA, 'C5', 68, .4, .4)), (.47, .28, inst(VIBES, 'G5', 58, .4, .4))])]


STINGS = [
    (1053, 'newfriend', 'once', 'fanfare', 'new friend shown', newfriend),
    (1055, 'letter', 'once', 'normal', 'letter opens', letter),
    (1056, 'page', 'once', 'often', 'page turns, tab slides', page),
    (1057, 'dice', 'once', 'normal', 'die is rolled; start it with the clip', dice),
    (1058, 'hop', 'once', 'normal', 'piece hops to the next field; takes in order, rising', hop),
    (1059, 'sock', 'once', 'event', 'sock is opened; start it with the flight to the middle', sock),
    (1060, 'stick', 'once', 'event', 'fortune stick is drawn; start it with the clip', stick),
    (1061, 'lantern', 'once', 'event', 'lantern is lit', lantern),
    (1062, 'decorate', 'once', 'normal', 'decoration hangs on the tree', decorate),
    (1063, 'tower', 'once', 'event', 'tower served', tower),
    (1064, 'partyover', 'once', 'fanfare', 'weekly party over', partyover),
    (1065, 'coverclose', 'once', 'normal', 'cover between two places closes', coverclose),
    (1066, 'coveropen', 'once', 'normal', 'cover opens again', coveropen),
]
