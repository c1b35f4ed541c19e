import type {SmsRetriever} from '@lmco/core-device';
import {createSmsRetriever} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {effects} from './messages';

/** A single instance for the whole app. `undefined` if the phone can't read SMS messages. */
let retriever: SmsRetriever | undefined;

regEffect(effects.createSMSRetriever, ({data: type}, dispatch) => {
  retriever = createSmsRetriever();
  dispatch({type});
});

regEffect(effects.addSubscriber, ({data: type}, dispatch) =>
  retriever?.subscribe(msg => dispatch({type, data: {msg}})),
);

regEffect(effects.unSubscribe, () => retriever?.unsubscribe());

regEffect(effects.getHash, async ({data: type}, dispatch) => {
  // Always respond, because the caller waits.
  const data = retriever ? await retriever.initAndGetHash().catch(() => null) : null;
  dispatch({type, data: data || null});
});
