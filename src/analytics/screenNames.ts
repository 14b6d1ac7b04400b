/** The part of a navigation state that names the screens. */
interface State {
  index?: number;
  routes: { name: string; state?: State }[];
}

const focused = (state: State) => state.routes[state.index ?? state.routes.length - 1];

/** What sessions on a screen are called in analytics. */
export const mixPanelScreenMapping: Readonly<Record<string, string>> = {
  Discover: 'Feed',
  Find: 'Explore',
  Ask: 'Ask',
  Add: 'Search',
  Profile: 'Profile',
  Today: 'Today',
  Community: 'Community',
  'My Stuff': 'My Stuff',
};

/** Names of what is on screen, read from the navigation state. */
export const screenNames = {
  mixPanelScreenMapping,

  /** The focused screen; among the tabs, the focused tab. */
  getCurrentRouteName(state?: State | null): string | null {
    const route = state && focused(state);
    if (!route) return null;
    return route.name === 'MainTabsScreen' ? screenNames.getCurrentRouteName(route.state) : route.name;
  },

  /** The innermost focused screen, such as the category tab inside a tab. */
  getCommunityTab(state?: State | null): string | null {
    const route = state && focused(state);
    if (!route) return null;
    return route.state?.routes.length ? screenNames.getCommunityTab(route.state) : route.name;
  },
};
