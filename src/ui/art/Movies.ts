/** What the bundler gives for a clip: a number on phones, its address in browsers. The video player takes both. */
export type Clip = number | string;

/** Backdrop clips of cards that have no picture or trailer of their own. */
export const Movies = Object.freeze({
  get One(): Clip {
    return require('@/movies/bookBG.mp4');
  },
  get Two(): Clip {
    return require('@/movies/aural_rainbow.mp4');
  },
  get Three(): Clip {
    return require('@/movies/dark_mist.mp4');
  },
  get Four(): Clip {
    return require('@/movies/pearlescent.mp4');
  },
  get Five(): Clip {
    return require('@/movies/radial_bokeh.mp4');
  },
  get ListBg(): Clip {
    return require('@/movies/greek_sky.mp4');
  },
});

/** One of the five card clips, each as likely as the others; the list clip is never among them. */
export function getRandomMovie(): Clip {
  const clips = [Movies.One, Movies.Two, Movies.Three, Movies.Four, Movies.Five] as const;
  return clips[Math.floor(Math.random() * clips.length)] ?? Movies.One;
}
