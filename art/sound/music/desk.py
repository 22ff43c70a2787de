"""
The mixing desk. Loops are mixed as circles: tails, echoes and the compressor's memory
run over the end into the beginning, so there is no seam to hide.
"""
import numpy as np
from scipy.fft import irfft, rfft
from scipy.ndimage import maximum_filter1d, uniform_filter1d

from loudness import integrated
from players import RATE, TAIL, band

LOUDNESS, PEAK = -16.0, -2.1                                 # LUFS, dB; Vorbis may overshoot by half a dB


def decibel(x):
    return 10 ** (x / 20)


def loudness(x):
    value = integrated(x, RATE)
    return value if np.isfinite(value) else -70


def bend(x, gain):
    """Multiplies the spectrum; on a circle this is exact."""
    f = np.fft.rfftfreq(x.shape[1], 1 / RATE)
    return irfft(rfft(x, axis=1) * gain(f), x.shape[1], axis=1)


def equalise(x, low=30, high=16000, bells=()):
    """Soft cuts below low and above high; bells are (hertz, dB, octaves)."""
    def gain(f):
        octave = np.log2(np.maximum(f, 1))
        curve = 1 / np.sqrt(1 + (low / np.maximum(f, 1)) ** 6) / np.sqrt(1 + (f / high) ** 6)
        for centre, db, width in bells:
            curve = curve * decibel(db * np.exp(-((octave - np.log2(centre)) / width * 1.66) ** 2))
        return curve
    return bend(x, gain)


# ---------------------------------------------------------------- effects a part may have
def rotary(x, speed=6.3):
    """The turning loudspeaker of an organ: it comes and goes, each ear at its own time."""
    n = x.shape[1]
    turns = max(1, round(speed * n / RATE))
    angle = 2 * np.pi * turns * np.arange(n) / n
    mono = x.mean(0)
    at = np.arange(n)
    return np.stack([np.interp((at - (1 + np.sin(angle + shift)) * 11) % n, at, mono) * (1 + .22 * np.cos(angle + shift)) for shift in (0, 2.1)])


def spring(x):
    """The dripping echo of a guitar amplifier: repeats in which high notes arrive late."""
    n = x.shape[1]
    f = np.fft.rfftfreq(n, 1 / RATE)
    wet = np.zeros(len(f), complex)
    for k, (first, gap, strength) in enumerate(((.033, .041, .5), (.037, .047, .42))):
        for turn in range(1, 16):
            late = first + gap * turn + .006 * turn * (f / 4000) ** 2
            wet += strength * .78 ** turn * np.exp(-2j * np.pi * f * late) * (-1) ** (turn * k)
    wet *= 1 / (1 + (f / 3600) ** 6) * (f > 120)
    return x + .55 * irfft(rfft(x, axis=1) * wet, n, axis=1)


def doubled(x):
    """Two players instead of one: the second a little late and out of tune, left and right."""
    n = x.shape[1]
    at = np.arange(n)
    turns = max(1, round(.7 * n / RATE))
    wobble = np.sin(2 * np.pi * turns * at / n) * 60
    mono = x.mean(0)
    return np.stack([mono * .8 + .6 * np.interp((at - 620 - wobble) % n, at, mono), mono * .8 + .6 * np.interp((at - 910 + wobble) % n, at, mono)])


# ---------------------------------------------------------------- the room and the sum
def room(x, seconds, seed=2):
    """A friendly room: noise that dies away, its treble first."""
    n = x.shape[1]
    random = np.random.default_rng(seed)
    t = np.arange(min(n, int(seconds * 1.3 * RATE))) / RATE
    out = []
    for ear in (0, 1):
        answer = sum(band(random.normal(0, 1, len(t)), low, high) * np.exp(-6.9 * t / (seconds * part)) for low, high, part in ((180, 700, 1), (700, 2500, .85), (2500, 7000, .5)))
        answer = np.concatenate([np.zeros(int(.018 * RATE)), answer * np.minimum(1, t / .006)])[:n]
        answer /= np.sqrt((answer ** 2).sum())
        out.append(irfft(rfft(x[ear]) * rfft(answer, n), n))
    return np.stack(out)


def follow(level, attack, release):
    """Smooths a level that rises fast and falls slowly; a block is 1.5 ms."""
    out, now = np.empty(len(level)), level[0]
    up, down = np.exp(-.0015 / attack), np.exp(-.0015 / release)
    for i, v in enumerate(level):
        now = v + (now - v) * (up if v > now else down)
        out[i] = now
    return out


