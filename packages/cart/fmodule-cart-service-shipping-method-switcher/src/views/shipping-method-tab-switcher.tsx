import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import type {ShippingMethodSwitcherProps} from './shipping-method-switcher';
import {ShippingMethodSwitcher} from './shipping-method-switcher';

const HEIGHT = 40;

export const ShippingMethodTabsSwitcherSkeleton = () => (
  <Skeleton padding={0}>
    <Rectangle width="100%" height={HEIGHT} radius={HEIGHT / 2} />
  </Skeleton>
);

/** The same switch, with a skeleton while the screen is still loading what its store offers. */
export const ShippingMethodTabSwitcher = ({
  isLoading = false,
  ...props
}: ShippingMethodSwitcherProps & {readonly isLoading?: boolean}) =>
  isLoading ? (
    <View testID={combineTestID(props.prefixTestID, 'SwitcherTabsSkeleton')} style={props.containerStyles}>
      <ShippingMethodTabsSwitcherSkeleton />
    </View>
  ) : (
    <ShippingMethodSwitcher {...props} />
  );
