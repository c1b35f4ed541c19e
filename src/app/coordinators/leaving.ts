import {generateTranslation} from '@lmco/core-translation';
import {compatApi, isSessionRefused, spawnModule} from '@lmco/smodule-auth';
import {
  createProfileStackRoute,
  createTabsRoute,
  EScreens,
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
 * Orders, addresses and cards of a customer who has left stay open nowhere: the app goes back to its main page. Who signs
 * out on the profile's own page stays there, since it has something for guests too.
 */
export const leaveCustomersScreens = (): void => {
  if (compatApi.isAuthorized()) return;
  const root = navigationService.getRootState();
  // While the app still starts, nothing of the customer's is open.
  if (hasMainPages(root)) {
    const isAtProfile = navigationService.getCurrentRoute()?.name === EScreens.PROFILE_SCREEN;
    const profile = isAtProfile ? [createTabsRoute(root) ?? createProfileStackRoute(root)] : [];
    service.reset({routes: [{name: storeScreenName}, ...profile], index: profile.length});
  }
  if (isSessionRefused(spawnModule()[1].state.get())) deprecatedSnackbarApi.showSnackbar({text: t('isOver')});
};
