#!/usr/bin/env python3
"""Works out tests/indicators/expected.txt from the textbook formulas. It shares nothing with src/indicators.

usage: tests/indicators/expected.py          fills in the numbers of all cases
       tests/indicators/expected.py --check  only names the rows whose numbers would change

For a new indicator, add its formula to FORMULAS, and to the table its `case` with one row for each output: ID, TYPE,
PRECISION, and after a bar the values of its levels, as in "RSI LINE 2 | 0 30 50 70 100".
"""
import math
import os
import re
import sys

TABLE = os.path.join(os.path.dirname(os.path.abspath(__file__)), "expected.txt")


class Stream(dict):
    """Values by period. `first` is the declared first period; what was never written reads as 0."""

    def __init__(self, first=0, values=()):
        super().__init__(values)
        self.first = first
        self.colours = {}

    def __missing__(self, period):
        return 0.0

    def window(self, last, count):
        return [self[p] for p in range(last - count + 1, last + 1)]

    def periods(self, start=None):
        return range(self.first if start is None else start, BARS)


def stream(first, formula, start=None):
    result = Stream(first)
    for p in range(first if start is None else start, BARS):
        result[p] = formula(p, result)
    return result


def mean(values):
    return sum(values) / len(values)


def deviation(values):
    centre = mean(values)
    return math.sqrt(mean([(value - centre) ** 2 for value in values]))


def weighted(values):  # the newest value weighs most
    return sum(i * value for i, value in enumerate(values, 1)) / (len(values) * (len(values) + 1) / 2)


def regression(values):
    """The slope of the least-squares line, and its value at the end."""
    n = len(values)
    middle = (n - 1) / 2
    slope = sum((i - middle) * value for i, value in enumerate(values)) / sum((i - middle) ** 2 for i in range(n))
    return slope, mean(values) + slope * (n - 1 - middle)


# ---- averages; x is the stream that they are taken of

def mva(x, n):
    return stream(x.first + n - 1, lambda p, _: mean(x.window(p, n)))


def running_ema(x, n):
    k = 2 / (n + 1)
    return stream(x.first, lambda p, out: x[p] if p == x.first else (1 - k) * out[p - 1] + k * x[p])


