import {PageBlock} from '@lmco/dsgn-sstm/views';
import {CheckoutBalanceWidget} from '@lmco/smodule-b2b-company-balance/views';
import {SwitchScenarioWidget, useCanBuyForCompany} from '@lmco/smodule-b2b-core/views';
import {t} from '../checkout/texts';

/**
 * Selects who pays, which decides the payment tools below. Hidden if the customer only buys for themselves.
 */
export const BusinessBlock = () =>
  useCanBuyForCompany() ? (
    <PageBlock title={t('business.title')} testID="CheckoutBusiness">
      <SwitchScenarioWidget />
      <CheckoutBalanceWidget />
    </PageBlock>
  ) : null;
