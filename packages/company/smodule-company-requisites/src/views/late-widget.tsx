import {lateComponent} from '@lmco/core-runtime/views';
import {useCanBuyForCompany} from '@lmco/smodule-b2b-core/views';
import {memo} from 'react';

// Loaded lazily, because few customers buy for a company.
const RequisitesWidget = lateComponent(async () => (await import('./requisites-widget')).RequisitesWidget);

type Props = {
  /** The checkout's form. */
  readonly formId: string;
};

export const B2BCompanyRequisitesWidget = memo(({formId}: Props) =>
  useCanBuyForCompany() ? <RequisitesWidget key={formId} formId={formId} /> : null,
);
