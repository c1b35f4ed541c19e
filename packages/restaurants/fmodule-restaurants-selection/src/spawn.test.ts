import {getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import type {SelectionFlags} from './ids';
import {moduleDefinitionId} from './ids';
import {getOrSpawnRestaurantsSelectionModule, getRestaurantsSelectionModule} from './spawn';

const home = {city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 55.7, lon: 37.5};

it('keeps a running selection, and refreshes it for another address', async () => {
  const received: unknown[] = [];
  regModuleDefinition({
    id: moduleDefinitionId,
    init: ({flags}: {readonly flags: SelectionFlags}) => next({data: {address: flags.address}}),
    update: (message: unknown, state: unknown) => {
      received.push(message);
      return next(state);
    },
  } as never);
  const open = (id: string, address?: typeof home) =>
    getOrSpawnRestaurantsSelectionModule({restaurantsSelection: {id}, address});

  const {moduleId} = await open('loved', home);
  expect((await open('soon', {...home, street: 'улица Пушкина'})).moduleId).toBe(moduleId);
  expect(received).toEqual([]);
  expect((await open('loved', {...home, lat: 55.8})).moduleId).toBe(moduleId);
  expect(received).toEqual([{type: 'REFRESH'}]);

  getSupervisor().dispose(moduleId);
  expect(getRestaurantsSelectionModule()).toBeUndefined();
  expect((await open('soon')).moduleId).not.toBe(moduleId);
});
