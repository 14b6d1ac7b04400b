/** Adds a period, unless the text already ends with a punctuation mark, as after the name "Monsters, Inc.". */
export const sentence = (text: string) => (/[.?!…](\u2069|\*\*)?$/.test(text) ? text : `${text}.`);
