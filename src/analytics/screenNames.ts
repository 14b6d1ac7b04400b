interface State {
  index?: number;
  routes: { name: string; state?: State }[];
}

const focused = (state: State) => state.routes[state.index ?? state.routes.length - 1];

/** Names that session events use for the tabs. */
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

export const screenNames = {
  mixPanelScreenMapping,

  getCurrentRouteName(state?: State | null): string | null {
    const route = state && focused(state);
    if (!route) return null;
    return route.name === 'MainTabsScreen' ? screenNames.getCurrentRouteName(route.state) : route.name;
  },

  getCommunityTab(state?: State | null): string | null {
    const route = state && focused(state);
    if (!route) return null;
    return route.state?.routes.length ? screenNames.getCommunityTab(route.state) : route.name;
  },
};
