const SCREENPLAY = ['Movies', 'Shows', 'TV & Movies', 'Screenplay'];

export const CategoryHelper = {
  format(category?: string | readonly string[] | null): string | undefined {
    const name = typeof category === 'string' ? category : category?.[0];
    return name !== undefined && SCREENPLAY.includes(name) ? 'Screenplay' : name;
  },
};
