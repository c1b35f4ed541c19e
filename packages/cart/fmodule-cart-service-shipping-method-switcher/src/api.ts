import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {shippingSwitcher} from './ids';

/** For a page that keeps the switcher's instance, and ends it. */
export const publicCSShippingTypeSwitcherApi = {
  spawn: (resultMsg: AnswerType<SpawnAnswer>) => shippingSwitcher.start({flags: {}, resultMsg}),
};
