import {useEffect} from 'react';
import {b2bCore} from '../ids';
import {msgs} from '../messages';
import {getSwitchScenarioWidgetProps} from '../selectors';
import {useB2BCore} from './use-b2b-core';

/** Whether the customer can buy for a company. Loads the companies again if they have failed to load. */
export const useCanBuyForCompany = (): boolean => {
  const core = useB2BCore();
  useEffect(() => b2bCore.dispatch(msgs.refetchCompaniesIfRequired()), []);
  return core !== undefined && getSwitchScenarioWidgetProps(core).isVisible;
};
