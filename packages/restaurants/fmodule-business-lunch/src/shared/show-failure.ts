import type {Effects} from '@lmco/core-runtime';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {t} from './texts';

/** Shows a general error, for when nothing more is known. */
export const showFailure = (): Effects =>
  publicSnackbarApi.showSnackbar({title: t('errorScreen.title'), text: t('errorScreen.subtitle')});
