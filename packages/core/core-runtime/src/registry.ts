import type {ReadableSignal} from './signals';
import {createSignal, untrack} from './signals';

/** The common interface of module instances and class modules in the registry. */
export interface Registered {
  readonly id: string;
  receive(message: unknown): void;
  dispose(): void;
  readPublic(): unknown;
  publicSignal(): ReadableSignal<unknown>;
}

const instances = new Map<string, Registered>();

/** Changes whenever an instance starts or ends, so that selectors which found no instance run again. */
const population = createSignal(0);

export const addInstance = (instance: Registered): void => {
  instances.set(instance.id, instance);
  population.update(count => count + 1);
};

export const removeInstance = (instance: Registered): void => {
  if (instances.get(instance.id) !== instance) return;
  instances.delete(instance.id);
  population.update(count => count + 1);
};

export const findInstance = (id: string): Registered | undefined => instances.get(id);

export const allInstances = (): IterableIterator<Registered> => instances.values();

export const readPublicState = (id: string): unknown => {
  const instance = instances.get(id);
  return instance && untrack(() => instance.readPublic());
};

/** If no instance is found, the calling selector runs again when any instance starts or ends. */
export const findPublicSignal = (id: string): ReadableSignal<unknown> | undefined => {
  const instance = instances.get(id);
  if (instance === undefined) {
    population.get();
    return undefined;
  }
  return instance.publicSignal();
};
