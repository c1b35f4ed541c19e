/**
 * Synchronises the browser's address and back button with the navigation, until the returned function is
 * called. Phones pass links to the app directly, so nothing happens there.
 */
export type JoinBrowserHistory = () => () => void;
