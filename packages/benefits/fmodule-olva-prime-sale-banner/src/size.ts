import type {State} from './ids';

export const hasSaleBanner = ({type, saleBanner}: State): boolean =>
  (type === 'READY' || type === 'LOADING') && saleBanner !== undefined;

/** Including padding. */
const HEIGHT = 152;
const TEXTS_HEIGHT = 84;

export const getSaleBannerSize = (state: State) =>
  hasSaleBanner(state) ? {size: HEIGHT, letters: TEXTS_HEIGHT, text: undefined} : undefined;
