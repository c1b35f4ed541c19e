import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {b2bCore} from '../ids';
import {msgs} from '../messages';
import {getSwitchScenarioWidgetProps} from '../selectors';
import type {B2BCorePublicState} from '../state';

const core = createMemo(() => b2bCore.read(stateProvider));

/** What the core shows: views neither start nor end it. Nothing until it runs. */
export const useB2BCore = (): B2BCorePublicState | undefined => useSignal(core).state;

/** Whether the customer can buy for anybody but themselves. Companies that couldn't be had are asked for again. */
export const useHasScenarios = (): boolean => {
  const core = useB2BCore();
  useEffect(() => b2bCore.dispatch(msgs.refetchCompaniesIfRequired()), []);
  return core !== undefined && getSwitchScenarioWidgetProps(core).isVisible;
};

/** Whether a company pays now. */
export const useHasCompany = (): boolean => Boolean(useB2BCore()?.selectedCompany);
