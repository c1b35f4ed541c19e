import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {
  AssignCallContextResponseSchema,
  CallContextResponseHttpSchema,
  callContextPath,
  preparePhoneNumberToCall,
  tCall,
} from '@lmco/fmodule-support-contacts';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {CallToPartnerFlags, CallToPartnerMsg, CallToPartnerState} from './ids';
import {callToPartner, msgs} from './ids';

type CallEnv = Pick<Env<CallToPartnerFlags>, 'id' | 'flags'>;

/** In milliseconds. Short, because a customer who wants to call is in a hurry. */
const TIMEOUT_MS = 10_000;

const dial = (phone: string): Effects => makeOpenUrlEffect(`tel:${preparePhoneNumberToCall(phone)}`);

const fail = (state: CallToPartnerState): Update<CallToPartnerState> =>
  pair(
    {...state, type: 'READY'},
    publicSnackbarApi.showSnackbar({text: tCall('snackbar.somethingWentWrong')}),
  );

/**
 * Whether the server has to connect the call, which hides both phone numbers. Otherwise the number is dialled
 * directly.
 */
const needsContext = ({callType, callContext}: CallToPartnerFlags): boolean =>
  Boolean(callContext) && Boolean(callType) && callType !== 'phone';

export const update = (
  message: CallToPartnerMsg,
  state: CallToPartnerState,
  {id, flags}: CallEnv,
): Update<CallToPartnerState> => {
  const {phone, name: _, ...eventData} = flags;
  const path = callContextPath(flags.shipmentNumber);
  switch (message.type) {
    case msgs.CALL_BUTTON_PRESS.type: {
      if (state.type === 'LOADING') return next(state);
      const tracked = publicAnalyticsApi.trackEvent({eventName: 'Call To Partner Clicked', eventData});
      if (!needsContext(flags)) return pair(state, [dial(phone), tracked]);
      const assigned = publicHttpApi.post({
        path,
        data: {callType: flags.callType, callContext: flags.callContext},
        schema: {key: 'AssignCallContext', shape: AssignCallContextResponseSchema},
        timeout: TIMEOUT_MS,
        invoker: {moduleId: id, resultMsg: msgs.callAssigned.type},
      });
      return pair({...state, type: 'LOADING'}, [assigned, tracked]);
    }
    case msgs.callAssigned.type:
      if (!message.data.ok) return fail(state);
      return pair(
        state,
        publicHttpApi.get({
          path,
          schema: CallContextResponseHttpSchema,
          timeout: TIMEOUT_MS,
          invoker: {moduleId: id, resultMsg: msgs.contextReceived.type},
        }),
      );
    case msgs.contextReceived.type: {
      const read = readAnswer(message.data);
      return read.ok ? pair({...state, type: 'READY'}, dial(read.success.data.phone)) : fail(state);
    }
    default:
      return next(state);
  }
};

export const moduleDefinition = callToPartner.define({
  init: ({flags: {name}}) => next({type: 'READY', data: {name}}),
  update,
});
