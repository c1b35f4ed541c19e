import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {EShippingMethodKind} from '@lmco/core-utils';
import type {StoreTermsNotification, TermsAnswer} from '@lmco/smodule-delivery-terms';

export const msgs = m.messages({
  storeSubscriberMessage: m.payload<StoreTermsNotification>(),
  /** Whether the screen that shows the terms is focused. */
  setFocused: m.payload<boolean>(),
  refresh: m.payload<unknown>(),
  refreshed: m.payload<TermsAnswer>(),
  shippingMethodPress: m.payload<EShippingMethodKind>(),
  detailsPress: m.payload('void'),
  serviceDetailsPress: m.payload('void'),

  deliveryForVaraZizirSpawned: m.payload<SpawnAnswer>(),
  deliveryForVaraZizirChanged: m.payload('void'),
});

/** Sent by modules that know more than this instance. */
export const termsMsgs = m.messages({
  setStoreTerms: m.payload<StoreTermsNotification>(),
  /** The customer has pressed "Почему так" in the snackbar about a different courier. */
  deliveryMethodChangedInfoPress: m.payload<unknown>(),
});

export type Msg = MessageOf<typeof msgs> | MessageOf<typeof termsMsgs>;
