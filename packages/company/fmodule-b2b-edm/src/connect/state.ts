import type {StateProvider} from '@lmco/core-runtime';
import {getCompany} from '@lmco/smodule-b2b-core';
import type {Fields} from './branch';
import type {Operator, Subdivision} from './server';

export type ErrorType = 'duplicate' | 'internal';

/** A list to choose from. `items` is empty until the response arrives. */
export type Choice<Item> = {
  readonly type: 'LOADING' | 'READY' | 'ERROR';
  readonly items: ReadonlyMap<string, Item>;
  readonly chosen: Item | null;
};

export type State = {
  readonly type: 'READY';
  readonly data: {
    readonly companyId: number;
    readonly inn: string;
    readonly operators: Choice<Operator>;
    readonly subdivisions: Choice<Subdivision>;
    /** Whether the customer types the branch, because it isn't in the list or the list is empty. */
    readonly isTyped: boolean;
    readonly fields: Fields;
    readonly isConnectLoading: boolean;
    /** Whether the operator has received the form as it is now. */
    readonly isSent: boolean;
    readonly errorType: ErrorType | null;
    /** Body of the last request whose response was lost. The server may have received it. */
    readonly unconfirmed: string | null;
  };
};
export type Data = State['data'];

const LOADING = {type: 'LOADING', items: new Map(), chosen: null} as const;
const EMPTY = {value: ''};

export const makeReady = (companyId: number, inn: string): State => ({
  type: 'READY',
  data: {
    companyId,
    inn,
    operators: LOADING,
    subdivisions: LOADING,
    isTyped: false,
    fields: {name: EMPTY, address: EMPTY, kpp: EMPTY},
    isConnectLoading: false,
    isSent: false,
    errorType: null,
    unconfirmed: null,
  },
});

export const hasTyped = ({data: {isTyped, fields, isConnectLoading, isSent}}: State): boolean =>
  isTyped && !isConnectLoading && !isSent && fields.address.value + fields.kpp.value !== '';

/**
 * Shows the name and KPP of the chosen branch, because the request is for that branch. Without one, those of
 * the company.
 */
export const getConnectProps = ({data}: State, provider: StateProvider) => {
  const {companyId, operators, subdivisions, isTyped, isConnectLoading} = data;
  const company = getCompany(provider, companyId);
  const branch = isTyped ? null : subdivisions.chosen;
  return {
    ...data,
    /** Empty while the customer types the branch, because the form contains its name then. */
    name: isTyped ? '' : ((branch ?? company)?.name ?? ''),
    kpp: isTyped ? '' : (branch ? branch.kpp : company?.kpp) || '',
    isConnectAvailable:
      operators.chosen !== null && (isTyped || subdivisions.chosen !== null) && !isConnectLoading,
  };
};

/**
 * Finds the items that contain every word of the query, in any order: "казань бау" finds "г. Казань, ул.
 * Баумана".
 */
export const findIn = <Item>(
  {items}: Pick<Choice<Item>, 'items'>,
  query: string,
  read: (item: Item) => string,
): readonly Item[] => {
  const words = query.toLowerCase().split(/\s+/);
  return [...items.values()].filter(item => {
    const text = read(item).toLowerCase();
    return words.every(word => text.includes(word));
  });
};
