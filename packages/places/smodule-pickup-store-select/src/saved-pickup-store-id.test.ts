import type {Env} from '@lmco/core-runtime';
import {getPersistedAtomAsync} from '@lmco/core-storage';
import {expect, it} from 'vitest';
import {createSavedPickupStoreIdRepository} from './saved-pickup-store-id';

it('remembers the store of a pickup order until the order is delivered', async () => {
  const device = new Map<string, unknown>();
  const open = (collectedFrom?: readonly number[]) => {
    const order = collectedFrom && {collectedFrom, shipments: []};
    return createSavedPickupStoreIdRepository(
      getPersistedAtomAsync(
        async ({key}) => (device.get(key) ?? null) as never,
        async ({key, data}) => void device.set(key, data),
      ),
      {state: {get: () => ({data: {order}})}} as unknown as Pick<Env, 'state'>,
    );
  };
  const fresh = await open([7]);
  expect(fresh.getSavedPickupStoreId()).toBeNull();
  fresh.setSavedStoreId(7);
  expect((await open()).getSavedPickupStoreId()).toBe(7);

  for (const places of [[7], undefined]) {
    (await open([7])).setSavedStoreId(7);
    const repository = await open(places);
    repository.setSavedStoreId(8);
    expect(repository.getSavedPickupStoreId()).toBeNull();
  }
  expect((await open()).getSavedPickupStoreId()).toBeNull();
});
