import type {WithRequestedPage} from './page-address.types';

export const withRequestedPage: WithRequestedPage = pages => pages;
