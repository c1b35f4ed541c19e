import type {JoinBrowserHistory} from './browser-history.types';

export const joinBrowserHistory: JoinBrowserHistory = () => () => {};
