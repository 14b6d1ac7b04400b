/** The last selected tab, the focused screen, and how many screens are stacked on top of the tabs. */
export const focus = {
  tab: null as string | null,
  screen: null as string | null,
  index: 0,
};
