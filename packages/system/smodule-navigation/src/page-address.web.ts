import {openAddress} from './addresses';
import {hasMainPages} from './find-route';
import type {WithRequestedPage} from './page-address.types';

let isOpened = false;

export const withRequestedPage: WithRequestedPage = (pages, root) => {
  if (isOpened || hasMainPages(root) || !hasMainPages(pages)) return pages;
  isOpened = true;
  return openAddress(pages, window.location.pathname + window.location.search);
};