def compress(x, over=-20, ratio=2.0, attack=.02, release=.18):
    """Gentle glue. The level is followed twice round the circle, the second time counts."""
    block = int(.0015 * RATE)
    n = x.shape[1]
    blocks = -(-n // block)
    power = np.pad((x ** 2).mean(0), (0, blocks * block - n), 'wrap').reshape(blocks, block).mean(1)
    level = follow(np.tile(10 * np.log10(power + 1e-9), 2), attack, release)[blocks:]
    gain = -np.maximum(0, level - over) * (1 - 1 / ratio)
    middle = np.arange(blocks) * block + block / 2
    return x * decibel(np.interp(np.arange(n), middle, gain, period=n))


def limit(x, peak):
    """Turns down just before a peak and just after, never inside it."""
    top = decibel(peak)
    hold = int(.004 * RATE) | 1
    need = np.maximum(1, np.abs(x).max(0) / top)
    gain = uniform_filter1d(maximum_filter1d(need, hold, mode='wrap'), hold, mode='wrap')
    return x / gain


def place(x, pan, width):
    middle, side = x.mean(0), (x[0] - x[1]) / 2 * width
    angle = (pan + 1) * np.pi / 4
    return np.stack([middle * np.cos(angle) + side * .7, middle * np.sin(angle) - side * .7]) * 1.2


def fold(x, seconds):
    """Closes the circle: what rings on after the end sounds into the beginning."""
    n = round(seconds * RATE)
    out, rest = x[:, :n].copy(), x[:, n:2 * n]
    out[:, :rest.shape[1]] += rest
    return out


def duck(song, n, depth):
    """Where the kick drum is, others step back for a moment."""
    gain = np.zeros(n)
    shape = np.exp(-np.arange(int(.3 * RATE)) / RATE / .09)
    for part in song.parts:
        if part.mix.get('ducks'):
            for step, what, _, force in part.notes:
                if what == 'kick':
                    at = (int(step * 15 / song.bpm * RATE) + np.arange(len(shape))) % n
                    gain[at] = np.maximum(gain[at], shape * min(1, force * 1.2))
    return decibel(-depth * gain)


def audibility(parts):
    """
    How far each part stands out in its own best third of an octave while it plays, in dB against all others together.
    Leads should have 5 to 12, accompaniment 0 to 5; below -3 nobody hears it.
    """
    block = 8192
    f = np.fft.rfftfreq(block, 1 / RATE)
    edges = np.searchsorted(f, 50 * 2 ** (np.arange(25) / 3))
    power = np.stack([np.add.reduceat(np.abs(np.fft.rfft(x[:len(x) // block * block].reshape(-1, block) * np.hanning(block).astype('f4'))) ** 2, edges, axis=1) for x in parts]) + 1e-9
    everything = power.sum(0)
    out = []
    for own in power:
        playing = own.sum(1) > own.sum(1).max() * .02
        strong = own > own.max(1, keepdims=True) * .1
        ratio = np.where(strong, own / (everything - own + 1e-9), 0).max(1)
        out.append(10 * np.log10(np.median(ratio[playing])))
    return out


def mix(song, stems, hall=1.1, presence=0.0, glue=2.0):
    """
    Each part is first brought to the same loudness, so its level says how loud it is heard.
    presence (dB) lowers 1 to 4 kHz of everything: room for crowd and commentary.
    """
    seconds = song.seconds if song.loop else song.seconds + TAIL
    dry, send, alone = 0, 0, []
    for part, stem in zip(song.parts, stems):
        m = part.mix
        x = fold(stem, seconds) if song.loop else stem[:, :round(seconds * RATE)]
        x = equalise(x, m.get('low', 40), m.get('high', 15000), m.get('bells', ()))
        for effect in m.get('effects', ()):
            x = effect(x)
        x = x * decibel(m.get('level', -10) - loudness(x))
        if m.get('duck'):
            x = x * duck(song, x.shape[1], m['duck'])
        x = place(x, m.get('pan', 0), m.get('width', 1))
        dry = dry + x
        alone.append(x.mean(0).astype('f4'))
        send = send + x * m.get('send', .15)
    x = dry + room(send, hall)
    x = equalise(x, 32, 16500, ((2000, -presence, 2.2), (10000, 2.5, 1.6)))
    x = x * decibel(-18 - loudness(x))
    x = compress(x, -21, glue)
    for _ in range(3):
        x = limit(x * decibel(LOUDNESS - loudness(x)), PEAK)
    return x, dict(zip((part.name for part in song.parts), audibility(alone)))
