import {models} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {AnalyticsService} from '@lmco/smodule-analytics';
import type {CoreModule} from '@lmco/smodule-core-module';
import {createFavoritesHandler, createFavoritesRepository} from '@lmco/smodule-favorites';
import type {UserFeedbackService} from '@lmco/smodule-user-feedback';
import {createFavoritesModelEffects} from './effects';
import {createFavoritesModelFactory} from './model';
import type {ProductOperations} from './state';

type Parts = {
  readonly coreModule: CoreModule;
  readonly analyticsModule: {readonly Services: {readonly analyticsService: AnalyticsService}};
  readonly productsOperationsModule: {
    readonly Models: {readonly ProductOperations: Pick<ProductOperations, 'create'>};
  };
  readonly userFeedbackService: UserFeedbackService;
  readonly getCurrentAddress: () => ShipAddress | null | undefined;
};

/** The older version of the favourites screen, which is built with models. */
export const createFavoritesModule = ({
  coreModule,
  analyticsModule,
  productsOperationsModule,
  userFeedbackService,
  getCurrentAddress,
}: Parts) => {
  const {apiClient, authService, navigationService, analyticsClient} = coreModule.Services;
  return {
    Services: {},
    Models: models({
      Favorites: createFavoritesModelFactory({
        effects: createFavoritesModelEffects(
          authService,
          analyticsModule.Services.analyticsService,
          navigationService,
          userFeedbackService,
          createFavoritesRepository(createFavoritesHandler({apiClient})),
          analyticsClient.trackEvent,
          getCurrentAddress,
        ),
        createProductsOperations: productsOperationsModule.Models.ProductOperations.create,
        authService,
      }),
    }),
  };
};
