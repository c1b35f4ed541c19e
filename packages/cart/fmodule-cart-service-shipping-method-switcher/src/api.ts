import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {shippingSwitcher} from './ids';

/** For a screen that starts the switcher's instance itself, and ends it. */
export const publicCSShippingTypeSwitcherApi = {
  spawn: (resultMsg: AnswerType<SpawnAnswer>) => shippingSwitcher.start({flags: {}, resultMsg}),
};
