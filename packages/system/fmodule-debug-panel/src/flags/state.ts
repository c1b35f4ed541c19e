import type {FlagsByName, LocalFlags} from '@lmco/smodule-feature-flags';
import {EFeatureFlagState, EFlagFilter, FeatureFlags} from '@lmco/smodule-feature-flags';
import {FLAG_TITLES} from './titles';

export type FlagFilter = (typeof EFlagFilter)[keyof typeof EFlagFilter];

export type FlagValue = {
  readonly name: string;
  /** Set on this device. */
  readonly isLocal: boolean;
  readonly hasRemoteValue: boolean;
  /** The state that applies. */
  readonly value?: string;
};
export type FlagItemRecord = {
  /** The flag's name. */
  readonly _id: string;
  readonly title: string;
  readonly values: readonly FlagValue[];
};

export type State = {
  readonly data: {
    readonly flagsById: Readonly<Record<string, FlagItemRecord>>;
    readonly filteredIds: readonly string[];
    readonly search: string;
    readonly enabledFilters: readonly FlagFilter[];
    /** Debounce time of the search, in milliseconds. */
    readonly searchDelay: number;
  };
};

type Catalogue = Readonly<Record<string, {readonly name: string; readonly abTestMap?: object}>>;
const catalogue = new Map(Object.values(FeatureFlags as Catalogue).map(flag => [flag.name, flag]));

/** Returns the flags that only this device has, followed by those of the catalogue. */
export const prepareFlags = (
  groups: FlagsByName,
  localFlagsByName: LocalFlags,
  hasRemoteValueByName: Readonly<Record<string, boolean>>,
): readonly FlagItemRecord[] => {
  const makeItem = (name: string, title: string, isLocal: boolean, hasRemoteValue: boolean) => ({
    _id: name,
    title,
    values: [{name, isLocal, hasRemoteValue, value: groups[name]?.params.featureState}],
  });
  return [
    ...Object.keys(localFlagsByName)
      .filter(name => !catalogue.has(name))
      .map(name => makeItem(name, name, true, false)),
    ...[...catalogue.values()].map(({name}) =>
      makeItem(
        name,
        FLAG_TITLES[name] ?? name,
        Boolean(localFlagsByName[name]),
        Boolean(hasRemoteValueByName[name]),
      ),
    ),
  ];
};

const isVariant = (value: string | undefined): boolean =>
  value !== undefined && value !== EFeatureFlagState.ENABLED && value !== EFeatureFlagState.DISABLED;

/** Whether the flag has a variant of an A/B test, or the app expects such a test. */
export const hasTest = ({name, value}: FlagValue): boolean =>
  isVariant(value) || catalogue.get(name)?.abTestMap !== undefined;

const filterChecks: Readonly<Record<FlagFilter, (value: FlagValue) => boolean>> = {
  [EFlagFilter.noRemote]: ({hasRemoteValue}) => !hasRemoteValue,
  [EFlagFilter.withAB]: hasTest,
  [EFlagFilter.NoAB]: value => !hasTest(value),
  [EFlagFilter.Reassigned]: ({isLocal}) => isLocal,
};

/** Keeps the flags whose title or name contains the text, and that pass all active filters. */
const withFilteredIds = ({data}: State): State => {
  const wanted = data.search.trim().toLowerCase();
  const filteredIds = Object.values(data.flagsById)
    .filter(
      ({_id, title, values}) =>
        `${title}\n${_id}`.toLowerCase().includes(wanted) &&
        data.enabledFilters.every(filter => values.some(filterChecks[filter])),
    )
    .map(({_id}) => _id);
  return {data: {...data, filteredIds}};
};

export const makeReadyState = (flags: readonly FlagItemRecord[], searchDelay: number): State =>
  withFilteredIds({
    data: {
      flagsById: Object.fromEntries(flags.map(flag => [flag._id, flag])),
      filteredIds: [],
      search: '',
      enabledFilters: [],
      searchDelay,
    },
  });

export const searchUpdater = ({data}: State, search: string): State =>
  withFilteredIds({data: {...data, search}});

export const filterUpdater = ({data}: State, filter: FlagFilter): State => {
  const others = data.enabledFilters.filter(enabled => enabled !== filter);
  const isOn = others.length === data.enabledFilters.length;
  return withFilteredIds({data: {...data, enabledFilters: isOn ? [...others, filter] : others}});
};