def ema(x, n):
    run = running_ema(x, n)
    return stream(x.first + n * 3 // 2, lambda p, _: run[p])


def lwma(x, n):
    return stream(x.first + n - 1, lambda p, _: weighted(x.window(p, n)))


def seeded(x, n, first):  # a mean that then takes in one n-th of each new value
    return stream(first, lambda p, out: mean(x.window(p, n)) if p == first else (out[p - 1] * (n - 1) + x[p]) / n)


def smma(x, n):
    return seeded(x, n, x.first + n - 1)


def wma(x, n):
    return seeded(x, n, x.first + 2 * n - 2)


def tma(x, n):
    length = n // 2 + 1
    inner = stream(x.first + length, lambda p, _: mean(x.window(p, length)))
    return stream(x.first + 2 * length, lambda p, _: mean(inner.window(p, length)))


def kama(x, n):
    def step(p, out):
        before = x[p] if p == x.first + n else out[p - 1]
        path = sum(abs(x[i] - x[i - 1]) for i in range(p - n + 1, p + 1))
        efficiency = abs(x[p] - x[p - n + 1]) / path if path else 0
        return before + (efficiency * (0.666 - 0.0645) + 0.0645) ** 2 * (x[p] - before)
    return stream(x.first + n, step)


def vidya(x, n):
    def step(p, out):
        if p == x.first + 1 + n:
            return x[p]
        moves = [x[i] - x[i - 1] for i in range(p - n + 1, p + 1)]
        weight = 2 / (n + 1) * abs(sum(moves) / sum(map(abs, moves)))
        return weight * x[p] + (1 - weight) * out[p - 1]
    return stream(x.first + 1 + n, step)


AVERAGES = {"MVA": mva, "EMA": ema, "LWMA": lwma, "SMMA": smma, "WMA": wma, "TMA": tma, "KAMA": kama, "VIDYA": vidya,
            "REGRESSION": lambda x, n: stream(x.first + n, lambda p, _: regression(x.window(p, n))[1])}


def dema(x, n):
    once = running_ema(x, n)
    twice = running_ema(once, n)
    return stream(x.first, lambda p, _: 2 * once[p] - twice[p])


def triangular(x, inner, outer):
    means = mva(x, inner)
    return mva(means, outer)


def hull(x, n):
    fast, slow = lwma(x, max(n // 2, 1)), lwma(x, n)
    lead = stream(slow.first, lambda p, _: 2 * fast[p] - slow[p])
    return lwma(lead, max(math.isqrt(n), 1) - 1)


def zero_lag(x, n):
    lag, a = math.ceil((n - 1) / 2), 2 / (n + 1)
    first = x.first + lag
    return stream(first, lambda p, out: x[p] if p == first
                  else a * (2 * x[p] - x[p - lag]) + (1 - a) * out[p - 1])


def instant_trend(x, n):
    a = 2 / (n + 1)

    def step(p, out):
        if p < x.first + 10:
            return (x[p] + 2 * x[p - 1] + x[p - 2]) / 4
        return ((a - a * a / 4) * x[p] + a * a / 2 * x[p - 1] - (a - 3 * a * a / 4) * x[p - 2] +
                2 * (1 - a) * out[p - 1] - (1 - a) ** 2 * out[p - 2])
    return stream(x.first + 2, step)


def regularized(x, n):
    k = 2 / (n + 1)
    return stream(x.first, lambda p, out: x[p] if p < x.first + 3 else
                  (k * x[p] + (1 - k) * out[p - 1] + 0.5 * (2 * out[p - 1] - out[p - 2])) / 1.5)


def jurik(x, n):
    a = 0.45 * (n - 1) / (0.45 * (n - 1) + 2)
    level, lag, pull = Stream(), Stream(), Stream()

    def step(p, out):
        if p < x.first + 3:
            level[p], lag[p], pull[p] = x[p], 0, 0
            return x[p]
        level[p] = (1 - a) * x[p] + a * level[p - 1]
        lag[p] = (x[p] - level[p]) * (1 - a) + a * lag[p - 1]
        pull[p] = (level[p] + lag[p] - out[p - 1]) * (1 - a) ** 2 + a * a * pull[p - 1]
        return out[p - 1] + pull[p]
    return stream(x.first, step)


def sine_weighted(x, n):
    weights = [math.sin(math.pi * (n - i) / (n + 1)) for i in range(n)]  # the oldest first
    return stream(x.first + n - 1,
                  lambda p, _: sum(w * v for w, v in zip(weights, x.window(p, n))) / sum(weights))


def of_line(x, n, formula):  # of the slope, the mean and the end of the regression line
    return stream(x.first + n - 1,
                  lambda p, _: formula(regression(x.window(p, n))[0], mean(x.window(p, n)),
                                       regression(x.window(p, n))[1]))


METHODS = {
    "MVA": mva, "EMA": running_ema, "Wilder": wma, "LWMA": lwma, "SineWMA": sine_weighted, "SMMA": smma,
    "TriMA": lambda x, n: triangular(x, (n + 2) // 2, (n + 2) // 2),
    "TriMAgen": lambda x, n: triangular(x, (n + 1) // 2, (n + 2) // 2),
    "LSMA": lambda x, n: of_line(x, n, lambda slope, centre, end: end),
    "ILRS": lambda x, n: of_line(x, n, lambda slope, centre, end: slope + centre),
    "IE/2": lambda x, n: of_line(x, n, lambda slope, centre, end: (slope + centre + end) / 2),
    "HMA": hull, "ZeroLagEMA": zero_lag, "DEMA": dema, "T3": lambda x, n: dema(dema(dema(x, n), n), n),
    "ITrend": instant_trend, "REMA": regularized, "JSmooth": jurik, "KAMA": kama,
    "GeoMean": lambda x, n: stream(x.first + n - 1,
                                   lambda p, _: math.exp(mean([math.log(v) for v in x.window(p, n)]))),
}


# ---- what several indicators use

def lowest(p, n):
    return min(LOW.window(p, n))


def highest(p, n):
    return max(HIGH.window(p, n))


def midpoint(p, n):
    return (highest(p, n) + lowest(p, n)) / 2


def true_range(p):
    return max(HIGH[p] - LOW[p], abs(HIGH[p] - CLOSE[p - 1]), abs(LOW[p] - CLOSE[p - 1]))


def shifted(x, by):
    result = Stream(max(x.first + by, 0), {p + by: value for p, value in x.items() if p + by >= 0})
    result.colours = {p + by: colour for p, colour in x.colours.items()}
    return result


def coloured(x, choose, first=None):
    """Colours each period by its value and the one before; None repeats the colour that is shown there."""
    for p in sorted(x):
        if p >= (x.first if first is None else first):
            colour = choose(x[p], x[p - 1])
            x.colours[p] = x.colours.get(p - 1, None) if colour is None else colour
    return x


def by_change(x, rising, falling):
    return coloured(x, lambda now, before: rising if now > before else falling if now < before else None,
                    x.first + 1)


def by_sign(x, display):
    return coloured(x, lambda now, _: GREEN if now > 0 else RED) if display == "H" else x


GREEN, RED, BLUE = 0x00FF00, 0xFF0000, 0x0000FF


# ---- the indicators. Each returns its outputs in the order of drawing.

FORMULAS = {}


def formula(function):
    FORMULAS[function.__name__] = function
    return function


def simple(name, n, function, key="N"):
    FORMULAS[name] = lambda **given: [function(CLOSE, int(given.get(key, n)))]


for name, n in {"MVA": 7, "EMA": 10, "LWMA": 14, "SMMA": 7, "WMA": 14, "TMA": 14, "REGRESSION": 14, "KAMA": 14}.items():
    simple(name, n, AVERAGES[name])
simple("VIDYA", 9, vidya, "P")


@formula
def PPMA(N=14):
    return [mva(TYPICAL, N)]


@formula
def MD(N=14):
    return [stream(1, lambda p, out: CLOSE[p] if p == 1 else
                   out[p - 1] + (CLOSE[p] - out[p - 1]) / (0.6 * N * (CLOSE[p] / out[p - 1]) ** 4))]


def rsi(x, n):
    first = x.first + n
    moves = stream(x.first + 1, lambda p, _: x[p] - x[p - 1])
    gains = stream(moves.first, lambda p, _: max(moves[p], 0))
    losses = stream(moves.first, lambda p, _: max(-moves[p], 0))
    up, down = seeded(gains, n, first), seeded(losses, n, first)
    return stream(first, lambda p, _: 50 if up[p] + down[p] == 0 else 100 * up[p] / (up[p] + down[p]))


@formula
def RSI(N=14):
    return [rsi(CLOSE, N)]


@formula
def ARSI(N=14):
    strength = rsi(CLOSE, N)
    return [stream(N + 1, lambda p, out: CLOSE[p] if p == N + 1 else
                   out[p - 1] + abs(strength[p] / 100 - 0.5) * 2 * (CLOSE[p] - out[p - 1]))]


def bands(centre, n, dev, first):
    return [stream(first, lambda p, _, side=side: centre[p] + side * dev * deviation(CLOSE.window(p, n)))
            for side in (1, -1)] + [stream(first, lambda p, _: centre[p])]


@formula
def BB(N=20, Dev=2, HideAve="false"):
    return bands(mva(CLOSE, N), N, Dev, N - 1)[:2 if HideAve == "true" else 3]


@formula
def ABB(Method="MVA", N=20, Dev=2):
    centre = METHODS[Method](CLOSE, N)
    return bands(centre, N, Dev, max(centre.first, N))


@formula
def MAE(N=7, Upper=0.5, Lower=0.5):
    centre = mva(CLOSE, N)
    return [stream(N - 1, lambda p, _, f=f: centre[p] * f) for f in (1 + Upper / 100, 1 - Lower / 100)]


@formula
def DNC(N=20, AC="true", SM="false"):
    lag = 0 if AC == "true" else 1
    lines = [highest, lowest, midpoint][:3 if SM == "true" else 2]
    return [stream(N - 1 + lag, lambda p, _, line=line: line(p - lag, N)) for line in lines]


@formula
def HA():
    close = stream(1, lambda p, _: (OPEN[p] + HIGH[p] + LOW[p] + CLOSE[p]) / 4)
    opened = stream(1, lambda p, out: (OPEN[0] + CLOSE[0]) / 2 if p == 1 else (out[p - 1] + close[p - 1]) / 2)
    return [opened, stream(1, lambda p, _: max(opened[p], close[p], HIGH[p])),
            stream(1, lambda p, _: min(opened[p], close[p], LOW[p])), close]


@formula
def AVERAGES_(Method="MVA", Period=20, ColorMode="true"):
    line = METHODS[Method](CLOSE, Period)
    if ColorMode == "true":
        for p in line.periods(line.first + 1):
            if line[p] != line[p - 1]:
                line.colours[p] = RED if line[p] > line[p - 1] else BLUE
    return [line]


def alligator(given):
    method = AVERAGES[given.get("MTH", "SMMA")]
    return [shifted(method(MEDIAN, n), given.get(name + "S", by))
            for name, n, by in (("Jaw", 13, 8), ("Teeth", 8, 5), ("Lips", 5, 3))]


@formula
def ALLIGATOR(**given):
    return alligator(given)


@formula
def GATOR(**given):
    jaw, teeth, lips = alligator(given)

    def gap(a, b, sign, rising, falling, first_colour):
        both = sorted(set(a) & set(b))
        result = Stream(max(a.first, b.first), {p: sign * abs(a[p] - b[p]) for p in both})
        result.colours[result.first] = first_colour  # that of the stream, for the bars after it
        by_change(result, rising, falling)
        del result.colours[result.first]
        return result
    return [gap(jaw, teeth, 1, GREEN, RED, GREEN), gap(teeth, lips, -1, RED, GREEN, RED)]


@formula
def ICH(X=9, Y=26, Z=52):
    signal, trend = stream(X - 1, lambda p, _: midpoint(p, X)), stream(Y - 1, lambda p, _: midpoint(p, Y))
    first = stream(max(X, Y) - 1, lambda p, _: (signal[p] + trend[p]) / 2)
    return [signal, trend, shifted(CLOSE, -Y), shifted(first, Y), shifted(stream(Z - 1, lambda p, _: midpoint(p, Z)), Y)]


@formula
def SAR(Step=0.02, Max=0.2):
    rising, falling = Stream(1), Stream(1)
    top, bottom, is_long, stop, factor = HIGH[0], LOW[0], False, HIGH[0], 0
    for p in range(1, BARS):
        top_before, bottom_before = top, bottom
        top, bottom = max(top, HIGH[p]), min(bottom, LOW[p])
        if LOW[p] < stop if is_long else HIGH[p] > stop:
            now = top_before if is_long else bottom_before
            is_long, top, bottom, factor = not is_long, HIGH[p], LOW[p], Step
        else:
            now = stop
            extended = top > top_before if is_long else bottom < bottom_before
            if extended and factor < Max and p > 1:
                factor = min(factor + Step, Max)
        stop = now + factor * ((top if is_long else bottom) - now)
        stop = min(stop, LOW[p], LOW[p - 1]) if is_long else max(stop, HIGH[p], HIGH[p - 1])
        (rising if is_long else falling)[p] = now
    return [falling, rising]


@formula
def ZIGZAG(Depth=12, Deviation=5, Backstep=3):
    out, marks = Stream(0), {1: Stream(), -1: Stream()}
    extremes, peaks = {1: None, -1: None}, []  # a peak: its period, its price and its side

    def mark(p, side):
        price = HIGH if side > 0 else LOW
        extreme = highest(p, Depth) if side > 0 else lowest(p, Depth)
        if extreme == extremes[side]:
            return
        extremes[side] = extreme
        if side * (extreme - price[p]) > Deviation * PIP:
            return
        for k in range(max(p - Backstep + 1, 0), p):
            if marks[side][k] and side * (extreme - marks[side][k]) > 0:
                marks[side][k] = 0.0
        if price[p] == extreme:
            marks[side][p] = extreme

    def segment(a, b):
        slope = (b[1] - a[1]) / (b[0] - a[0])
        falls = b[2] < 0 and a[1] > b[1]
        for p in range(a[0], b[0] + 1):
            out[p] = a[1] + slope * (p - a[0])
            out.colours[p] = RED if falls else GREEN
        out.colours[a[0]] = GREEN if falls else RED

    for p in range(Depth, BARS - 1):  # the last bar is still forming
        mark(p, -1)
        mark(p, 1)
        previous = peaks[-5] if len(peaks) > 4 else None
        peaks = peaks[:-3] if len(peaks) > 3 else []
        for i in range(peaks[-1][0] if peaks else Depth, p + 1):
            high, low = marks[1][i], marks[-1][i]
            if not peaks:
                if high or low:
                    peaks.append((i, high or low, 1 if high else -1))
                continue
            side = peaks[-1][2]
            same, other = (high, low) if side > 0 else (low, high)
            if same and side * (same - peaks[-1][1]) > 0:
                peaks[-1] = (i, same, side)
                if previous:
                    segment(previous, peaks[-1])
            if other and not same:
                previous = peaks[-1]
                peaks.append((i, other, -side))
                segment(previous, peaks[-1])
    return [out]


def flows(method):
    def flow(p):
        span = HIGH[p] - LOW[p]
        push = CLOSE[p] - OPEN[p] if method == "TS" else 2 * CLOSE[p] - LOW[p] - HIGH[p]
        return push / span * VOLUME[p] if span else 0
    return stream(0, lambda p, _: flow(p))


def accumulation(method):
    own = flows(method)
    return own if method == "CS" else stream(0, lambda p, out: out[p - 1] + own[p])


@formula
def AD(Method="CI"):
    return [accumulation(Method)]


@formula
def CHO(Method="MVA", FastN=3, SlowN=10, ADMethod="CI", Display="L"):
    fast, slow = (AVERAGES[Method](accumulation(ADMethod), n) for n in (FastN, SlowN))
    return [by_sign(stream(max(fast.first, slow.first), lambda p, _: fast[p] - slow[p]), Display)]


@formula
def CMF(N=21, ADMethod="CI", Display="L"):
    own = flows(ADMethod)
    return [by_sign(stream(N, lambda p, _: sum(own.window(p, N)) / sum(VOLUME.window(p, N))), Display)]


@formula
def OBV():
    def sign(p):
        return 1 if p == 0 else (CLOSE[p] > CLOSE[p - 1]) - (CLOSE[p] < CLOSE[p - 1])
    return [stream(0, lambda p, out: out[p - 1] + sign(p) * VOLUME[p])]


@formula
def MACD(SN=12, LN=26, IN=9):
    short, long = ema(CLOSE, SN), ema(CLOSE, LN)
    line = stream(max(short.first, long.first), lambda p, _: short[p] - long[p])
    signal = mva(line, IN)
    return [stream(signal.first, lambda p, _: line[p] - signal[p]), line, signal]


@formula
def TMACD(SN=7, LN=14):
    short, long = tma(CLOSE, SN), tma(CLOSE, LN)
    return [stream(max(short.first, long.first), lambda p, _: short[p] - long[p])]


@formula
def CCI(N=14):
    def value(p, _):
        window = TYPICAL.window(p, N)
        centre = mean(window)
        spread = mean([abs(each - centre) for each in window])
        return (TYPICAL[p] - centre) / (spread * 0.015) if spread else 0
    return [stream(N - 1, value)]


@formula
def CMO(P=9):
    moves = stream(1, lambda p, _: CLOSE[p] - CLOSE[p - 1])
    return [stream(1 + P, lambda p, _: 100 * sum(moves.window(p, P)) / sum(map(abs, moves.window(p, P))))]


@formula
def ROC(N=14):
    return [stream(N + 1, lambda p, _: (CLOSE[p] / CLOSE[p - N] - 1) * 100)]


@formula
def KRI(N=14):
    return [stream(N + 1, lambda p, _: 100 * (CLOSE[p] / mean(CLOSE.window(p, N)) - 1))]


@formula
def OSC(N=14, M=7):
    return [stream(max(N, M) - 1, lambda p, _: mean(CLOSE.window(p, N)) - mean(CLOSE.window(p, M)))]


@formula
def TSI(N=7, M=14):
    change = stream(1, lambda p, _: CLOSE[p] - CLOSE[p - 1])
    size = stream(1, lambda p, _: abs(change[p]))
    top, bottom = (ema(ema(x, N), M) for x in (change, size))
    return [stream(top.first, lambda p, _: 100 * top[p] / bottom[p] if bottom[p] else 0)]


@formula
def OBOS(PERIOD=9):
    n = PERIOD
    price = stream(0, lambda p, _: (HIGH[p] + LOW[p] + 2 * CLOSE[p]) / 4)
    centre = ema(price, n)
    scaled = stream(0, lambda p, _: (price[p] - centre[p]) * 100 / deviation(price.window(p, n + 1)), n)
    smooth = Stream(0, ema(scaled, n))
    up = Stream(0, ema(smooth, n))
    down = ema(up, n)
    lower, upper = (Stream(n * 3 // 2, {p: pick(up[p], down[p]) for p in range(n, BARS)}) for pick in (min, max))
    bottom, top = (Stream(x.first, x) for x in (lower, upper))
    for p in sorted(lower):
        narrows = lower[p] > lower[p - 1] and upper[p] < upper[p - 1]
        lower.colours[p] = BLUE if narrows else GREEN if up[p] > down[p] else RED
    return [lower, bottom, upper, top]


@formula
def ATR(N=14):
    return [stream(N + 1, lambda p, _: mean([true_range(i) for i in range(p - N + 1, p + 1)]))]


@formula
def BB_PERCENTAGES(N=20, Dev=2):
    def value(p, _):
        window = CLOSE.window(p, N)
        return 50 + (CLOSE[p] - mean(window)) / (Dev * deviation(window)) * 50
    return [stream(N - 1, value)]


def raw_stochastic(n):
    return stream(n, lambda p, _: 100 * (CLOSE[p] - lowest(p, n)) / (highest(p, n) - lowest(p, n)))


@formula
def STOCHASTIC(K=5, SD=3, D=3, MVAT_K="MVA", MVAT_D="MVA", **_):
    line = AVERAGES[MVAT_K](raw_stochastic(K), SD)
    return [line, AVERAGES[MVAT_D](line, D)]


@formula
def SFK(K=5, D=5):
    return [raw_stochastic(K), mva(raw_stochastic(K), D)]


@formula
def SSD(K=5, SD=3, D=3):
    line = mva(raw_stochastic(K), SD)
    return [line, mva(line, D)]


@formula
def RLW(N=14):
    return [stream(N, lambda p, _: -100 * (highest(p, N) - CLOSE[p]) / (highest(p, N) - lowest(p, N)))]


def directional(n):
    def share(p, sign):
        up, down = max(HIGH[p] - HIGH[p - 1], 0), max(LOW[p - 1] - LOW[p], 0)
        move, other = (up, down) if sign > 0 else (down, up)
        return 100 * move / true_range(p) if move > other else 0
    return [ema(stream(1, lambda p, _, sign=sign: share(p, sign)), n) for sign in (1, -1)]


@formula
def DMI(N=14):
    return directional(N)


@formula
def ADX(N=14):
    plus, minus = directional(N)
    return [ema(stream(plus.first, lambda p, _: 100 * abs(plus[p] - minus[p]) / (plus[p] + minus[p])), N)]


@formula
def AROON(N=25):
    def age(x, p, extreme):
        window = x.window(p, N)
        return N - 1 - window.index(extreme(window))
    return [stream(N - 1, lambda p, _: 100 * (N - age(HIGH, p, max)) / N),
            stream(N - 1, lambda p, _: 100 * (N - age(LOW, p, min)) / N)]


@formula
def ASI(T=0.03):
    def swing(p):
        before = CLOSE[p - 1]
        a, b, span = abs(HIGH[p] - before), abs(LOW[p] - before), HIGH[p] - LOW[p]
        outside = a if before > HIGH[p] else b if before < LOW[p] else 0
        size = max(a, b, span) - outside / 2 + abs(before - OPEN[p - 1]) / 4
        push = CLOSE[p] - before + (CLOSE[p] - OPEN[p]) / 2 + (before - OPEN[p - 1]) / 4
        return 50 * push * max(a, b) / T / size if size else 0
    return [stream(1, lambda p, out: out[p - 1] + swing(p))]


def awesome(fast, slow):
    return stream(slow, lambda p, _: mean(MEDIAN.window(p, fast)) - mean(MEDIAN.window(p, slow)))


def histogram(x):  # its first bar is drawn in green, without a colour of its own
    x.colours[x.first] = GREEN
    by_change(x, GREEN, RED)
    del x.colours[x.first]
    return x


@formula
def AO(FM=5, SM=35):
    return [histogram(awesome(FM, SM))]


@formula
def AC(FM=5, SM=35, M=5):
    base = awesome(FM, SM)
    average = mva(base, M)
    return [histogram(stream(average.first, lambda p, _: base[p] - average[p]))]


def elliott(source, method, fast, slow):
    x = {"M3": TYPICAL, "M2": MEDIAN}.get(source, CLOSE)
    quick, calm = AVERAGES[method](x, fast), AVERAGES[method](x, slow)
    return stream(max(quick.first, calm.first), lambda p, _: quick[p] - calm[p])


@formula
def EWO(Source="M2", Method="MVA", FastN=5, SlowN=35):
    line = elliott(Source, Method, FastN, SlowN)
    line.colours[line.first] = GREEN

    def colour(now, before):
        if now == before:
            return None
        return (GREEN if now > before else 0x007F00) if now >= 0 else (0x7F0000 if now > before else RED)
    coloured(line, colour, line.first + 1)
    del line.colours[line.first]
    return [line]


def wave_signal(line, trigger, period):
    first = line.first + period
    signal = Stream(first, {p: 0 for p in range(first)})
    for p in range(first, BARS):
        low, high = min(line.window(p, period)), max(line.window(p, period))
        state = signal[p - 1] or (-1 if line[p] == low else 1 if line[p] == high else 0)
        if low < 0 and state == -1 and line[p] > -trigger / 100 * low:
            state = 1
        if high > 0 and state == 1 and line[p] < -trigger / 100 * high:
            state = -1
        signal[p] = state
    return signal


@formula
def EW(Trigger=70, Period=20, FastN=5, SlowN=35):
    return [wave_signal(elliott("M2", "MVA", FastN, SlowN), Trigger, Period)]


@formula
def EWN(Trigger=70, Period=20, FastN=5, SlowN=35):
    line = elliott("M2", "MVA", FastN, SlowN)
    signal = wave_signal(line, Trigger, Period)
    wave = Stream(signal.first + 1, {p: 0 for p in range(signal.first + 1)})
    third, fifth, state = -999, -999, 0
    for p in range(wave.first, BARS):
        value = line[p]
        if signal[p] == 1 and signal[p - 1] == -1 and value > 0:
            third, state = value, 3
        if state == 3:
            third = max(third, value)
            if value <= 0 and signal[p] == 1:
                state = 4
        if state == 4 and MEDIAN[p] == max(MEDIAN.window(p, 5)) and value >= 0:
            fifth, state = value, 5
        if state == 5:
            fifth = max(fifth, value)
        if state == 5 and fifth > third and signal[p] == 1:
            third, fifth, state = fifth, -999, 3
        if state == 5 and signal[p] == -1:
            third, fifth, state = -999, -999, 3
        wave[p] = state
    return [wave]


def moved(unit):
    """The outputs of another indicator, some periods later and some units higher."""
    def outputs(paramIndicator="MVA", paramPeriodShift=0, paramRateShift=0):
        result = [shifted(x, paramPeriodShift) for x in FORMULAS[paramIndicator]()]
        for x in result:
            for p in x:
                x[p] += paramRateShift * unit
        return result
    return outputs


FORMULAS["SHIFT_I"] = moved(0.0001)
FORMULAS["SHIFT_O"] = moved(0.1)
FORMULAS["AVERAGES"] = FORMULAS.pop("AVERAGES_")


# ---- the table

def number(value):
    return "%.12g" % value


def typed(text):
    try:
        return int(text) if re.fullmatch(r"-?\d+", text) else float(text)
    except ValueError:
        return text


def rows_of(output, head, levels):
    known = [p for p in sorted(output) if p >= 0]
    checksum = sum(output[p] * (1 + p % 7) for p in known)
    colours = sum((output.colours.get(p) or 0) * (1 + p % 7) for p in known)
    summary = [output.first, len(known), output[known[0]], output[known[-1]], checksum, colours]
    values = " ".join("%.7g" % output[p] if p in output else "-" for p in range(known[-1] + 1))
    return [" ".join(head + [number(value) for value in summary] + levels), "= " + values]


def read_bars(lines):
    rows = [[float(word) for word in line.split()[1:]] for line in lines if line.startswith("bar ")]
    return [Stream(0, enumerate(column)) for column in zip(*rows)]


def main():
    global OPEN, HIGH, LOW, CLOSE, VOLUME, TYPICAL, MEDIAN, BARS, PIP
    lines = open(TABLE, encoding="utf-8").read().splitlines()
    OPEN, HIGH, LOW, CLOSE, VOLUME = read_bars(lines)
    BARS, PIP = len(OPEN), 0.0001
    TYPICAL = stream(0, lambda p, _: (HIGH[p] + LOW[p] + CLOSE[p]) / 3)
    MEDIAN = stream(0, lambda p, _: (HIGH[p] + LOW[p]) / 2)

    result, outputs, case = [], [], ""
    for line in lines:
        if line.startswith("case "):
            case = line
            words = line[5:line.index(" : ")].split()
            given = dict(word.split("=") for word in words[1:])
            outputs = list(FORMULAS[words[0]](**{key: typed(value) for key, value in given.items()}))
        if line.startswith(("case ", "bar ", "#")) or not line:
            result.append(line)
        elif not line.startswith("= "):
            words = line.split()
            levels = words[words.index("|") + 1:] if "|" in words else []
            new = rows_of(outputs.pop(0), words[:3], ["|"] + levels if levels else [])
            if "--check" in sys.argv and new[0] != line:
                print("%s\n  is  %s\n  not %s" % (case, line, new[0]))
            result += new
    if "--check" not in sys.argv:
        open(TABLE, "w", encoding="utf-8").write("\n".join(result) + "\n")


if __name__ == "__main__":
    main()
