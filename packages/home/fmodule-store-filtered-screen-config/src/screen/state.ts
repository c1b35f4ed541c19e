import type {ShipAddress} from '@lmco/core-utils';
import {type ConfigSection, isShippingMethodSwitch, type SectionType} from '../config';
import type {SectionChange} from '../sections/section';

export type ScreenSection = ConfigSection & {
  /** Instance that shows the section, once it has started. */
  readonly instId?: string;
};

/** The latest reports of the sections, by their type. */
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
  /** Why the configuration couldn't be loaded. */
  readonly error?: unknown;
  readonly choosenParametrs: ChosenParameters;
  /**
   * Whether a section has changed. Sections that start now must then be told what is selected in the others.
   */
  readonly isChanged?: boolean;
  /** Whether the opening of the screen has been reported, with the stores that were found. */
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

/** Delivery method at the start, and after a reset. */
export const getDefaultMethod = (sections: readonly ConfigSection[]): string =>
  sections.find(isShippingMethodSwitch)?.params?.defaultShippingMethod ?? 'courier';

export const getShippingMethod = ({data}: State): string =>
  data.choosenParametrs.ShippingMethodSwitch ?? 'courier';
