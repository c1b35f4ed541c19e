// Awaits its feature: the log of the start that can be read outside the app. Until then nothing is written down.
export const SessionDebugger = {
  logEventStart: (_step: string): void => {},
  logEventEnd: (_step: string): void => {},
  logException: async (_step: string, _error: unknown): Promise<void> => {},
};
