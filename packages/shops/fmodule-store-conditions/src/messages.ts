import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {EShippingMethodKind} from '@lmco/core-utils';
import type {StoreTermsNews, TermsAnswer} from '@lmco/smodule-delivery-terms';

export const msgs = m.messages({
  storeSubscriberMessage: m.payload<StoreTermsNews>(),
  /** The screen that shows the terms is in front, or isn't any more. */
  setFocused: m.payload<boolean>(),
  refresh: m.payload<unknown>(),
  refreshed: m.payload<TermsAnswer>(),
  shippingMethodPress: m.payload<EShippingMethodKind>(),
  detailsPress: m.payload('void'),
  serviceDetailsPress: m.payload('void'),

  deliveryForVaraZizirSpawned: m.payload<SpawnAnswer>(),
  deliveryForVaraZizirChanged: m.payload('void'),
});

/** For whoever knows more than the instance. */
export const termsMsgs = m.messages({
  setStoreTerms: m.payload<StoreTermsNews>(),
  /** "Why so", where another courier than before will bring the order. */
  deliveryMethodChangedInfoPress: m.payload<unknown>(),
});

export type Msg = MessageOf<typeof msgs> | MessageOf<typeof termsMsgs>;
