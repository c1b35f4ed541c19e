import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CompanyDocumentsAnswer, NewRequisitesAnswer} from '@lmco/smodule-company-requisites';
import type {FormResult} from '@lmco/smodule-form';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Payload} from './form';
import type {LegalEntityAnswer} from './server';

export const msgs = m.messages({
  backPressed: m.payload('void'),
  addButtonPressed: m.payload('void'),
  formSpawned: m.payload<SpawnAnswer>(),
  companyDataLoaded: m.payload<HttpAnswer<LegalEntityAnswer>>(),
  formValidated: m.payload<FormResult>(),
  documentCreated: m.payload<HttpAnswer<NewRequisitesAnswer, {readonly sent: Payload}>>(),
  /** The company's requisites, loaded after a lost response: the new ones may be among them. */
  knownDocumentsLoaded: m.payload<HttpAnswer<CompanyDocumentsAnswer, {readonly sent: Payload}>>(),
});
export type Msg = MessageOf<typeof msgs>;
