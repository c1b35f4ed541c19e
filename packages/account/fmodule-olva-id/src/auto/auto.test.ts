import type {Env} from '@lmco/core-runtime';
import {makeSucRes} from '@lmco/core-runtime';
import type {DeeplinkEvent} from '@lmco/smodule-root';
import {parseDeepLink} from '@lmco/smodule-root';
import {instanceModuleId as userInfoId} from '@lmco/smodule-user-info';
import {describe, expect, it} from 'vitest';
import {listEffects} from '../list-effects';
import {handleDeeplinks} from './deeplink';
import type {Flags} from './messages';
import {instanceModuleId, linkSignIn, makeAuthorizeByOlvaIdMsg, makeFinishMsg, msgs} from './messages';
import {init, update} from './update';

const LINK = 'lumeco://olva_id_auto?code=c&to=order%2FR1';

const makeEnv = ({
  attachedServices,
  route = 'HomeTabs',
  ...flags
}: Partial<Flags> & {attachedServices?: readonly string[]; route?: string} = {}) => {
  const userInfo = attachedServices && {attachedServices, currentPhone: '+79161234567'};
  const state = userInfo && {type: 'loaded', data: {userInfo}};
  return {
    id: instanceModuleId,
    flags: {seamlessUri: LINK, ...flags},
    config: {LINK_HOST: 'https://shop.test'},
    isAuthorized: attachedServices !== undefined,
    state: {get: (id: string) => (id === userInfoId ? state : undefined), has: () => false},
    navigationRootState: {routes: [{name: 'HomeTabs'}, {name: route}]},
  } as unknown as Env<Flags>;
};

describe("a sign-in link from the bank's app", () => {
  const wake = (url: string) =>
    handleDeeplinks.wakeUp({} as Env, {data: {deeplink: parseDeepLink(url)}} as DeeplinkEvent);

  it.each([
    ['lumeco://olva_id_auto?code=c&to=cart', 'cart'],
    ['lumeco://olva_id_auto?code=c', undefined],
  ])('starts a new sign-in for %s', (seamlessUri, to) => {
    expect(wake(seamlessUri)).toMatchObject([
      {data: {instanceModuleId}},
      {data: {moduleId: linkSignIn.moduleId, flags: {seamlessUri, to}}},
    ]);
  });

  it.each(['lumeco://olva_id_automatic', 'lumeco://profile/olva_id_auto'])('ignores %s', url => {
    expect(wake(url)).toEqual([]);
  });

  it.each([
    ['a guest', undefined, {isReplacingCustomer: false}, 'smodule-navigation/effects/navigate'],
    [
      "a customer without the bank's id",
      [],
      {isReplacingCustomer: true, currentPhone: '+7 916 123-45-67'},
      'smodule-navigation/effects/navigate',
    ],
    ["a customer with the bank's id", ['olvabank'], {}, 'FINISH_OLVA_ID_AUTH'],
  ])(
    "asks for a confirmation unless the bank's id is already linked: %s",
    (_, attachedServices, state, next) => {
      const started = init(makeEnv({attachedServices}));
      expect(started[0]).toMatchObject(state);
      expect(listEffects(started).types).toEqual(['smodule-olva-id/analytics/track', next]);
    },
  );

  it('signs in only with the session from the server', () => {
    const env = makeEnv({route: 'SAVINGS_AUTH_MODAL', to: 'order%2FR1'});
    const asking = update(makeAuthorizeByOlvaIdMsg(), init(env)[0], env);
    const {body} = listEffects(asking).find('sharedHttp/request') as {body: string};
    expect(JSON.parse(body)).toEqual({link: LINK});
    const answer = makeSucRes({body: JSON.stringify({session: {accessToken: 't'}})});
    const {types} = listEffects(update(msgs.SESSION_RECEIVED(answer as never), asking[0], env));
    const steps = [
      'smodule-navigation/effects/back',
      '@shared-auth-token/setSession',
      'DeeplinkMsg',
      'disposeModule',
    ];
    expect(types.filter(type => steps.includes(type))).toEqual(steps);
  });

  it.each([
    ['order%2FR1', 'lumeco://order/R1'],
    ['lumeco%3A%2F%2Fcart', 'lumeco://cart'],
    ['https%3A%2F%2Fshop.test%2Fs%2Flunch', 'https://shop.test/s/lunch'],
    ['100%', 'lumeco://main_page'],
    ['nowhere', 'lumeco://main_page'],
    ['https%3A%2F%2Fevil.test%2Fcart', 'lumeco://main_page'],
  ])('opens the target %s as %s', (to, url) => {
    const env = makeEnv({to});
    const finished = listEffects(update(makeFinishMsg('declined'), init(env)[0], env));
    expect(finished.find('DeeplinkMsg')).toMatchObject({subMsg: {type: 'OPEN_DEEPLINK', data: {url}}});
  });
});
