let tell: () => void = () => {};
const finish = new Promise<void>(resolve => {
  tell = resolve;
});

/** Resolves when the shared services have started. For code that must not run before. */
export const waitForStartupFinish = (): Promise<void> => finish;

export const notifyStartupFinished = (): void => tell();
