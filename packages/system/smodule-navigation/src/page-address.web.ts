import {openAddress} from './addresses';
import {hasMainPages} from './find-route';
import type {WithRequestedPage} from './page-address.types';
import type {NavigationRoute} from './types';

let isOpened = false;

export const withRequestedPage: WithRequestedPage = (pages, root) => {
  if (isOpened || hasMainPages(root) || !hasMainPages(pages)) return pages;
  isOpened = true;
  const {pathname, search} = window.location;
  // The main screen is in `pages` already, with what the customer has chosen over it.
  if (pathname === '/') return pages;
  // If the customer has already continued from the first question, their screens stay on top.
  const isOpen = ({key}: NavigationRoute) => key !== undefined && root?.routes.some(open => open.key === key);
  const {routes} = openAddress({routes: pages.routes.filter(page => !isOpen(page))}, pathname + search);
  return {routes: [...routes, ...pages.routes.filter(isOpen)]};
};
