import {useSpawnedModule} from '@lmco/core-runtime/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import type {DishParams} from '../ids';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {RestaurantProductDetails} from './details';

export {t} from '../texts';

const Dish = ({screenTestID = 'RestaurantProductDetailsScreen', ...flags}: DishParams) => {
  const id = useInstanceOfRoute(moduleDefinition, flags);
  const [state, dispatch] = useSpawnedModule<State, Msg>(id);
  return (
    <RestaurantProductDetails
      state={state}
      dispatch={dispatch}
      place={flags.analyticsParams}
      testID={screenTestID}
    />
  );
};

/** Opened anew with another dish, the page begins anew. */
export const RestaurantProductDetailsScreen = ({route: {params}}: ScreenProps<DishParams>) => (
  <Dish key={params.productId} {...params} />
);
