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

/**
 * Ann, Ben and Cleo also have accounts of the service, under the same addresses; Hugo and Quinn have tied theirs to the
 * social network. The others are new to it.
 */
export const PEOPLE: Person[] = [
  {
    key: 'ann',
    firstName: 'Ann',
    lastName: 'Lindqvist',
    email: 'ann@korvanta.example',
    friends: ['ben', 'cleo', 'wren'],
  },
  { key: 'ben', firstName: 'Ben', lastName: 'Okafor', email: 'ben@korvanta.example', friends: ['ann', 'wren'] },
  { key: 'cleo', firstName: 'Cleo', lastName: 'Marchetti', email: 'cleo@korvanta.example', friends: ['ann'] },
  { key: 'wren', firstName: 'Wren', lastName: 'Ashby', email: 'wren@example.com', friends: ['ann', 'hugo', 'quinn'] },
  { key: 'hugo', firstName: 'Hugo', lastName: 'Almeida', email: 'hugo@korvanta.example', friends: ['wren'] },
  { key: 'quinn', firstName: 'Quinn', lastName: 'Abara', email: 'quinn@korvanta.example', friends: ['wren'] },
  { key: 'juno', firstName: 'Juno', lastName: 'Brandt', email: 'juno@example.com', friends: [] },
];

/** The id under which a provider knows a person. */
export const subjectOf = (provider: string, { key }: Person) => `${provider}-${key}`;
