/** Ends a sentence with a period, unless its last word is a name with one, such as "Monsters, Inc.". */
export const sentence = (text: string) => (/[.?!…]\u2069?$/.test(text) ? text : `${text}.`);
