export const categoryName = (category: string) => (category === 'Misc' ? 'Other' : category);
