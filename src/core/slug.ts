/** A title as part of a link: blanks become dashes, and only letters, digits, "-" and "_" stay. */
export const slug = (title: string) => title.replaceAll(' ', '-').replace(/[^a-zA-Z0-9_-]/g, '');
