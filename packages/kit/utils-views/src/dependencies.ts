export interface DebugPanelService {
  readonly openDebugPanel: () => void;
}

/**
 * What features offer to views by name. A feature adds its own, or more to what is known:
 * `declare module '@lmco/utils-views' {interface Dependencies {readonly orders: OrdersContainer}}`. That works because
 * the front door hands on this whole file.
 */
export interface Dependencies {
  readonly debugPanelModule: {readonly Services: {readonly DebugPanelService: DebugPanelService}};
}

const makers: Record<string, () => unknown> = {};
const made: Record<string, unknown> = {};

/** The container that `useDependencies` gives. Features fill it while the app loads; each service is made when asked for. */
export const dependencies = {
  register: <Name extends keyof Dependencies>(name: Name, make: () => Dependencies[Name]): void => {
    makers[name] = make;
    delete made[name];
  },
  get: <Name extends keyof Dependencies>(name: Name): Dependencies[Name] | undefined => {
    made[name] ??= makers[name]?.();
    return made[name] as Dependencies[Name] | undefined;
  },
};
