import {openAddress} from './addresses';
import {hasMainPages} from './find-route';
import type {WithRequestedPage} from './page-address.types';

let isOpened = false;

export const withRequestedPage: WithRequestedPage = (pages, root) => {
  if (isOpened || hasMainPages(root) || !hasMainPages(pages)) return pages;
  isOpened = true;
  const {pathname, search} = window.location;
  // The main page is among them, with what the customer has chosen over it.
  return pathname === '/' ? pages : openAddress(pages, pathname + search);
};
