import { REGIONS, STREET_WORDS } from './addresses';

const short = (table: Readonly<Record<string, string>>, name: string) =>
  (Object.hasOwn(table, name) && table[name]) || name;

export const AddressHelper = {
  /** Changes "Austin, Texas" to "Austin, TX". */
  abbvRegion: <T extends string | null | undefined>(text: T) =>
    (text &&
      text
        .split(',')
        .map((part) => short(REGIONS, part.trim()))
        .join(', ')) as T | string,

  /** Abbreviates words such as "Street", and removes everything after the city. */
  abbvStreet<T extends string | null | undefined>(text: T): T | string {
    const [street, place] = text?.split(',') ?? [];
    if (street === undefined || place === undefined) return text;
    const words = street.split(' ').map((word) => short(STREET_WORDS, word));
    return `${words.join(' ')}, ${place}`;
  },
};
