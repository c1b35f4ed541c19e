export interface DebugPanelService {
  readonly openDebugPanel: () => void;
}

/**
 * Services that features offer to components, by name. A feature can add a service or extend an existing one:
 * `declare module '@lmco/utils-views' {interface Dependencies {readonly orders: OrdersContainer}}`. This
 * works because the package's index exports this whole file.
 */
export interface Dependencies {
  readonly debugPanelModule: {readonly Services: {readonly DebugPanelService: DebugPanelService}};
}

const factories: Record<string, () => unknown> = {};
const instances: Record<string, unknown> = {};

/**
 * The container that `useDependencies` returns. Features register their services while the app loads. Each
 * service is created at its first use.
 */
export const dependencies = {
  register: <Name extends keyof Dependencies>(name: Name, make: () => Dependencies[Name]): void => {
    factories[name] = make;
    delete instances[name];
  },
  get: <Name extends keyof Dependencies>(name: Name): Dependencies[Name] | undefined => {
    instances[name] ??= factories[name]?.();
    return instances[name] as Dependencies[Name] | undefined;
  },
};
