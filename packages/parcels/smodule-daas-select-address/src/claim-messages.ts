import type {ContactsAnswer} from '@lmco/core-device';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ClaimInfoAnswer} from '@lmco/utils-claims';
import type {PointTarget} from './records';

/** The checkout of the map flow, up to the claim. */
export const claimMsgs = m.messages({
  selectAddress: m.payload<PointTarget>(),
  askRequestContacts: m.payload<PointTarget>(),
  contactChosen: m.payload<ContactsAnswer<PointTarget>>(),
  openSettings: m.payload('void'),

  createClaimRequest: m.payload('void'),
  /** A guest who wanted to call a courier is a customer now. */
  signedIn: m.payload<{readonly extra?: unknown}>(),
  claimCreated: m.payload<HttpAnswer>(),
  CLAIM_APPROVE_REQUEST: m.payload<{readonly id: string}>(),
  CANCEL_CLAIM_APPROVE: m.payload('void'),
  claimApproved: m.payload<HttpAnswer<unknown, {readonly id: string}>>(),
  /** Whether a courier was called by a request whose answer got lost. */
  claimChecked: m.payload<HttpAnswer<ClaimInfoAnswer, {readonly isPressed: boolean}>>(),
});

export const makeSelectAddressMsg = claimMsgs.selectAddress;
export const makeAskRequestContactsMsg = claimMsgs.askRequestContacts;
