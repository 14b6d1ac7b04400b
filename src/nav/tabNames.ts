export const TAB_NAMES = ['Today', 'Friends', 'Community', 'Asks', 'My Stuff'] as const;

export type TabName = (typeof TAB_NAMES)[number];
