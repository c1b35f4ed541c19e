/** A step of the app's start that starts the module without waiting for the surveys to load. */
export const makeSharedSurveysModule = () => ({
  id: 'smodule-shared-surveys',
  run: (resolve: () => void): void => {
    import('./surveys').then(
      ({Surveys}) => Surveys.shared.retain(),
      // If loading fails, the code loads when a link to a survey is opened.
      () => {},
    );
    resolve();
  },
});
