/**
 * Joins the browser's address and its back button to the navigation, until the returned function is called. Phones hand
 * links to the app itself.
 */
export type JoinBrowserHistory = () => () => void;
