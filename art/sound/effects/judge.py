#!/usr/bin/env python3
"""
Ears for those who have only eyes:  judge.py PICTURE.png [FOLDER]
Prints length, peak, loudness, start and brightness of every effect and draws all spectrograms on one sheet. Needs matplotlib.
"""
import os
import sys

import matplotlib
import numpy as np
import soundfile
from scipy.signal import spectrogram

import menu
import pitch
from make import OUT, VERSIONS, loudest

matplotlib.use('Agg')
from matplotlib import pyplot as plot

folder = sys.argv[2] if len(sys.argv) > 2 else OUT
names = [name + v for name, (_, versions, _) in {**pitch.SOUNDS, **menu.SOUNDS}.items() for v in VERSIONS[:versions]]
figure, boxes = plot.subplots(-(-len(names) // 10), 10, figsize=(26, 2.1 * -(-len(names) // 10)))
for name, box in zip(names, boxes.flat):
    x, rate = soundfile.read(os.path.join(folder, name + '.ogg'))
    level = np.sqrt(np.convolve(x ** 2, np.ones(88) / 88, 'same'))
    start = np.argmax(level > level.max() * .1) / rate * 1000
    end = np.nonzero(level > level.max() * .1)[0][-1] / rate
    power = np.abs(np.fft.rfft(x)) ** 2
    f = np.fft.rfftfreq(len(x), 1 / rate)
    low, middle, high = (10 * np.log10(power[(f >= a) & (f < b)].sum() / power.sum() + 1e-9) for a, b in ((0, 250), (250, 2000), (2000, 20000)))
    print('%-18s %.2f s  peak %5.1f dB  loudest %5.1f  starts %3.0f ms  lasts %.2f s  low %4.0f  middle %4.0f  high %4.0f dB' % (name, len(x) / rate, 20 * np.log10(np.abs(x).max()), loudest(x), start, end, low, middle, high))
    f, t, p = spectrogram(x, rate, nperseg=512, noverlap=448)
    box.pcolormesh(t, f[1:], 10 * np.log10(p[1:] + 1e-12), vmin=-105, vmax=-35, cmap='magma', shading='auto')
    box.set(yscale='log', ylim=(86, 16000), xticks=[], yticks=[])
    box.set_title('%s %.2f' % (name, len(x) / rate), fontsize=9)
for box in boxes.flat[len(names):]:
    box.axis('off')
figure.tight_layout()
figure.savefig(sys.argv[1], dpi=60)
