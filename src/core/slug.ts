/**
 * Converts a title for a URL: replaces spaces with dashes and removes everything but ASCII letters, digits, "-" and
 * "_".
 */
export const slug = (title: string) => title.replaceAll(' ', '-').replace(/[^a-zA-Z0-9_-]/g, '');
