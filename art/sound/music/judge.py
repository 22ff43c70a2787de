#!/usr/bin/env python3
"""
Ears for those who have only eyes:  judge.py FOLDER_FOR_PICTURES [NAME ...]
Prints loudness, peak, seam, octave balance, clashes and repetition, and draws each score with its spectrogram.
Needs matplotlib besides the packages of make.py.
"""
import os
import sys
from collections import Counter

import matplotlib
import numpy as np
import soundfile
from scipy.signal import resample_poly, spectrogram

from make import OUT                                         # first: it knows where the other modules lie
import ingame
import menu
from loudness import integrated
from score import STEPS, pitch_class

matplotlib.use('Agg')
from matplotlib import pyplot as plot

NOTES = 'C C# D D# E F F# G G# A A# B'.split()
LEADS = {'whistle', 'steel drums', 'trumpet', 'plucked strings', 'brass', 'lead', 'twang', 'organ lead', 'horns', 'bassoon', 'xylophone', 'sax', 'trombone', 'clarinet', 'glockenspiel'}


def pitched(song):
    for part in song.parts:
        for step, what, steps, force in part.notes:
            if isinstance(what, int):
                yield part.name, step, what, steps, force


def clashes(song):
    """Notes on a beat that rub by a minor second: against the chord, or against another part's long note."""
    notes = [n for n in pitched(song) if n[1] % 4 < .2 and n[3] >= 1.4]
    found = []
    for name, step, p, *_ in notes:
        chord = song.chord(step)
        if p % 12 not in chord.tones and any((p - t) % 12 in (1, 11) for t in chord.tones):
            found.append('bar %d.%d %s %s on %s' % (step // STEPS + 1, step % STEPS // 4 + 1, name, NOTES[p % 12], chord.name))
    by_step = {}
    for n in notes:
        by_step.setdefault(round(n[1]), []).append(n)
    for step, together in by_step.items():
        for i, a in enumerate(together):
            for b in together[i + 1:]:
                if a[0] != b[0] and abs(a[2] - b[2]) in (1, 13):
                    found.append('bar %d.%d %s %s against %s %s' % (step // STEPS + 1, step % STEPS // 4 + 1, a[0], NOTES[a[2] % 12], b[0], NOTES[b[2] % 12]))
    return found


def strangers(song):
    """Share of notes that belong neither to the key nor to the chord under them."""
    tonic, minor = pitch_class(song.key.rstrip('m')), song.key.endswith('m')
    scale = {(tonic + step) % 12 for step in ((0, 2, 3, 5, 7, 8, 10) if minor else (0, 2, 4, 5, 7, 9, 11))}
    notes = [(p, step) for _, step, p, *_ in pitched(song)]
    return sum(p % 12 not in scale and p % 12 not in song.chord(step).tones for p, step in notes) / len(notes)


def repetition(song, name):
    """How many of a melody's bars have a rhythm that was heard before."""
    bars = {}
    for part, step, *_ in pitched(song):
        if part == name:
            bars.setdefault(step // STEPS, []).append(round(step % STEPS))
    rhythms = Counter(tuple(v) for v in bars.values() if len(v) > 1)
    total = sum(rhythms.values())
    return 1 - len(rhythms) / total if total else 0


def draw(song, x, rate, path):
    figure, (score, sound) = plot.subplots(2, 1, figsize=(22, 13), gridspec_kw=dict(height_ratios=(3, 1.5)))
    colours = plot.get_cmap('tab20')
    for k, part in enumerate(song.parts):
        shown = [n for n in part.notes if isinstance(n[1], int)]
        if shown:
            score.barh([n[1] for n in shown], [n[2] for n in shown], left=[n[0] for n in shown], height=.9, color=colours(k % 20), label=part.name)
    for at, chord in song.chords:
        score.text(at, 101, chord.name, fontsize=7, rotation=60)
    score.set(xlim=(0, song.bars * STEPS), ylim=(24, 106), xticks=range(0, song.bars * STEPS, STEPS * 4), xticklabels=range(1, song.bars + 1, 4), yticks=range(24, 108, 12), yticklabels=['C%d' % o for o in range(1, 8)])
    score.grid(alpha=.4)
    score.legend(loc='lower right', ncol=6, fontsize=8)
    f, t, power = spectrogram(x.mean(1), rate, nperseg=4096, noverlap=2048)
    sound.pcolormesh(t, f[2:], 10 * np.log10(power[2:] + 1e-12), vmin=-110, vmax=-35, cmap='magma', shading='auto')
    sound.set(yscale='log', ylim=(40, 16000), title=song.name)
    figure.tight_layout()
    figure.savefig(path, dpi=65)
    plot.close(figure)


def listen(song, folder, sounds=OUT):
    x, rate = soundfile.read(os.path.join(sounds, song.name + '.ogg'))
    spectrum = np.abs(np.fft.rfft(x.mean(1))) ** 2
    f = np.fft.rfftfreq(len(x), 1 / rate)
    octaves = [10 * np.log10(spectrum[(f >= c / 1.414) & (f < c * 1.414)].sum() + 1e-12) for c in (63, 125, 250, 500, 1000, 2000, 4000, 8000)]
    top = max(octaves)
    peak = 20 * np.log10(np.abs(resample_poly(x, 4, 1, axis=0)).max())
    around = np.abs(np.diff(np.concatenate([x[-900:], x[:900]]), 2, axis=0)).max(1)         # a click would be the sharpest corner near the seam
    seam = around[896:902].max() / np.delete(around, range(896, 902)).max()
    print('%s  %.1f s  %.1f LUFS  true peak %.1f dB  seam %.2f (a click is above 1)  octaves 63..8k: %s' % (
        song.name, len(x) / rate, integrated(x.T, rate), peak, seam, ' '.join('%.0f' % (o - top) for o in octaves)))
    if song.loop:
        bars = np.array_split(x, song.bars)
        level = np.array([10 * np.log10((b ** 2).mean() + 1e-12) for b in bars])
        print('   level of each 4 bars: %s' % ' '.join('%.0f' % v for v in level[:song.bars // 4 * 4].reshape(-1, 4).mean(1)))
    wrong = clashes(song)
    print('   notes outside key and chord: %.1f%%  clashes: %d%s' % (100 * strangers(song), len(wrong), ''.join('\n      ' + w for w in wrong[:14])))
    for part in song.parts:
        if part.name in LEADS and len(part.notes) > 8:
            p = [n[1] for n in sorted(part.notes)]
            leaps = np.abs(np.diff(p))
            print('   %-16s %3d notes, %d to %d, steps up to a third %d%%, bars with a known rhythm %d%%' % (part.name, len(p), min(p), max(p), 100 * (leaps <= 4).mean(), 100 * repetition(song, part.name)))
    draw(song, x, rate, os.path.join(folder, song.name + '.png'))


if __name__ == '__main__':
    folder, names = sys.argv[1], sys.argv[2:]
    for make in menu.SONGS + ingame.SONGS:
        song = make()[0]
        if not names or song.name in names:
            listen(song, folder, os.environ.get('SOUNDS', OUT))
