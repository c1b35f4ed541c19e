import {PageBlock} from '@lmco/dsgn-sstm/views';
import {CheckoutBalanceWidget} from '@lmco/smodule-b2b-company-balance/views';
import {SwitchScenarioWidget, useHasScenarios} from '@lmco/smodule-b2b-core/views';
import {t} from '../checkout/texts';

/** Who pays: the ways to pay below are theirs. Who buys only for themselves isn't asked. */
export const BusinessBlock = () =>
  useHasScenarios() ? (
    <PageBlock title={t('business.title')} testID="CheckoutBusiness">
      <SwitchScenarioWidget />
      <CheckoutBalanceWidget />
    </PageBlock>
  ) : null;
