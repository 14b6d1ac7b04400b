/** Returns a category's label in the settings. */
export const categoryName = (category: string) => (category === 'Misc' ? 'Other' : category);
