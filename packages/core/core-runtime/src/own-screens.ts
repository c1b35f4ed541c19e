/** The ids of the instances that a screen shows, by the screen's key. */
const instancesByScreen = new Map<string, Set<string>>();

/** The screen whose view is sending a message, and the instance that receives it. */
let sender: {readonly instanceId: string; readonly screenKey: string} | undefined;

export const addOwnScreen = (instanceId: string, screenKey: string): void => {
  const known = instancesByScreen.get(screenKey);
  if (known) known.add(instanceId);
  else instancesByScreen.set(screenKey, new Set([instanceId]));
};

export const removeScreen = (screenKey: string): void => {
  instancesByScreen.delete(screenKey);
};

/** Runs work for a screen, so that the instance can close this screen, and not another one that shows it. */
export const runForScreen = <T>(instanceId: string, screenKey: string, work: () => T): T => {
  const before = sender;
  sender = {instanceId, screenKey};
  try {
    return work();
  } finally {
    sender = before;
  }
};

/**
 * Returns the screen whose message the instance is handling. If the message comes from elsewhere, such as a
 * response, it is the first of the open screens that shows the instance.
 */
export const findOwnScreen = (instanceId: string, openScreens: readonly string[]): string | undefined => {
  if (sender?.instanceId === instanceId) return sender.screenKey;
  return openScreens.find(key => instancesByScreen.get(key)?.has(instanceId));
};
