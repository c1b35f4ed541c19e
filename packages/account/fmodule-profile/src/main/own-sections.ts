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

type ReadLink = typeof getCourierLinkFromAppConfig;

/** A row that opens a page which the configuration names, and isn't there without it. */
const linkTo = (read: ReadLink): ProfileSection => ({
  isShown: provider => read(provider.getStateForId(appConfigId)?.get()) !== undefined,
  open: env => {
    const url = read(env.state.get(appConfigId));
    return url === undefined ? none() : makeOpenUrlInAppBrowserEffect({url});
  },
});

// Whoever uses the browser has no copy from a store.
if (process.env.EXPO_OS !== 'web')
  regProfileSection('feedback', {open: () => inAppReviewEffects.openStore()});
regProfileSection('becomeCourier', linkTo(getCourierLinkFromAppConfig));
regProfileSection('addRestaurant', linkTo(getReferralLinkFromAppConfig));
