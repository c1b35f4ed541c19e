type AppTimes = {
  /** When the app's scripts started; spelled as those who read it know it. */
  perfomanceStartTime: number;
  /** How long the app has been in the background since then. */
  timeToBackground?: number;
};

/** Set by the app's entry. */
export const appTimes: AppTimes = {perfomanceStartTime: Date.now()};
