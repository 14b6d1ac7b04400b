export const slug = (title: string) => title.replaceAll(' ', '-').replace(/[^a-zA-Z0-9_-]/g, '');
