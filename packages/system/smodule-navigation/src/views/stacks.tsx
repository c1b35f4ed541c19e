import {declaredScreens, getContributions, STACKS, type StackKey} from '../registry';
import {t} from '../texts';
import type {ScreenComponent, ScreenOptions} from '../types';
import {useRenderScreens} from './render-screens';
import {createStackNavigator} from './stack';

/** The app's outermost stack. */
export const RootStackNavigator = createStackNavigator();

const InnerStackNavigator = createStackNavigator();

const firstDeclaredScreen = (stackKey: StackKey): string | undefined => {
  const {firstScreen} = STACKS[stackKey];
  return declaredScreens(stackKey).some(({name}) => name === firstScreen) ? firstScreen : undefined;
};

/**
 * Empty screen of a stack whose features haven't registered theirs yet, because a stack needs at least one.
 */
const Awaited = () => null;

const Stack = ({stackKey}: {readonly stackKey: StackKey}) => {
  const {Navigator, Screen} = InnerStackNavigator;
  const screens = useRenderScreens(stackKey, InnerStackNavigator);
  return (
    <Navigator initialRouteName={firstDeclaredScreen(stackKey)}>
      {screens ?? <Screen name={STACKS[stackKey].firstScreen} component={Awaited} />}
    </Navigator>
  );
};

export const HomeStack = () => <Stack stackKey="HomeStack" />;
export const CatalogStack = () => <Stack stackKey="CatalogStack" />;
export const FavoriteStack = () => <Stack stackKey="FavoriteStack" />;
export const ProfileStack = () => <Stack stackKey="ProfileStack" />;
const CartStack = () => <Stack stackKey="CartStack" />;
const CheckoutStack = () => <Stack stackKey="CheckoutStack" />;
const ProductStack = () => <Stack stackKey="PRODUCT_STACK" />;
const ModalCatalogStack = () => <Stack stackKey="ModalCatalogStack" />;
const FiltersStack = () => <Stack stackKey="FiltersStack" />;

const rootStacks = [
  ['ProfileStack', ProfileStack],
  ['CartStack', CartStack],
  ['CheckoutStack', CheckoutStack],
  ['PRODUCT_STACK', ProductStack],
  ['ModalCatalogStack', ModalCatalogStack],
  ['FiltersStack', FiltersStack, {title: t('filters')}],
] as const satisfies readonly (readonly [StackKey, ScreenComponent, ScreenOptions?])[];

export const RootStack = () => {
  const {Navigator, Screen} = RootStackNavigator;
  const screens = useRenderScreens('RootStack', RootStackNavigator);
  const stacks = rootStacks.filter(([stackKey]) => getContributions(stackKey).length > 0);
  return (
    <Navigator initialRouteName={firstDeclaredScreen('RootStack')}>
      {stacks.map(([stackKey, component, options]) => (
        <Screen
          key={stackKey}
          name={stackKey}
          component={component}
          options={{...STACKS[stackKey].options, ...options}}
        />
      ))}
      {screens}
    </Navigator>
  );
};
