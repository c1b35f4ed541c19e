/** The next customer of this phone must not see what the former one searched for. */
export const forgetRecentSearches = async (): Promise<void> =>
  (await import('./recent-searches-store')).changeRecentSearches(() => ({}));
