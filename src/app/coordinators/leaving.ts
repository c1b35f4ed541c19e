import {generateTranslation} from '@lmco/core-translation';
import {compatApi} from '@lmco/smodule-auth';
import {
  createProfileStackRoute,
  createTabsRoute,
  EScreens,
  findRoute,
  hasMainPages,
  navigationService,
  service,
  storeScreenName,
} from '@lmco/smodule-navigation';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';

const {t} = generateTranslation(
  {ru: {translation: {session: {isOver: 'Сеанс закончился. Войдите ещё раз'}}}},
  'session',
);

/**
 * Orders, addresses and cards of a customer who has left stay open nowhere: the app goes back to its main page. Who leaves
 * by way of the profile finds that page again, since it has something for guests too.
 */
export const leaveCustomersScreens = (): void => {
  if (compatApi.isAuthorized()) return;
  const root = navigationService.getRootState();
  const isRefused = compatApi.isRefused();
  // While the app still starts, nothing of the customer's is open.
  if (hasMainPages(root)) {
    const hasProfile = !isRefused && findRoute(root, EScreens.PROFILE_SCREEN) !== undefined;
    const profile = hasProfile ? [createTabsRoute(root) ?? createProfileStackRoute(root)] : [];
    service.reset({routes: [{name: storeScreenName}, ...profile], index: profile.length});
  }
  if (isRefused) deprecatedSnackbarApi.showSnackbar({text: t('isOver')});
};
