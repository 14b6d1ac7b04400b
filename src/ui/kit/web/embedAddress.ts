const YOUTUBE =
  /^https:\/\/(?:(?:www\.|m\.)?youtube\.com\/(?:watch\?(?:[^#]*&)?v=|(?:embed|shorts|live)\/)|youtu\.be\/)([\w-]+)/i;
const DAILYMOTION = /^https:\/\/(?:www\.)?dailymotion\.com\/(?:embed\/)?video\/(\w+)/i;
/** Unlisted videos have a hash after their id, without which they don't play. */
const VIMEO = /^https:\/\/(?:www\.|player\.)?vimeo\.com\/(?:video\/)?(\d+)(?:(?:\/|\?(?:[^#]*&)?h=)([\da-f]{8,}))?/i;

/** Video URLs of each service, and the URL of its embedded player. */
const PLAYERS: [RegExp, (id: string, hash?: string) => string][] = [
  [
    YOUTUBE,
    // Loop the video, without annotations or videos from other channels.
    (id) =>
      `https://www.youtube.com/embed/${id}?loop=1&modestbranding=1&showinfo=0&playsinline=1&iv_load_policy=3&rel=0&playlist=${id}`,
  ],
  [DAILYMOTION, (id) => `https://www.dailymotion.com/embed/video/${id}?endscreen-enable=0&sharing-enable=0&ui-logo=0`],
  [VIMEO, (id, hash) => `https://player.vimeo.com/video/${id}?${hash ? `h=${hash}&` : ''}title=0&byline=0`],
];

/** Returns the URL of the embedded player. For unknown URLs, only switches to https. */
export function embedAddress(uri: string) {
  const secure = uri.trim().replace(/^http:(?!\/\/(localhost|127\.0\.0\.1)\b)/i, 'https:');
  for (const [page, player] of PLAYERS) {
    const [, id, hash] = page.exec(secure) ?? [];
    if (id) return player(id, hash);
  }
  return secure;
}

const SECURE_URL = /^(https:|http:\/\/(localhost|127\.0\.0\.1)[:/])/i;

/** Matches the URLs of embedded players. The last pattern matches the URL that Dailymotion redirects its player to. */
const PLAYER = /embed|player\.vimeo\.com\/video\/|geo\.dailymotion\.com\/player/i;

/** Returns whether a URL is an embedded player. On phones, the player can't be replaced with another page. */
export const isPlayer = (url: string) => url === 'about:blank' || (SECURE_URL.test(url) && PLAYER.test(url));
