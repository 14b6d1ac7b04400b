import { isBooksCategory, isScreenplayCategory } from './isScreenplayCategory';
import { getFullName, nameParts } from './personNames';
import { paragraphs } from './text/paragraphs';
import { isURL, isVideoURL } from './text/webAddress';

const ENTITIES: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#039;',
};

const capitalise = (text: string) => text.replace(/(^| )[^ ]/g, (start) => start.toUpperCase());

export const TextHelper = {
  escapeHtml: (text: string) => text.replace(/[&<>"']/g, (sign) => ENTITIES[sign] ?? sign),
  isURL,
  isVideoURL,
  ...paragraphs,

  /** Capitalizes the first letter of each word and leaves the rest as it is. */
  autoCapitalize: capitalise,
  /** Capitalizes the first letter of each word and makes the rest lowercase. */
  convertToProperCase: <T extends string | null | undefined>(text: T) =>
    (text ? capitalise(text.toLowerCase()) : text) as T | string,

  ...nameParts,
  getFullName,
  isScreenplayCategory,
  isBooksCategory,
};
