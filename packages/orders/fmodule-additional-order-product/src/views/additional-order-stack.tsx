import {ADDITIONAL_ORDER_MODAL_SCREEN_NAME} from '@lmco/smodule-additional-order';
import type {ScreenComponent, ScreenParams} from '@lmco/smodule-navigation';
import {transparentScreenOptions} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {createStackNavigator} from '@lmco/smodule-navigation/views';
import {ADDITIONAL_STACK_WITH_EXT_BUTTON} from '../ids';
import {AdditionalCatalogStack} from './additional-catalog-stack';
import {AdditionalOrderModalScreen} from './additional-order-modal';

export {t} from '../texts';

const {Navigator, Screen} = createStackNavigator();

type Props = ScreenProps<ScreenParams<'AdditionalStack'>>;

/** The store of a placed order. Products that are added here go into that order. */
export const AdditionalOrderStack = ({route: {params}}: Props) => (
  <Navigator initialRouteName={ADDITIONAL_STACK_WITH_EXT_BUTTON}>
    <Screen
      name={ADDITIONAL_STACK_WITH_EXT_BUTTON}
      component={AdditionalCatalogStack as ScreenComponent}
      initialParams={params}
    />
    <Screen
      name={ADDITIONAL_ORDER_MODAL_SCREEN_NAME}
      component={AdditionalOrderModalScreen as ScreenComponent}
      options={transparentScreenOptions}
    />
  </Navigator>
);
