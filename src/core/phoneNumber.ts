const LONGEST = 14;

/** Ten digits at the start get their usual form; what follows them is cut off. */
export const formatPhone = (text: string) => text.replace(/^(\d{3})(\d{3})(\d{4})/, '($1) $2-$3').slice(0, LONGEST);

export const isPhone = (text: string) => text.replace(/\D/g, '').length === 10;
