import type {OlvaPayModule} from '@lmco/core-device';
import {NativePackagesPlatform} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {watchBankReturns} from '@lmco/smodule-bank-page';
import {effects} from './effects';
import {instanceModuleId, olvaPay} from './ids';
import {makeCreatePaymentCheckMsg, OLVA_PAY_DEEPLINK_OPENED_MSG} from './messages';
import {OPayModule} from './o-pay-module';

const runWithSdk = async (work: (kit: OlvaPayModule) => Promise<void>): Promise<{readonly ok: boolean}> => {
  const kit = NativePackagesPlatform.olvaPay?.module;
  if (!kit) return {ok: false};
  return work(kit).then(
    () => ({ok: true}),
    () => ({ok: false}),
  );
};

regEffect(effects.openLinks, ({data: {links}}) =>
  OPayModule.shared.openOPayDeeplink({
    links,
    invoker: {moduleId: instanceModuleId, resultMsg: OLVA_PAY_DEEPLINK_OPENED_MSG},
  }),
);

regEffect(effects.setUp, async ({data: {environment, resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: await runWithSdk(kit => kit.setUp(environment))}),
);

regEffect(effects.checkAvailable, async ({data: {resultMsg}}, dispatch) => {
  const kit = NativePackagesPlatform.olvaPay?.module;
  dispatch({type: resultMsg, data: (await kit?.isAvailable().catch(() => false)) ?? false});
});

regEffect(effects.pay, async ({data: {invoice, resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: await runWithSdk(kit => kit.pay(invoice))}),
);

regEffect(effects.watchBankReturns, (_, dispatch, addOnDispose) => {
  addOnDispose(
    watchBankReturns(path => {
      const isWaitingForBank =
        olvaPay.find()?.state.get().data.isInBankApp === true && /^\/(olvapay|ovntpay)\b/.test(path);
      if (isWaitingForBank) dispatch(makeCreatePaymentCheckMsg());
      return isWaitingForBank;
    }),
  );
});
