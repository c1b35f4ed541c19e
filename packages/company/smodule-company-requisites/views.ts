import type {ReactNode} from 'react';

// Awaits its feature: smodule-company-requisites itself.
export const B2BCompanyRequisitesWidget = (_props: {readonly formId: string}): ReactNode => null;
