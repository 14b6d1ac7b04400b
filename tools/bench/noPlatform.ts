/** Stands for `src/platform/`, which needs a phone or a browser: what is measured here uses none of it but the settings. */
export const settings = {};
