"""How loud something sounds to people: ITU-R BS.1770, with its gates."""
import numpy as np
from scipy.signal import lfilter


def shelf(rate, gain=4.0, q=.5 ** .5, at=1500.0):
    """The head in the way of the sound: high tones are louder."""
    a, w = 10 ** (gain / 40), 2 * np.pi * at / rate
    alpha, c, root = np.sin(w) / (2 * q), np.cos(w), np.sqrt(10 ** (gain / 40))
    up = a * np.array([(a + 1) + (a - 1) * c + 2 * root * alpha, -2 * ((a - 1) + (a + 1) * c), (a + 1) + (a - 1) * c - 2 * root * alpha])
    down = np.array([(a + 1) - (a - 1) * c + 2 * root * alpha, 2 * ((a - 1) - (a + 1) * c), (a + 1) - (a - 1) * c - 2 * root * alpha])
    return up / down[0], down / down[0]


def low_cut(rate, q=.5, at=38.0):
    w = 2 * np.pi * at / rate
    alpha, c = np.sin(w) / (2 * q), np.cos(w)
    up, down = np.array([(1 + c) / 2, -(1 + c), (1 + c) / 2]), np.array([1 + alpha, -2 * c, 1 - alpha])
    return up / down[0], down / down[0]


def integrated(x, rate):
    """Of a whole piece, in LUFS. x has a row for each channel."""
    for b, a in (shelf(rate), low_cut(rate)):
        x = lfilter(b, a, x)
    block, step = round(.4 * rate), round(.1 * rate)
    total = np.concatenate([[0], np.cumsum((x ** 2).sum(0))])
    starts = np.arange(0, x.shape[1] - block + 1, step)
    power = (total[starts + block] - total[starts]) / block
    loud = power[power > 10 ** ((-70 + .691) / 10)]
    loud = loud[loud > loud.mean() / 10] if len(loud) else loud
    return -.691 + 10 * np.log10(loud.mean()) if len(loud) else -np.inf
