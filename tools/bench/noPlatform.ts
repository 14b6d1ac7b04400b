/** Replaces `src/platform/`, which needs a phone or a browser. The measured code only uses its settings. */
export const settings = {};
