import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {RESTAURANT_HOME_SECOND_LEVEL_SCREEN} from '../ids';
import {ProductCatalogueScreen} from './product-catalogue-screen';

/** The dishes of a main category. */
export const SecondLevelProductCatalogueScreen = ({
  route: {params},
}: ScreenProps<ScreenParams<typeof RESTAURANT_HOME_SECOND_LEVEL_SCREEN>>) => (
  <ProductCatalogueScreen instanceID={params.instanceID} testID="SecondLevelProductCatalogueScreen" />
);
