import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import {useCallback} from 'react';
import {assembly} from '../texts';

/** Says why the page of something sold out doesn't open. */
export const useOutOfStockNotification = (): (() => void) =>
  useCallback(() => deprecatedSnackbarApi.showSnackbar({text: assembly('outOfStock')}), []);
