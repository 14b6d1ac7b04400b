export interface Person {
  /** Part of the person's id at each provider, such as "google-ann". */
  key: string;
  firstName: string;
  lastName: string;
  email: string;
  friends: string[];
}

/**
 * Accounts at the simulated sign-in providers. Ann, Ben and Cleo also have Korvanta accounts with the email addresses
 * below. Hugo and Quinn have Korvanta accounts that are already linked to Facebook. The others have no Korvanta
 * account.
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

export const subjectOf = (provider: string, { key }: Person) => `${provider}-${key}`;
