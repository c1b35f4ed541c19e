import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicFormApi} from '@lmco/smodule-form';
import {publicHttpApi} from '@lmco/smodule-http';
import {paymentsPublicApi} from '@lmco/smodule-payments';
import {
  FETCH_COMPANY_DOCUMENTS_REQUEST_ID,
  FETCH_SHIPMENT_ATTRIBUTES_REQUEST_ID,
  instanceModuleId as moduleId,
} from './ids';
import {msgs} from './messages';
import {
  CompanyDocumentsHttpSchema,
  companyDocumentsPath,
  ShipmentAttributesHttpSchema,
  shipmentAttributesPath,
} from './server';
import type {State} from './state';
import {getChoice} from './state';

export const fetchDocuments = (companyId: number): Effects =>
  publicHttpApi.get({
    path: companyDocumentsPath(companyId),
    schema: CompanyDocumentsHttpSchema,
    requestId: FETCH_COMPANY_DOCUMENTS_REQUEST_ID,
    replacesPrevious: true,
    extra: {companyId},
    invoker: {moduleId, resultMsg: msgs.receiveCompanyDocuments.type},
  });

export const fetchAttributes = (companyId: number, shipmentNumber: string): Effects =>
  publicHttpApi.get({
    path: shipmentAttributesPath(shipmentNumber),
    schema: ShipmentAttributesHttpSchema,
    requestId: FETCH_SHIPMENT_ATTRIBUTES_REQUEST_ID,
    replacesPrevious: true,
    extra: {companyId, shipmentNumber},
    invoker: {moduleId, resultMsg: msgs.receiveShipmentAttribute.type},
  });

export const makeSubscribeToSelectedTool = (
  {id}: Pick<Env, 'id'>,
  resultMsg: typeof msgs.paymentToolSelected.type,
  formId: string | undefined,
): Effects =>
  formId === undefined
    ? none()
    : publicFormApi.subscribeToField({moduleId: id, resultMsg, fieldName: 'paymentTool'}, formId);

export const makeSubscribeToPaymentTools = (
  {id}: Pick<Env, 'id'>,
  resultMsg: typeof msgs.paymentToolsChanged.type,
): Effects => paymentsPublicApi.subscribe('stateType', {moduleId: id, resultMsg});

export const writeChoiceToForm = (state: State): Effects =>
  state.formId === undefined
    ? none()
    : publicFormApi.updateFieldValue({
        fieldName: 'requisites',
        value: getChoice(state),
        instanceId: state.formId,
      });
