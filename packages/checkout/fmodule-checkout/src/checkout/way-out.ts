import type {Effects} from '@lmco/core-runtime';
import {makeDisposeEffect, none} from '@lmco/core-runtime';
import {makeDeleteItemEffect} from '@lmco/core-storage';
import {findRoute, makeGoBackEffect, makeResetEffect} from '@lmco/smodule-navigation';
import {effectMsgs} from './effects';
import type {CheckoutEnv} from './env';
import type {CheckoutState} from './state';

export const dispose = (instanceModuleId: string | undefined): Effects =>
  instanceModuleId === undefined ? none() : makeDisposeEffect({instanceModuleId});

/** What was typed is no help for another order. The form itself ends with the page, which may still be drawn. */
export const forgetForm = (_state: CheckoutState, env: CheckoutEnv): Effects => [
  makeDeleteItemEffect({key: env.formStorageKey}),
  effectMsgs.forgetTyped(),
];

/** Back to the cart. After a reload, or by a link, only the main page lies below: then the cart takes this one's place. */
export const openCart = (env: CheckoutEnv): Effects =>
  findRoute(env.navigationRootState, 'CartStack')
    ? makeGoBackEffect()
    : makeResetEffect({routes: [{name: 'StoreScreen'}, {name: 'CartStack'}], index: 1});
