import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AgeCheck} from './check';
import type {RestrictionsInfo} from './restrictions';
import type {ConfirmedDevices, ProductStore} from './server';
import type {Subscriber} from './state';

export const msgs = m.messages({
  checkOrOpenConfirmationDialog: m.payload<AgeCheck<unknown>>(),
  productLoaded: m.payload<HttpAnswer<ProductStore, number>>(),
  storeRestrictionLoaded:
    m.payload<HttpAnswer<RestrictionsInfo, {readonly check: number; readonly storeId: string}>>(),

  onAgeConfirmed: m.payload('void'),
  onConfirmationCanceled: m.payload('void'),
  /** The dialog was closed by the system: with the back button or a swipe. */
  dialogDismissed: m.payload<number | undefined>(),
  openReservePolicy: m.payload('void'),

  loadAgeConfirmationFromStorage: m.payload('void'),
  ageConfirmationLoadedFromStorage: m.payload<StoredText>(),
  /** The response takes so long that checks don't wait for it any more. */
  loadingTimedOut: m.payload('void'),
  confirmationLoaded: m.payload<HttpAnswer<ConfirmedDevices, number>>(),
  confirmationSaved: m.payload<HttpAnswer>(),
  setIsAdultAgain: m.payload('void'),

  addressChanged: m.payload('void'),
  restrictionsInfoLoaded: m.payload<HttpAnswer<RestrictionsInfo>>(),
  /** The stores that were restricted the last time. */
  storedRestrictionsRead: m.payload<StoredText>(),

  addSubscriber: m.payload<Subscriber>(),
  removeSubscriber: m.payload<{readonly moduleId: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
