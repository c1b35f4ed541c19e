import type {OlvaIdVerifyParams} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const fennixMsgs = m.messages({
  /** `undefined` if the bank's client has failed. */
  successGetVerifyParams: m.payload<OlvaIdVerifyParams | undefined>(),
  handleFennixDeeplink: m.payload<{readonly code: string; readonly state: string}>(),
  acceptAgreement: m.payload('void'),
  declineAgreement: m.payload('void'),
  /** The customer has signed in or out. */
  performFetchFinish: m.payload<boolean>(),
  /** The flow that links the bank's id has ended, with or without success. */
  performAttachFinish: m.payload<undefined>(),
  userLoaded: m.payload<unknown>(),
  navigateNext: m.payload('void'),
  promoTermsAcceptedChange: m.payload<boolean>(),
  showAgreement: m.payload('void'),
  openTerms: m.payload('void'),
});
export type Msg = MessageOf<typeof fennixMsgs>;
