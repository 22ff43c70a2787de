"""Sounds of the pitch: whistles, ball, gloves, bodies, goal. Each maker takes a random source and returns samples."""
import numpy as np

from matter import BALL_TONES, RATE, TUBE, air, band, clock, cloth, effort, fade, grains, noise, outdoors, struck, thump, warm


# ---------------------------------------------------------------- referee
def whistle(seconds, blows):
    """A pea whistle: the pea runs round and chops the tone about 36 times a second. blows: (start, length, strength)."""
    def make(random):
        t = clock(seconds)
        x = np.zeros(len(t))
        for at, length, strength in blows:
            k = clock(length)
            breath = np.minimum(1, k / .022) * np.clip((length - k) / .03, 0, 1) ** .7
            turns = np.cumsum(30 + 9 * breath + 3 * np.sin(2 * np.pi * 2.3 * k)) / RATE
            pea = .5 + .5 * np.sin(2 * np.pi * turns)
            tone = 2750 + 260 * breath * strength + 130 * pea
            phase = 2 * np.pi * np.cumsum(tone) / RATE
            blow = (np.sin(phase) + .45 * np.sin(phase * 1.071 + 1) + .22 * np.sin(2 * phase) + .07 * np.sin(3 * phase)) * (.38 + .62 * pea)
            blow += band(noise(k, random), 2200, 7000) * (.22 + .5 * np.exp(-k / .015))
            i = int(at * RATE)
            x[i:i + len(k)] += (blow * breath * strength)[:len(x) - i]
        return outdoors(x, .22)
    return make


# ---------------------------------------------------------------- ball
def kick(seconds, weight, slap, hollow=.25, leg=0.0):
    """Boot on leather. weight 0 to 1: deeper, longer, more body. slap: the crack on top. leg: air that the leg drags along."""
    def make(random):
        t = clock(seconds)
        a = random.uniform(.94, 1.06)
        body = thump(t, (300 + 60 * weight) * a, (128 - 52 * weight) * a, .014 + .008 * weight, .024 + .036 * weight) * (.75 + .35 * weight)
        leather = struck(t, [f * a for f in (287, 431, 690, 1120)], (.9, .85, .7, .5), (.022, .017, .012, .008), random)
        ball = struck(t, [f * random.uniform(.98, 1.02) for f in BALL_TONES], (1, .6, .4, .2), (.026, .018, .012, .008), random) * hollow
        crack = band(noise(t, random) * fade(t, .003 + .0025 * weight), 1000, 7000) * slap * 3.6
        second = np.roll(band(noise(t, random) * fade(t, .005), 600, 3200), int(random.uniform(.004, .008) * RATE)) * slap * 1.3     # laces follow
        x = warm(body + leather * .8 + ball + crack + second, 1.5 + weight)
        if leg:
            x += air(t, random, 500 + 1500 * np.exp(-t / .07)) * np.minimum(1, t / .012) * np.exp(-t / .085) * leg
        return outdoors(x, .05 + .10 * weight)
    return make


def touch(seconds, firm):
    """The boot only strokes the ball while running."""
    def make(random):
        t = clock(seconds)
        a = random.uniform(.92, 1.08)
        x = thump(t, 250 * a, 145 * a, .01, .013 + .009 * firm) * .8
        x += struck(t, [BALL_TONES[0] * a, 520 * a, 345 * a], (.2, .5, .5), (.012, .014, .016), random)
        x += band(noise(t, random) * fade(t, .0035), 700, 4500) * (.7 + .7 * firm)
        x += grains(t, random, 6000, .0012, 1800, 7000) * np.exp(-t / .022) * (.05 + .05 * firm)                    # grass under the sole
        return warm(x, 1.2)
    return make


def bounce(random):
    """Dense and loud, because the game plays it at 0.3 at most."""
    t = clock(.2)
    a = random.uniform(.95, 1.05)
    x = thump(t, 290 * a, 118 * a, .012, .026) * .85 + struck(t, (236 * a, 395 * a, 640 * a), (.5, .8, .6), (.028, .022, .015), random) + struck(t, [f * a for f in BALL_TONES], (.5, .34, .22, .12), (.030, .020, .012, .008), random)
    x += grains(t, random, 6000, .001, 1500, 7000) * np.exp(-t / .012) * .08 + band(noise(t, random) * fade(t, .003), 600, 4500) * 1.1
    return outdoors(warm(x, 1.9), .06)


