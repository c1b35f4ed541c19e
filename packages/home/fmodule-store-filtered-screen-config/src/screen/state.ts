import type {ShipAddress} from '@lmco/core-utils';
import {type ConfigSection, isShippingMethodSwitch, type SectionType} from '../config';
import type {SectionChange} from '../sections/section';

export type ScreenSection = ConfigSection & {
  /** Of the module that shows it, once it runs. */
  readonly instId?: string;
};

/** What the sections have reported, by their types. */
export type ChosenParameters = {
  readonly [Type in SectionChange['type']]?: Extract<SectionChange, {readonly type: Type}>['value'];
};

type Data = {
  readonly address: ShipAddress;
  readonly storeType: string;
  readonly source: string | undefined;
  readonly title: string;
  readonly isNewSearch: boolean;
  readonly isRatingShown: boolean;
  readonly sections: readonly ScreenSection[];
  /** Why there is no configuration. */
  readonly error?: unknown;
  readonly choosenParametrs: ChosenParameters;
  /** Sections that begin to run now don't know yet what was chosen in the others. */
  readonly isChanged?: boolean;
  /** The customer's coming has been reported, with the stores that they found. */
  readonly isOpeningReported?: boolean;
};

export type State = {readonly type: 'LOADING' | 'READY' | 'FAILED'; readonly data: Data};

export const makeLoadingState = (
  address: ShipAddress,
  storeType: string,
  title: string,
  isNewSearch: boolean,
  isRatingShown: boolean,
  source?: string,
): State => ({
  type: 'LOADING',
  data: {
    address,
    storeType,
    source,
    title,
    isNewSearch,
    isRatingShown,
    sections: [],
    choosenParametrs: {},
  },
});

export const updateData = (state: State, part: Partial<Data>): State => ({
  ...state,
  data: {...state.data, ...part},
});

export const findInstance = ({data}: State, type: SectionType): string | undefined =>
  data.sections.find(section => section.type === type)?.instId;

/** With which the screen begins, and to which a reset leads back. */
export const getDefaultMethod = (sections: readonly ConfigSection[]): string =>
  sections.find(isShippingMethodSwitch)?.params?.defaultShippingMethod ?? 'courier';

export const getShippingMethod = ({data}: State): string =>
  data.choosenParametrs.ShippingMethodSwitch ?? 'courier';
