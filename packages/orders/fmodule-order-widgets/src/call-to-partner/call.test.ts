import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {CallToPartnerFlags, CallToPartnerMsg, CallToPartnerState} from './ids';
import {makeCallButtonPressMsg, msgs} from './ids';
import {update} from './module';

const ready: CallToPartnerState = {type: 'READY', data: {name: 'Позвонить курьеру'}};
const flags: CallToPartnerFlags = {
  name: 'Позвонить курьеру',
  phone: '78005550142',
  shipmentNumber: 'C1-3',
  source: 'main',
  orderNumber: 'C1',
  shipmentState: 'shipping',
};

const walk = (given: Partial<CallToPartnerFlags>, ...messages: readonly CallToPartnerMsg[]) => {
  let [state, effects] = [ready, [] as unknown];
  for (const message of messages)
    [state, effects] = update(message, state, {id: 'call' as never, flags: {...flags, ...given}});
  return [state.type, JSON.stringify(effects)] as const;
};

it('dials a direct number at once', () => {
  const [type, effects] = walk({callType: 'phone', callContext: 'delivery'}, makeCallButtonPressMsg());
  expect(type).toBe('READY');
  expect(effects).toContain('tel:+78005550142');
});

it('lets the server connect the call, and says when it can’t', () => {
  const masked = {callType: 'masked', callContext: 'delivery'};
  const press = makeCallButtonPressMsg();
  const assigned = msgs.callAssigned(makeAnswer({}));
  const [type, effects] = walk(masked, press);
  expect([type, effects.includes('tel:')]).toEqual(['LOADING', false]);
  // A second press doesn't call twice.
  expect(walk(masked, press, press)).toEqual(['LOADING', '[]']);
  const received = msgs.contextReceived(makeAnswer({data: {phone: '88005550199'}}));
  expect(walk(masked, press, assigned, received)[1]).toContain('tel:88005550199');

  const refused = makeErrorAnswer(409, {type: 'closed', title: 'Закрыто', status: 409, invalidParams: []});
  for (const failed of [
    walk(masked, press, msgs.callAssigned(refused)),
    walk(masked, press, assigned, msgs.contextReceived(makeErrorAnswer(0))),
  ])
    expect(failed).toEqual(['READY', expect.stringContaining('Попробуйте еще раз')]);
});
