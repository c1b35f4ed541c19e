import type {Effects, MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

const msgs = m.messages({formError: m.payload('void')});

// Awaits its feature: smodule-company-requisites itself. Until it runs nobody pays by an invoice.
const requisites = singleModule<MessageOf<typeof msgs>, unknown>('b2b-company-requisites', 'smodule');

export const publicCompanyRequisitesApi = {
  /** The order can't be placed before the company's requisites are chosen. */
  highlightError: (): Effects => requisites.send(msgs.formError()),
};
