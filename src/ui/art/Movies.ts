/** A clip as the bundler returns it: a number on phones, a URL in browsers. The video player accepts both. */
export type Clip = number | string;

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

/** Returns a random clip other than `ListBg`. */
export function getRandomMovie(): Clip {
  const clips = [Movies.One, Movies.Two, Movies.Three, Movies.Four, Movies.Five] as const;
  return clips[Math.floor(Math.random() * clips.length)] ?? Movies.One;
}
