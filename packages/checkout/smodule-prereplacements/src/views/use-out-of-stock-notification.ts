import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import {useCallback} from 'react';
import {assembly} from '../texts';

/** Says that the product is sold out, because its screen doesn't open. */
export const useOutOfStockNotification = (): (() => void) =>
  useCallback(() => deprecatedSnackbarApi.showSnackbar({text: assembly('outOfStock')}), []);
