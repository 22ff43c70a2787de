#!/usr/bin/env python3
"""
Builds all effects into content/Sound/effects, in half a minute:  make.py [NAME ...]  [--out FOLDER]
Other versions of a sound are called NAME_b and NAME_c. Debian: python3-numpy python3-scipy python3-soundfile ffmpeg
"""
import argparse
import os
import subprocess
import tempfile
import zlib

import numpy as np
import soundfile

import menu
import pitch
from matter import RATE

OUT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', '..', 'content', 'Sound', 'effects')
PEAK = -3.3                                                  # dB; Vorbis may add a little
HIGHER = {'ballbounce': -.5}                                 # sounds that the game plays softly; rounded, they peak at -1.5 dB
VERSIONS = ('', '_b', '_c')


def loudest(x):
    """Loudness of the loudest 50 ms, weighted as in ITU-R BS.1770."""
    n = 1 << (len(x) + RATE // 4).bit_length()
    f = np.fft.rfftfreq(n, 1 / RATE)
    shelf = 10 ** (4 / 20 / (1 + (1500 / np.maximum(f, 1)) ** 4)) / np.sqrt(1 + (38 / np.maximum(f, 1)) ** 4)
    heard = np.fft.irfft(np.fft.rfft(x, n) * shelf, n)
    return 10 * np.log10(np.convolve(heard ** 2, np.ones(RATE // 20) / (RATE // 20)).max() + 1e-12) - .7


def finish(x, loudness, peak=PEAK):
    """Brings a sound to its loudness; peaks that stick out are rounded, the end fades to nothing."""
    x = x - x.mean()
    end = np.clip((len(x) - 1 - np.arange(len(x))) / (RATE * min(.03, len(x) / RATE / 4)), 0, 1)
    x = x * np.sin(end * np.pi / 2) ** 2
    top = 10 ** (peak / 20)
    for _ in range(6):
        x = x * 10 ** ((loudness - loudest(x)) / 20)
        over = np.abs(x) > top * .7
        x[over] = np.sign(x[over]) * top * (.7 + .3 * np.tanh((np.abs(x[over]) / top - .7) / .3))
    return x


def save(path, x):
    with tempfile.TemporaryDirectory() as folder:
        wav = os.path.join(folder, 'a.wav')
        soundfile.write(wav, x, RATE, 'FLOAT')
        subprocess.run(['ffmpeg', '-loglevel', 'error', '-y', '-i', wav, '-ac', '1', '-c:a', 'libvorbis', '-q:a', '5', '-bitexact', path], check=True)


if __name__ == '__main__':
    options = argparse.ArgumentParser(description=__doc__)
    options.add_argument('names', nargs='*')
    options.add_argument('--out', default=OUT)
    options = options.parse_args()
    for name, (make, versions, loudness) in {**pitch.SOUNDS, **menu.SOUNDS}.items():
        if not options.names or name in options.names:
            for version in VERSIONS[:versions]:
                random = np.random.default_rng(zlib.crc32((name + version).encode()))
                save(os.path.join(options.out, name + version + '.ogg'), finish(make(random), loudness, HIGHER.get(name, PEAK)))
