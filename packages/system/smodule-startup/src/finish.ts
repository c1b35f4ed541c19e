let tell: () => void = () => {};
const finish = new Promise<void>(resolve => {
  tell = resolve;
});

/** For code that must not run before the shared services are up. */
export const waitForStartupFinish = (): Promise<void> => finish;

export const tellStartupFinished = (): void => tell();
