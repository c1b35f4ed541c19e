import type {Env} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {B2BRequisites, TypedRequisites} from '@lmco/smodule-company-requisites';
import {getFormFieldsFromEnv} from '@lmco/smodule-form';
import {KPP_LENGTH} from '@lmco/utils-b2b';
import type {Flags} from './ids';
import type {LegalEntity} from './server';
import type {State} from './state';
import {t} from './texts';

const requiredText = z.string().check(z.refine(text => text.trim() !== ''));
const kpp = z.string().check(z.refine(text => text.length === KPP_LENGTH, t('errors.kpp')));

const individual = {buyerName: requiredText, buyerAddress: requiredText};
const organization = {
  buyerKpp: kpp,
  ...individual,
  consigneeKpp: kpp,
  consigneeName: requiredText,
  consigneeAddress: requiredText,
};

/** Sole proprietors have no branches, so the buyer and the consignee are the same. */
export const formSchemaIndividual = z.object(individual);
export const formSchemaOrganization = z.object(organization);

export type FieldName = keyof typeof organization;

export const individualInitialsValues = {buyerName: '', buyerAddress: ''};
export const organizationInitialsValues: Readonly<Record<FieldName, string>> = {
  ...individualInitialsValues,
  buyerKpp: '',
  consigneeKpp: '',
  consigneeName: '',
  consigneeAddress: '',
};

/** Fills in both the buyer and the consignee, because most companies receive goods at their legal address. */
export const getFieldsOfCompany = ({
  name,
  address,
  kpp: code,
}: LegalEntity): Partial<Record<FieldName, string | null>> => ({
  buyerName: name,
  buyerAddress: address,
  buyerKpp: code,
  consigneeName: name,
  consigneeAddress: address,
  consigneeKpp: code,
});

export const getTypedRequisites = (state: State, env: Pick<Env, 'state'>): TypedRequisites | null => {
  const formId = state.type === 'IDLE' ? undefined : state.data.formId;
  return (getFormFieldsFromEnv(env, formId) as TypedRequisites | undefined) ?? null;
};

type PayloadEnv = Pick<Env<Flags>, 'flags' | 'state'>;

const getTrimmedValue = (typed: TypedRequisites, name: FieldName): string => (typed[name] ?? '').trim();

/** Returns `null` if there is no form. */
export const createPayloadIndividual = (state: State, env: PayloadEnv) => {
  const typed = getTypedRequisites(state, env);
  const {companyId, inn} = env.flags;
  return typed
    ? {
        companyId,
        inn,
        name: getTrimmedValue(typed, 'buyerName'),
        address: getTrimmedValue(typed, 'buyerAddress'),
      }
    : null;
};

export const createPayloadOrganization = (state: State, env: PayloadEnv) => {
  const typed = getTypedRequisites(state, env);
  const buyer = createPayloadIndividual(state, env);
  return typed && buyer
    ? {
        ...buyer,
        kpp: getTrimmedValue(typed, 'buyerKpp'),
        companyConsigneeKpp: getTrimmedValue(typed, 'consigneeKpp'),
        companyConsigneeName: getTrimmedValue(typed, 'consigneeName'),
        companyConsigneeAddress: getTrimmedValue(typed, 'consigneeAddress'),
      }
    : null;
};

export type Payload = NonNullable<ReturnType<typeof createPayloadIndividual>> &
  Partial<NonNullable<ReturnType<typeof createPayloadOrganization>>>;

/** Whether the requisites that the server has are those that were sent. */
export const isSameRequisites = (known: B2BRequisites, {companyId: _, ...sent}: Payload): boolean =>
  Object.entries(sent).every(([name, value]) => known[name as keyof B2BRequisites] === value);
