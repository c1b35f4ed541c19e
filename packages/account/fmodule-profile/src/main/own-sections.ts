import {none} from '@lmco/core-runtime';
import {
  instanceModuleId as appConfigId,
  getCourierLinkFromAppConfig,
  getReferralLinkFromAppConfig,
} from '@lmco/smodule-app-config';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {inAppReviewEffects} from '@lmco/smodule-in-app-review';
import type {ProfileSection} from './sections';
import {regProfileSection} from './sections';

type GetLink = typeof getCourierLinkFromAppConfig;

/** Creates a row that opens a URL from the configuration. It is hidden if the configuration has none. */
const makeLinkRow = (read: GetLink): ProfileSection => ({
  isShown: provider => read(provider.getStateForId(appConfigId)?.get()) !== undefined,
  open: env => {
    const url = read(env.state.get(appConfigId));
    return url === undefined ? none() : makeOpenUrlInAppBrowserEffect({url});
  },
});

// The row opens the app in its store, which doesn't exist for the web version.
if (process.env.EXPO_OS !== 'web')
  regProfileSection('feedback', {open: () => inAppReviewEffects.openStore()});
regProfileSection('becomeCourier', makeLinkRow(getCourierLinkFromAppConfig));
regProfileSection('addRestaurant', makeLinkRow(getReferralLinkFromAppConfig));
