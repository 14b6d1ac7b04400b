export const asksRoutes = {
  asksPath: '/api/asks',
  askGenrePath: '/api/asks/discover/genres/:category?genre=:genre',
  askAllGenresPath: '/api/asks/discover/all/genres/:category',
  suggestionByIdPath: '/api/asks/suggestions/:suggestionId',
  streamLiveAskPath: '/api/connect/ask/:askId?userId=:userId',
} as const;
