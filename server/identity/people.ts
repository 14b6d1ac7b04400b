/** An account at the local sign-in provider. */
export interface Person {
  /** What stays the same at each provider: it is known there as "google-ann", "facebook-ann" … */
  key: string;
  firstName: string;
  lastName: string;
  email: string;
  /** Keys of the people who are friends in the social network. */
  friends: string[];
}

/** Ann, Ben and Cleo know each other; Dora knows nobody. */
export const PEOPLE: Person[] = [
  { key: 'ann', firstName: 'Ann', lastName: 'Lee', email: 'ann.lee@example.com', friends: ['ben', 'cleo'] },
  { key: 'ben', firstName: 'Ben', lastName: 'Okafor', email: 'ben.okafor@example.com', friends: ['ann', 'cleo'] },
  { key: 'cleo', firstName: 'Cleo', lastName: 'Marsh', email: 'cleo.marsh@example.com', friends: ['ann', 'ben'] },
  { key: 'dora', firstName: 'Dora', lastName: 'Quinn', email: 'dora.quinn@example.com', friends: [] },
];

/** The id under which a provider knows a person. */
export const subjectOf = (provider: string, { key }: Person) => `${provider}-${key}`;
