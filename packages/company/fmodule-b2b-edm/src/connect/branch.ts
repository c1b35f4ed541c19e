import type {Env} from '@lmco/core-runtime';
import {getUserInfo, isIndividualInn, KPP_LENGTH} from '@lmco/utils-b2b';
import type {Flags} from './ids';
import type {Operator, Subdivision} from './server';

export const FIELDS = ['name', 'address', 'kpp'] as const;
export type FieldName = (typeof FIELDS)[number];
export type FieldError = 'incorrectSymbols' | 'incorrectLength';
export type Field = {readonly value: string; readonly error?: FieldError | undefined};
export type Fields = Readonly<Record<FieldName, Field>>;

type Validator = {readonly validate: (value: string) => FieldError | undefined};

const requiredValidator: Validator = {validate: value => (value === '' ? 'incorrectLength' : undefined)};

export const getValidators = (): Readonly<Record<FieldName, Validator>> => ({
  kpp: {
    validate: value => {
      if (/\D/.test(value)) return 'incorrectSymbols';
      return value.length < KPP_LENGTH ? 'incorrectLength' : undefined;
    },
  },
  name: requiredValidator,
  address: requiredValidator,
});

/** Sole proprietors have no KPP. */
export const getFieldsFor = (inn: string): readonly FieldName[] =>
  isIndividualInn(inn) ? ['name', 'address'] : FIELDS;

/**
 * Removes the postcode, the country and the region: one line has no room for them, and branches differ in the
 * rest.
 */
export const shortenAddress = (address: string): string => {
  const parts = address.split(',').map(part => part.trim());
  const isCommon = (part: string) => /^\d{6}$|^Россия$|республика|область|край$/i.test(part);
  const distinctParts = parts.filter(part => part !== '' && !isCommon(part));
  return (distinctParts.length > 0 ? distinctParts : parts).join(', ');
};

/** Branches may share a KPP or have none, so the address is part of the key. */
export const getSubdivisionKey = ({kpp, address}: Pick<Subdivision, 'kpp' | 'address'>): string =>
  `${kpp ?? ''} ${address}`;

export const mapSubdivisions = (list: readonly Subdivision[]): ReadonlyMap<string, Subdivision> =>
  new Map(list.map(subdivision => [getSubdivisionKey(subdivision), {...subdivision}]));

export const mapOperators = (list: readonly Operator[]): ReadonlyMap<string, Operator> =>
  new Map(list.map(operator => [operator.id, operator]));

type BodyParts = {
  readonly operator: Pick<Operator, 'id'>;
  readonly subdivision: Subdivision;
  readonly env: Pick<Env<Flags>, 'flags' | 'state'>;
};

export const createConnectEdmBody = ({operator, subdivision: {name, address, kpp}, env}: BodyParts) => {
  const {companyId, inn, phone} = env.flags;
  return {
    companyId,
    inn,
    phone: (phone ?? getUserInfo(env)?.currentPhone ?? '').replace('+', ''),
    requests: [{edmId: '', operatorId: operator.id, name, address, ...(kpp ? {kpp} : {})}],
  };
};
