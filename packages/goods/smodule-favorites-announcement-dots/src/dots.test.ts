import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {msgs} from './messages';
import {moduleDefinition} from './module';

const env = {} as Env;
const kept = msgs.ANNOUNCEMENT_DOT_VALUE_RECEIVED({key: 'favorites-announcement-dot', item: 'true'});

it('restores the dot of the last start, unless the favourites were opened before it was read', () => {
  const {init, update} = moduleDefinition;
  const [begun] = init(env as never);
  expect(update(kept, begun, env as never)[0].shouldShowAnnouncementDot).toBe(true);
  const [opened] = update(msgs.SET_IS_ANNOUNCEMENT_DOT_VISIBLE(false), begun, env as never);
  expect(update(kept, opened, env as never)[0].shouldShowAnnouncementDot).toBe(false);
});

it('disappears when the last new product is removed', () => {
  const {init, update} = moduleDefinition;
  let [state] = init(env as never);
  const see = (sku: string, isIn: boolean) => {
    [state] = update(msgs.PRODUCT_CHANGED({sku, isIn}), state, env as never);
    return state.shouldShowAnnouncementDot;
  };
  expect([see('a', true), see('b', true), see('b', false), see('old', false)]).toEqual([
    true,
    true,
    true,
    true,
  ]);
  expect(see('a', false)).toBe(false);
  const stored = msgs.ANNOUNCEMENT_DOT_VALUE_RECEIVED({key: 'favorites-announcement-dot', item: '["c"]'});
  [state] = update(stored, init(env as never)[0], env as never);
  expect(see('c', false)).toBe(false);
});
