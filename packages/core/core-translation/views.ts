import {translate} from './src/client';

/** Returns a function that translates full keys, for components that need texts of other packages. */
export const useTranslation = () => translate;
