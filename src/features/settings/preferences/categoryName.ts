/** A category as the settings call it. */
export const categoryName = (category: string) => (category === 'Misc' ? 'Other' : category);
