/** What is in front: the main tab last shown, the focused screen, and how many screens lie over the tabs. */
export const focus = {
  tab: null as string | null,
  screen: null as string | null,
  index: 0,
};
