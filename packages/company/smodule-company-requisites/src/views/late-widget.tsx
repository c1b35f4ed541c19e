import {keepTrying} from '@lmco/core-utils';
import {useHasScenarios} from '@lmco/smodule-b2b-core/views';
import {lazy, memo, Suspense} from 'react';

// Few buy for a company: nobody else waits for its code.
const RequisitesWidget = lazy(async () => ({
  default: (await keepTrying(() => import('./requisites-widget'))).RequisitesWidget,
}));

type Props = {
  /** Of the checkout's form. */
  readonly formId: string;
};

export const B2BCompanyRequisitesWidget = memo(({formId}: Props) =>
  useHasScenarios() ? (
    <Suspense>
      <RequisitesWidget key={formId} formId={formId} />
    </Suspense>
  ) : null,
);
