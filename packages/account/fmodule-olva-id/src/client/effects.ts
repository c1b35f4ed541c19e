import type {OlvaIdReturn, OlvaIdVerifyParams} from '@lmco/core-device';
import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {LoginNotes} from '@lmco/fmodule-authorization';
import type {Visit} from './bank-page.types';

type Partner = {readonly partnerWebLink: string; readonly partnerClientId: string};

export type VisitEnd = {
  /** Missing when the customer came back without an answer. */
  readonly returned?: OlvaIdReturn;
  readonly visit: Visit;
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
      /** Asked for when missing. */
      readonly verifyParams?: OlvaIdVerifyParams;
      readonly resultMsg: AnswerType<VisitEnd>;
    }>(),
    checkAppToken: e.payload<{readonly resultMsg: AnswerType<string>}>(),
    forgetAppToken: e.payload('void'),
  },
  'smodule-olva-id',
);

/** Names the bank's page for the sign-ins that follow. */
export const makeSetUrlEffect = (url: string) => effects.setUrl(url);

export const makeGetVerifyParamsEffect = (successMsg: AnswerType<OlvaIdVerifyParams>, failureMsg: string) =>
  effects.getVerifyParams({successMsg, failureMsg});

/** Opens a partner's page, where the bank says who the customer is. */
export const makeGoToPartnerSSO = (partner: Partner) => effects.goToPartnerSSO(partner);

/** Leads the customer to the bank, and answers when they are in the app again. */
export const makeVisitBankEffect = effects.visitBank;

export const makeCheckAppTokenEffect = effects.checkAppToken;
export const makeForgetAppTokenEffect = effects.forgetAppToken;
