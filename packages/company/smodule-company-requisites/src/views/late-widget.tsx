import {late} from '@lmco/core-runtime/views';
import {useHasScenarios} from '@lmco/smodule-b2b-core/views';
import {memo} from 'react';

// Few buy for a company: nobody else waits for its code.
const RequisitesWidget = late(async () => (await import('./requisites-widget')).RequisitesWidget);

type Props = {
  /** Of the checkout's form. */
  readonly formId: string;
};

export const B2BCompanyRequisitesWidget = memo(({formId}: Props) =>
  useHasScenarios() ? <RequisitesWidget key={formId} formId={formId} /> : null,
);
