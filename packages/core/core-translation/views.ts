import {translate} from './src/client';

/** Gives the text of a full key, for views that need texts of other packages. */
export const useTranslation = () => translate;
