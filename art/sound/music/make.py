#!/usr/bin/env python3
"""
Builds all music of the game into content/Music, in three minutes:  make.py [NAME ...]  [--out FOLDER]
Debian: python3-numpy python3-scipy python3-soundfile fluidsynth musescore-general-soundfont ffmpeg
"""
import argparse
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

import soundfile

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.append(os.path.dirname(HERE))

import desk
import ingame
import menu
from players import RATE

OUT = os.path.join(HERE, '..', '..', '..', 'content', 'Music')
QUALITY = '5'


def stem(part):
    """One musician alone."""
    return part.player.play(list(part.played()), part.song.seconds)


def build(make, out):
    song, mixing = make()
    with ThreadPoolExecutor(3) as pool:
        stems = list(pool.map(stem, song.parts))
    x, heard = desk.mix(song, stems, **mixing)
    with tempfile.TemporaryDirectory() as folder:
        wav = os.path.join(folder, 'a.wav')
        soundfile.write(wav, x.T, RATE, 'FLOAT')
        subprocess.run(['ffmpeg', '-loglevel', 'error', '-y', '-i', wav, '-c:a', 'libvorbis', '-q:a', QUALITY, '-bitexact', os.path.join(out, song.name + '.ogg')], check=True)
    print('%-10s %6.1f s   stands out by dB: %s' % (song.name, x.shape[1] / RATE, ', '.join('%s %.0f' % item for item in heard.items())), flush=True)


if __name__ == '__main__':
    options = argparse.ArgumentParser(description=__doc__)
    options.add_argument('names', nargs='*')
    options.add_argument('--out', default=OUT)
    options = options.parse_args()
    for make in menu.SONGS + ingame.SONGS:
        if not options.names or make()[0].name in options.names:
            build(make, options.out)
