import {publicOlvaLoyaltyEntryApi} from '@lmco/fmodule-olva-loyalty-registration';
import type {LinkHandler} from '@lmco/smodule-root';

/** The link may be anybody's: whoever isn't a member yet is led to joining first. */
export const deeplinkHandler: LinkHandler = {
  wakeUp: () => publicOlvaLoyaltyEntryApi.open({source: 'deeplink'}),
};