def header(hollow):
    def make(random):
        t = clock(.2)
        a = random.uniform(.97, 1.03)
        x = thump(t, 330 * a, 165 * a, .008, .024) * .9 + struck(t, [f * a * hollow for f in BALL_TONES], (.55, .32, .2, .1), (.020, .014, .010, .008), random) + struck(t, (430 * a, 610 * a), (.5, .35), (.016, .011), random)
        x += band(noise(t, random) * fade(t, .0028), 900, 5500) * 1.7
        return outdoors(warm(x, 1.4), .08)
    return make


# ---------------------------------------------------------------- goalkeeper
def catch(random):
    """Two foam palms close round the ball, one a moment later."""
    t = clock(.3)
    x = np.zeros(len(t))
    for at, level in ((0, 1), (.017, .8)):
        i = int(at * RATE)
        k = t[:len(t) - i]
        x[i:] += level * (thump(k, 240, 118, .012, .03) * .8 + band(noise(k, random) * fade(k, .010), 450, 3200) * 2.6 + struck(k, BALL_TONES[:2], (.14, .08), (.018, .012), random))
    x = warm(x, 1.7)
    grip = np.minimum(1, t / .05) * np.exp(-np.maximum(0, t - .05) / .045)
    return outdoors(x + cloth(t, random, grip) * .10, .06)


def fist(random):
    """He punches it clear."""
    t = clock(.3)
    x = thump(t, 290, 96, .014, .045) + struck(t, (350, 560), (.5, .4), (.02, .014), random) + band(noise(t, random) * fade(t, .006), 600, 4800) * 2.6 + struck(t, BALL_TONES, (.35, .2, .12, .06), (.03, .02, .012, .01), random)
    return outdoors(warm(x, 2.1) + air(t, random, 1300 * np.exp(-t / .2) + 200) * np.exp(-t / .07) * np.minimum(1, t / .02) * .12, .12)


def throw(random):
    """Glove leaves ball: a short swing of air and a soft pop."""
    t = clock(.3)
    swing = np.exp(-((t - .02) / .035) ** 2)
    x = air(t, random, 500 + 1500 * np.clip(t / .08, 0, 1)) * swing * .55
    i = int(.024 * RATE)
    k = t[:len(t) - i]
    x[i:] += (thump(k, 260, 140, .01, .024) * .8 + band(noise(k, random) * fade(k, .006), 500, 3600) * 1.9) * .8
    return x


# ---------------------------------------------------------------- bodies
def tackle(random):
    """The boots bite, the turf tears while the slide slows down, and he comes to rest with a bump."""
    t = clock(.5)
    x = np.zeros(len(t))
    for at, level in ((0, 1), (.028, .6)):                                     # heel, then the other boot
        i = int(at * RATE)
        k = t[:len(t) - i]
        x[i:] += level * (thump(k, 260, 92, .010, .030) * .9 + band(noise(k, random) * fade(k, .007), 500, 6000) * 3.2)
    slide = np.clip((t - .02) / .05, 0, 1) * np.clip((.40 - t) / .30, 0, 1) ** .7
    speed = np.clip(1 - t / .46, 0, 1)
    jerks = np.interp(t, .5 * np.linspace(0, 1, 30) ** 1.4, random.uniform(.35, 1, 30))               # the turf gives way in jerks, slower and slower
    tear = air(t, random, 800 + 2900 * speed ** 1.5, .7) * slide * jerks
    blades = grains(t, random, 900 * slide, .003, 1200, 7000)
    earth = band(noise(t, random), 130, 800) * slide * jerks
    x = warm(x, 1.8) + tear / np.abs(tear).max() * .62 + blades / np.abs(blades).max() * .35 + earth / np.abs(earth).max() * .45
    i = int(random.uniform(.335, .355) * RATE)
    k = t[:len(t) - i]
    x[i:] += (thump(k, 170, 74, .014, .034) * .8 + band(noise(k, random) * fade(k, .012), 250, 2200) * 1.3) * .36 + cloth(k, random, np.exp(-k / .05)) * .2
    return outdoors(x, .06)


def fall(random):
    """Hip, shoulder, then the arms flop: three thuds, each smaller."""
    t = clock(.5)
    x = np.zeros(len(t))
    for at, level, low in ((0, 1, 62), (.095, .5, 78), (.21, .2, 105)):
        i = int(at * RATE)
        k = t[:len(t) - i]
        x[i:] += level * (thump(k, low * 2.6, low * 1.15, .018, .05) * .8 + band(noise(k, random) * fade(k, .018), 220, 2400) * 2.4 + grains(k, random, 6000, .0014, 1000, 6000) * np.exp(-k / .035) * .10)
    return outdoors(warm(x, 1.3) + cloth(t, random, np.exp(-t / .16)) * .14, .07)


