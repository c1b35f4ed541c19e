import type {State} from './ids';

export const hasSaleBanner = ({type, saleBanner}: State): boolean =>
  (type === 'READY' || type === 'LOADING') && saleBanner !== undefined;

/** Including padding. */
const HEIGHT = 152;
const LETTERS = 84;

export const getSaleBannerSize = (state: State) =>
  hasSaleBanner(state) ? {size: HEIGHT, letters: LETTERS, text: undefined} : undefined;
