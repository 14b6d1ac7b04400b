const CHAR = String.raw`[a-zA-Z0-9$\-_.+!*'(),;:&=`;
const ESCAPE = '%[0-9a-fA-F]{2}';
const SEGMENT = `(?:${CHAR}@/]|${ESCAPE})*`;
const TAIL = `(?:${CHAR}@/?]|${ESCAPE})*`;

const BYTE = String.raw`(?:25[0-5]|2[0-4]\d|[01]\d\d|[1-9]\d|\d)`;
const IP = String.raw`${BYTE}(?:\.${BYTE}){3}`;
const NAME = String.raw`(?:[a-zA-Z0-9\-À-ÖØ-öø-ſ]+\.)+[a-zA-Z]{2,}`;

const WEB_ADDRESS = new RegExp(
  `^(?:(?:https?)?://)?(?:(?:${CHAR}]|${ESCAPE})+@)?(?:${IP}|localhost|${NAME})(?::\\d+)?` +
    `(?:/${SEGMENT}(?:\\?${TAIL})?(?:#${TAIL})?)?$`,
);

const VIDEO_SITES = ['youtube.com', 'dailymotion.com', 'vimeo.com'];

/** Whether the whole text is a URL, with or without its scheme. */
export const isURL = (text: string) => WEB_ADDRESS.test(text);

export const isVideoURL = (text: string) => isURL(text) && VIDEO_SITES.some((site) => text.includes(site));