def push(voice, hard):
    """Shoulder on shoulder: a padded bump, shirts, and the breath that it presses out."""
    def make(random):
        t = clock(.5)
        x = thump(t, 215, 88 + 20 * (1 - hard), .015, .04 + .015 * hard) * (.6 + .35 * hard) + band(noise(t, random) * fade(t, .014), 260, 2300) * (1.9 + .9 * hard)
        x = warm(x, 1.7) + cloth(t, random, np.minimum(1, t / .01) * np.exp(-t / .11)) * .2
        return outdoors(x + effort(t, voice, .022) * .85, .06)
    return make


def push_try(random):
    """A hand grabs a shirt and misses the rest."""
    t = clock(.5)
    reach = np.exp(-((t - .035) / .045) ** 2)
    x = air(t, random, 450 + 1100 * np.clip(t / .08, 0, 1)) * reach * .5 + cloth(t, random, np.exp(-((t - .11) / .07) ** 2)) * .5
    i = int(.055 * RATE)
    k = t[:len(t) - i]
    x[i:] += thump(k, 170, 95, .012, .03) * .35
    return x


def jump(voice, strain):
    """Off the ground: boots leave the grass, 'hup!', the shirt flutters."""
    def make(random):
        t = clock(.3)
        x = thump(t, 140, 80, .012, .022) * .4 + grains(t, random, 5000, .0014, 900, 5000) * np.exp(-t / .025) * .06
        return x + effort(t, voice, .006) * strain + cloth(t, random, np.exp(-((t - .11) / .06) ** 2)) * .12
    return make


# ---------------------------------------------------------------- goal
def post(random):
    """An aluminium tube, 12 cm thick: the ball thuds, the tube sings in beating pairs."""
    t = clock(.9)
    ring = struck(t, [196 * k for k in TUBE], (.5, .8, .62, .4, .2), (.20, .30, .24, .15, .08), random, split=.0035)
    shell = struck(t, (742, 1310, 2105, 3260, 4720), (.55, .5, .38, .22, .12), (.26, .22, .16, .10, .06), random, split=.002)
    hit = thump(t, 260, 88, .012, .04) * 1.2 + band(noise(t, random) * fade(t, .0018), 1200, 9000) * 1.5
    return outdoors(warm(ring + shell + hit, 1.4), .15) * np.clip((.9 - t) / .25, 0, 1)


# name: (maker, variations, loudness); loudness is that of the loudest 50 ms, 0 = as loud as the family allows
SOUNDS = {
    'whistle': (whistle(.6, ((0, .50, 1),)), 1, -9), 'whistle2': (whistle(.9, ((0, .20, .9), (.30, .50, 1))), 1, -9), 'whistle3': (whistle(1.2, ((0, .17, .9), (.24, .17, .9), (.48, .62, 1))), 1, -9),
    'pase suave': (kick(.25, .10, .22), 3, -17), 'pase medio': (kick(.25, .28, .38), 3, -15.5), 'pase fuerte': (kick(.25, .48, .55), 3, -14),
    'shoot low': (kick(.35, .55, .65, leg=.06), 3, -13), 'shoot mid': (kick(.35, .75, .85, leg=.10), 3, -12), 'shoot high': (kick(.35, 1.0, 1.05, leg=.16), 3, -11),
    'shoot': (kick(.35, .85, .95, leg=.12), 3, -12), 'center': (kick(.35, .62, .75, .4, .14), 3, -12.5),
    'walk': (touch(.15, .15), 3, -23), 'run': (touch(.15, .5), 3, -21), 'fast run': (touch(.15, 1), 3, -19),
    'ballbounce': (bounce, 3, -9.8), 'playerHeader1': (header(1), 3, -14), 'playerHeader2': (header(1.12), 3, -14),
    'catch': (catch, 3, -13), 'goalkeeperclear': (fist, 1, -12.5), 'goalkeeperPass': (throw, 1, -16),
    'tackle': (tackle, 3, -14), 'personajeCae': (fall, 3, -14), 'pushTry': (push_try, 1, -19),
    'empuja1': (push('oof', .4), 1, -15), 'empuja2': (push('huh', .7), 1, -15), 'empuja3': (push('ugh', 1), 1, -15),
    'playerJump1': (jump('hup', .48), 1, -18), 'playerJump2': (jump('heh', .48), 1, -18), 'playerJumpTry': (jump('hnn', .3), 1, -19),
    'goalPost': (post, 1, -9),
}
