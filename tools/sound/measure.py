"""What the sounds of assets/sounds are like, for those who want numbers: `measure.py`, or `measure.py gold music_boss`.

A table on the terminal, and pictures of each sound's frequencies over time in the folder given by --pictures.
Music is marked when its end doesn't lead into its beginning.
"""
import glob
import sys

from synth import *

names = [a for a in sys.argv[1:] if not a.startswith("--")]
pictures = next((a.split("=")[1] for a in sys.argv if a.startswith("--pictures=")), None)
print(f"{'sound':16}{'seconds':>8}{'peak dB':>9}{'loudness':>10}{'kB':>6}  brightness")
for path in sorted(glob.glob(os.path.join(SOUNDS, "*.ogg"))):
    name = os.path.basename(path)[:-4]
    if names and name not in names:
        continue
    x = load(path)
    is_music = name.startswith("music_")
    power = np.abs(np.fft.rfft(x.mean(axis=0))) ** 2
    centre = (power * np.fft.rfftfreq(x.shape[1], 1 / RATE)).sum() / power.sum()
    line = f"{name:16}{x.shape[1] / RATE:8.2f}{decibels(np.abs(x).max()):9.1f}"
    line += f"{(whole_loudness if is_music else loudness)(x):10.1f}{os.path.getsize(path) // 1024:6}  {centre:.0f} Hz"
    if is_music:
        # A click is a bend of the wave far sharper than those of the music around it.
        around = np.concatenate([x[:, -2000:], x[:, :2000]], axis=1)
        bends = np.abs(np.diff(around, 2)).max(axis=0)
        seam, usual = bends[1990:2010].max(), np.percentile(bends, 99)
        line += f"   seam {seam / usual:.1f}" + ("  CLICKS" if seam > 3 * usual else "")
    print(line)
    if pictures:
        subprocess.run(["sox", path, "-n", "remix", "-", "spectrogram", "-x", "900", "-y", "257", "-t", name, "-o",
                        os.path.join(pictures, name + ".png")], check=True)
