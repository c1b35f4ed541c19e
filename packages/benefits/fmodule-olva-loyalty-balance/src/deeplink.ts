import {publicOlvaLoyaltyEntryApi} from '@lmco/fmodule-olva-loyalty-registration';
import type {LinkHandler} from '@lmco/smodule-root';

/** Anyone may open this link, so customers who aren't members are asked to join first. */
export const deeplinkHandler: LinkHandler = {
  wakeUp: () => publicOlvaLoyaltyEntryApi.open({source: 'deeplink'}),
};
