import type {Effects, Env} from '@lmco/core-runtime';
import {defineModule, getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {isMapScreenShow} from '@lmco/smodule-startup';
import {expect, it, vi} from 'vitest';
import type {AdsMsg, AdsState} from './ads/state';
import {msgs as adsMsgs} from './ads/state';
import {init as adsInit, update as adsUpdate} from './ads/update';
import type {Msg} from './own/messages';
import {msgs} from './own/messages';
import type {State} from './own/state';
import {init, update} from './own/update';
import {getShownSlideIds, parseShownSlides, storeShownSlides} from './shown';

vi.mock('@lmco/smodule-startup', () => ({isMapScreenShow: vi.fn(() => false)}));

/** No feature flag is set. */
regModuleDefinition(
  defineModule<object, never>({
    id: 'remote-feature-flags',
    uniqId: 'smodule',
    init: () => next({type: 'READY', data: {featureFlags: {}, localFlagsByName: {}, trackedFlagNames: []}}),
    update: (_msg, state) => next(state),
  }),
);
getSupervisor().spawn('remote-feature-flags' as never);

type Situation = {
  readonly now?: number;
  readonly customer?: string;
  readonly link?: string;
};

/** All modules have the same state here, and each selector reads its own field. */
const envOf = ({now = 0, customer, link}: Situation = {}) =>
  ({
    id: 'slides',
    currentTime: now,
    config: {API_BASE: 'https://api.test'},
    appSystemInfo: {},
    state: {
      get: () => ({
        currentUserId: customer ?? null,
        initialDeeplink: link ?? null,
        type: 'READY',
        data: {
          content: {contentType: 'onboarding', items: [{id: 'hello', image: {uri: 'hello.webp'}}]},
        },
      }),
    },
  }) as unknown as Env;

const POP_UP_REQUEST = 'requestPopUp';
const textOf = (effects: Effects) => JSON.stringify([effects].flat(9));

it('shows each slide to a customer once, and not again when the guest signs in', () => {
  const [byGuest] = storeShownSlides({}, ['hello'], envOf());
  const [shown, storeEffects] = storeShownSlides(byGuest, ['cake'], envOf({customer: 'anna'}));
  expect(textOf(storeEffects)).toContain('cake');
  expect(getShownSlideIds(shown, envOf())).toEqual(['hello']);
  expect(getShownSlideIds(shown, envOf({customer: 'anna'}))).toEqual(['hello', 'cake']);
  expect(getShownSlideIds(shown, envOf({customer: 'boris'}))).toEqual(['hello']);
  expect([parseShownSlides('{"guest":1}'), parseShownSlides('{')]).toEqual([{}, {}]);
});

const loaded = {isLoaded: true, isDisposed: false, height: 0, instanceID: 'ads'};
const answered = msgs.RECEIVE_STORIES(
  makeAnswer({content: {data: [{id: 'hello', sourceImageURL: 'hello.webp', trackImpPaths: []}]}}) as never,
);

/** Both modules follow the same rules. */
const kinds = {
  own: {
    init,
    update: update as (
      msg: Msg | AdsMsg,
      state: State | AdsState,
      env: Env,
    ) => readonly [State | AdsState, Effects],
    msgs,
    received: answered,
  },
  ads: {init: adsInit, update: adsUpdate as never, msgs: adsMsgs, received: adsMsgs.adsModuleUpdated(loaded)},
} as const;

const walk = (kind: keyof typeof kinds, ...steps: readonly (readonly [Msg | AdsMsg, Situation?])[]) => {
  const {init: begin, update: go} = kinds[kind] as (typeof kinds)['own'];
  let state: State | AdsState = begin(envOf(steps[0]?.[1]))[0];
  const effectTexts = steps.map(([msg, situation]) => {
    const [changed, effects] = go(msg, state, envOf(situation));
    state = changed;
    return textOf(effects);
  });
  return {
    state,
    asks: effectTexts.filter(text => text.includes(POP_UP_REQUEST)).length,
    last: effectTexts.at(-1) ?? '',
  };
};

it.each(['own', 'ads'] as const)(
  'opens %s slides only when no other pop-up is open, with loaded images, and soon after the start',
  kind => {
    const {msgs: kindMsgs, received} = kinds[kind];
    const read = kindMsgs.shownSlidesRead({key: '', item: null});
    const preloaded = kindMsgs.slidesPreloaded();
    expect(walk(kind, [read], [received]).last).toContain('hello.webp');
    expect(walk(kind, [read], [received], [preloaded]).asks).toBe(1);
    expect(walk(kind, [read], [received], [preloaded, {now: 9000}]).asks).toBe(0);
  },
);

it.each(['own', 'ads'] as const)('shows no %s slides to new customers or after a deeplink', kind => {
  const {init: begin} = kinds[kind];
  expect(textOf(begin(envOf())[1])).toContain('SHOWN');
  vi.mocked(isMapScreenShow).mockReturnValueOnce(true);
  expect(textOf(begin(envOf())[1])).not.toContain('SHOWN');
  expect(textOf(begin(envOf({link: 'https://torven.test/retailer/1'}))[1])).not.toContain('SHOWN');
});

it('has nothing to show after the slides were closed or have failed to load', () => {
  const read = msgs.shownSlidesRead({key: '', item: null});
  const closed = walk('own', [read], [answered], [msgs.slidesPreloaded()], [msgs.STORY_CLOSE_BUTTON_PRESS()]);
  expect(closed.state.type).toBe('HIDDEN');
  expect(closed.last).toContain('Onboarding Banner Closed');
  expect(walk('own', [read], [msgs.RECEIVE_STORIES(makeErrorAnswer(0))]).state.type).toBe('ERROR');
  const alreadyShown = msgs.shownSlidesRead({key: '', item: '{"guest":["hello"]}'});
  expect(walk('own', [alreadyShown], [answered]).state.type).toBe('HIDDEN');
});
