/** Returns text such as "1 like" or "2 likes". */
export const withNoun = (count: number, noun: string) => `${count} ${noun}${count === 1 ? '' : 's'}`;
