import {CartService} from '@lmco/cart-service';
import {createAdultModule, createCheckAdultContainer} from '@lmco/smodule-adult';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {coreModule} from '@lmco/smodule-core-module';
import {readShipAddress} from '@lmco/smodule-current-order';
import {createPickupModule} from '@lmco/smodule-pickup-rules';
import {createProductOperationsModule} from '@lmco/smodule-product-operations';
import {userFeedbackService} from '@lmco/smodule-user-feedback';
import {createFavoritesModule} from './module';

let shared: ReturnType<typeof createFavoritesModule> | undefined;

/** Returns the module with the real services of the app. It is created once. */
export const getFavoritesModule = () => {
  shared ??= createFavoritesModule({
    coreModule,
    analyticsModule: {Services: getAnalyticsServices()},
    productsOperationsModule: createProductOperationsModule({
      CartService,
      adultModule: createAdultModule({checkAdult: createCheckAdultContainer()}),
      pickupModule: createPickupModule({coreModule}),
    }),
    userFeedbackService,
    getCurrentAddress: readShipAddress,
  });
  return shared;
};
