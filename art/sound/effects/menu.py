"""
Sounds of menus and rewards: one family of wooden bars and small bells, all in G major without C and F sharp,
so that they fit every bar of the menu music. Success quotes its whistled theme D G B A G.
"""
import numpy as np

from matter import RATE, TUBE, WOOD, air, band, clock, cloth, fade, grains, noise, outdoors, struck, thump

LETTERS = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}


def hertz(name):
    return 440 * 2 ** ((LETTERS[name[0]] + 12 * (int(name[-1]) + 1) - 69) / 12)


def wood(t, f, random, fall=.09):
    return struck(t, [f * k for k in WOOD], (1, .32, .14), (fall, fall * .35, fall * .14), random) + band(noise(t, random) * fade(t, .003), 1500, 8000) * .28


def bell(t, f, random, fall=.28):
    return struck(t, [f * k for k in TUBE[:3]], (1, .34, .14), (fall, fall * .5, fall * .2), random, split=.0003)


def air_up(t, random, low, high, over):
    return air(t, random, low * (high / low) ** np.clip(t / over, 0, 1), .6)


def play(seconds, notes, extra=None, room=.10):
    """notes: (start, name, level, instrument). extra adds what is not a tone."""
    def make(random):
        t = clock(seconds)
        x = np.zeros(len(t))
        for at, name, level, instrument in notes:
            i = int(at * RATE)
            x[i:] += level * instrument(t[:len(t) - i], hertz(name), random)
        if extra:
            x += extra(t, random)
        return outdoors(x, room)
    return make


def low_wood(t, f, random):
    return wood(t, f, random, .05) + thump(t, f * 1.5, f * .5, .01, .03) * .6


def tick(t, f, random):
    return wood(t, f, random, .018)


def coin(t, f, random):
    """A thick little disc: bright, slightly impure."""
    return struck(t, [f * k for k in (1, 1.62, 2.41, 3.3)], (1, .9, .7, .45), (.075, .06, .045, .03), random, split=.004) + band(noise(t, random) * fade(t, .0015), 4000, 14000) * 1.2


def jingle(t, random):
    x = np.zeros(len(t))
    for at in (0, .06, .105, .18, .27, .35, .46):
        i = int(at * RATE)
        x[i:] += coin(t[:len(t) - i], random.choice((2350, 2637, 3136, 3951)) * random.uniform(.99, 1.01), random) * random.uniform(.45, .75) * np.exp(-at / .35)
    return x


def whoosh(up, level, over):
    def extra(t, random):
        shape = np.sin(np.pi * np.clip(t / over, 0, 1)) ** 1.3
        return air_up(t, random, *((350, 2600) if up else (2200, 300)), over) * shape * level
    return extra


def paper(t, random):
    return cloth(t, random, np.exp(-((t - .05) / .035) ** 2)) * .8 + grains(t, random, 900 * np.exp(-((t - .06) / .03) ** 2), .001, 2500, 9000) * .3


def drawer(t, random):
    """The till: a latch, then small change."""
    return jingle(t, random) * .9 + thump(t, 260, 130, .01, .03) * .6 + band(noise(t, random) * fade(t, .003), 1500, 6000) * .5


SOUNDS = {
    'UIMove': (play(.08, ((0, 'G5', 1, tick),), room=0), 1, -24), 'UITick': (play(.08, ((0, 'D6', 1, tick),), room=0), 1, -24), 'UICount': (play(.10, ((0, 'B6', 1, tick),), room=0), 1, -24),
    'UISelect': (play(.30, ((0, 'D5', .7, wood), (.055, 'G5', 1, wood), (.055, 'G6', .3, bell))), 1, -19),
    'UIBack': (play(.28, ((0, 'G5', .8, wood), (.06, 'D5', 1, wood))), 1, -20),
    'UIOpen': (play(.45, ((0, 'G4', .7, wood), (.05, 'D5', .8, wood), (.10, 'B5', 1, wood)), whoosh(True, .22, .22)), 1, -20),
    'UIClose': (play(.40, ((0, 'B5', .8, wood), (.05, 'D5', .8, wood), (.10, 'G4', 1, wood)), whoosh(False, .20, .22)), 1, -20),
    'UIPage': (play(.26, ((.05, 'A5', .6, wood),), paper), 1, -21),
    'UIBuy': (play(.80, ((.09, 'B5', .7, bell), (.16, 'D6', .8, bell), (.16, 'G5', .5, wood)), drawer), 1, -18),
    'UIStart': (play(1.1, ((0, 'D5', .8, wood), (.09, 'G5', .9, wood), (.18, 'B5', 1, wood), (.32, 'G5', .6, bell), (.32, 'D6', .6, bell), (.32, 'G6', .8, bell)), whoosh(True, .2, .32), .16), 1, -17),
    'UILevelUp': (play(1.2, ((0, 'D5', .8, wood), (.08, 'G5', .8, wood), (.16, 'B5', .9, wood), (.28, 'A5', .8, wood), (.36, 'G5', .9, wood), (.48, 'D6', .6, bell), (.52, 'G6', .8, bell), (.56, 'B6', .7, bell)), None, .18), 1, -17),
    'great': (play(1.0, ((0, 'D5', .8, bell), (.07, 'G5', .8, bell), (.14, 'B5', .9, bell), (.25, 'A5', .7, bell), (.32, 'G5', .5, bell), (.32, 'B5', .5, bell), (.32, 'D6', .7, bell), (.32, 'G6', .6, bell)), None, .18), 1, -16),
    'coins': (play(.8, ((0, 'B6', .22, bell), (.105, 'D7', .28, bell)), jingle), 1, -17),
    'powerup': (play(1.0, tuple((k * .055, name, .5 + .06 * k, wood) for k, name in enumerate(('G4', 'B4', 'D5', 'G5', 'B5', 'D6', 'G6'))) + ((.39, 'G6', .7, bell), (.39, 'D6', .6, bell)), whoosh(True, .35, .42), .16), 1, -16),
    'dtin': (play(.3, ((.012, 'G4', .6, low_wood), (.05, 'G5', .9, wood)), whoosh(True, .28, .12)), 1, -19), 'dtout': (play(.3, ((0, 'D5', .8, wood),), whoosh(False, .3, .2)), 1, -20),
}
