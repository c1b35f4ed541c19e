import {EFlagFilter, FeatureFlags} from '@lmco/smodule-feature-flags';
import {describe, expect, it} from 'vitest';
import {filterUpdater, makeReadyState, prepareFlags, searchUpdater} from './state';
import {FLAG_TITLES} from './titles';

const catalogue = Object.values(FeatureFlags);
const [[titled, title]] = Object.entries(FLAG_TITLES) as [[string, string]];
const {DISABLE_OLVA, NOT_SYNC_ORDER, USER_DEBT} = FeatureFlags;
const stateOf = (featureState: string) => ({params: {featureState}});

const flags = prepareFlags(
  {mine: stateOf('2'), [USER_DEBT.name]: stateOf('1'), [NOT_SYNC_ORDER.name]: stateOf('test_b')},
  {mine: '2', [DISABLE_OLVA.name]: '1'},
  {[USER_DEBT.name]: true, [NOT_SYNC_ORDER.name]: true},
);

describe('the list of flags', () => {
  it('begins with flags that only this device has', () => {
    expect(flags).toHaveLength(catalogue.length + 1);
    expect(flags[0]).toEqual({
      _id: 'mine',
      title: 'mine',
      values: [{name: 'mine', isLocal: true, hasRemoteValue: false, value: '2'}],
    });
    expect(flags.find(({_id}) => _id === USER_DEBT.name)).toEqual({
      _id: USER_DEBT.name,
      title: USER_DEBT.name,
      values: [{name: USER_DEBT.name, isLocal: false, hasRemoteValue: true, value: '1'}],
    });
    expect(flags.find(({_id}) => _id === titled)?.title).toBe(title);
  });

  const all = makeReadyState(flags, 300);
  const {length} = all.data.filteredIds;

  it.each([
    [EFlagFilter.noRemote, length - 2, 'mine', USER_DEBT.name],
    [EFlagFilter.withAB, 3, NOT_SYNC_ORDER.name, USER_DEBT.name],
    [EFlagFilter.NoAB, length - 3, USER_DEBT.name, NOT_SYNC_ORDER.name],
    [EFlagFilter.Reassigned, 2, DISABLE_OLVA.name, USER_DEBT.name],
  ])('filters by %s', (filter, count, kept, dropped) => {
    const {filteredIds} = filterUpdater(all, filter).data;
    expect([filteredIds.length, filteredIds.includes(kept), filteredIds.includes(dropped)]).toEqual([
      count,
      true,
      false,
    ]);
    expect(filterUpdater(filterUpdater(all, filter), filter).data).toEqual(all.data);
  });

  it('can be searched by title and by name, within the filters', () => {
    const found = (text: string) => searchUpdater(all, text).data.filteredIds;
    expect(found(title.toUpperCase())).toEqual([titled]);
    expect(found(USER_DEBT.name)).toEqual([USER_DEBT.name]);
    const filtered = filterUpdater(searchUpdater(all, USER_DEBT.name), EFlagFilter.Reassigned);
    expect(filtered.data.filteredIds).toEqual([]);
  });
});
