import type {OlvaIdReturn, OlvaIdVerifyParams} from '@lmco/core-device';
import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {LoginNotes} from '@lmco/fmodule-authorization';
import type {BankVisit} from './bank-page.types';

type Partner = {readonly partnerWebLink: string; readonly partnerClientId: string};

export type VisitEnd = {
  /** Missing if the customer came back without signing in. */
  readonly returned?: OlvaIdReturn;
  readonly visit: BankVisit;
};

export const effects = e.effects(
  {
    setUrl: e.payload<string>(),
    getVerifyParams: e.payload<{
      readonly successMsg: AnswerType<OlvaIdVerifyParams>;
      readonly failureMsg: string;
    }>(),
    goToPartnerSSO: e.payload<Partner>(),
    visitBank: e.payload<{
      readonly redirectUrl: string;
      readonly notes: LoginNotes;
      /** Requested from the client if missing. */
      readonly verifyParams?: OlvaIdVerifyParams;
      readonly resultMsg: AnswerType<VisitEnd>;
    }>(),
    checkAppToken: e.payload<{readonly resultMsg: AnswerType<string>}>(),
    deleteAppToken: e.payload('void'),
  },
  'smodule-olva-id',
);

/** Sets the URL of the bank's page for all later sign-ins. */
export const makeSetUrlEffect = (url: string) => effects.setUrl(url);

export const makeGetVerifyParamsEffect = (successMsg: AnswerType<OlvaIdVerifyParams>, failureMsg: string) =>
  effects.getVerifyParams({successMsg, failureMsg});

/** Opens a partner's page, where the bank signs the customer in. */
export const makeGoToPartnerSSO = (partner: Partner) => effects.goToPartnerSSO(partner);

/** Opens the bank's page, and responds when the customer is back in the app. */
export const makeVisitBankEffect = effects.visitBank;

export const makeCheckAppTokenEffect = effects.checkAppToken;
export const makeDeleteAppTokenEffect = effects.deleteAppToken;
