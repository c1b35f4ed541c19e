import {provideEnv, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {runWhenReconnected} from '@lmco/core-utils';
import {regCustomerData} from '@lmco/smodule-auth';
import {setEventFilter} from '@lmco/smodule-monitoring';
import {http, instanceModuleId} from './src/api';
import {effects} from './src/effects';
import {filterEvent} from './src/event-filter';
import {withoutPrivateHeaders} from './src/headers';
import {msgs} from './src/messages';
import {moduleDefinition} from './src/module';
import {callPlatform, callWithLowPriority, dropLowPriorityRequests} from './src/platform';

regModuleDefinition(moduleDefinition);
setEventFilter(filterEvent);
regCustomerData({clear: () => [effects.dropLowPriorityRequests(), http.send(msgs.customerLeft())]});

/** Short timeout, because the response isn't used and the call mustn't block a connection for long. */
const PLAIN_CALL_TIMEOUT_MS = 5000;

const running = new Map<number, AbortController>();

regEffect(effects.send, async ({data: {ticket, url, timeout, isLowPriority, ...init}}, dispatch) => {
  const controller = new AbortController();
  running.set(ticket, controller);
  const outcome = await (isLowPriority ? callWithLowPriority : callPlatform)(
    url,
    init,
    timeout,
    controller.signal,
  );
  running.delete(ticket);
  dispatch(msgs.requestCompleted({ticket, outcome}));
});

regEffect(effects.awaitReconnection, ({data: ticket}, dispatch) => {
  runWhenReconnected(() => dispatch(msgs.returned(ticket)));
});

regEffect(effects.dropLowPriorityRequests, dropLowPriorityRequests);

regEffect(effects.stop, ({data: ticket}) => running.get(ticket)?.abort());

regEffect(effects.call, async ({data: {url, headers = {}, finishMsg}}, dispatch) => {
  const {config, state} = provideEnv(instanceModuleId, undefined);
  const globalHeaders = state.get(instanceModuleId)?.headers ?? {};
  await callPlatform(
    url,
    {headers: withoutPrivateHeaders(url, headers, config, globalHeaders)},
    PLAIN_CALL_TIMEOUT_MS,
  );
  if (finishMsg) dispatch({type: finishMsg});
});
