/** Opens a page in a new tab of the browser. Returns `undefined` if the browser blocks the tab. */
export const openTab = (url: string): Window | undefined => {
  // With "noopener", the browser wouldn't tell whether it has blocked the tab.
  const tab = window.open(url, '_blank');
  if (!tab) return undefined;
  // The page must not access the app.
  tab.opener = null;
  return tab;
};
