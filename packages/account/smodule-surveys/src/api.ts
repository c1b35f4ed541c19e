/** The step of the start that begins the service. What it loads isn't waited for: the customer may go on. */
export const makeSharedSurveysModule = () => ({
  id: 'smodule-shared-surveys',
  run: (resolve: () => void): void => {
    import('./surveys').then(
      ({Surveys}) => Surveys.shared.retain(),
      // Without a network its code comes with the first link to a survey.
      () => {},
    );
    resolve();
  },
});
