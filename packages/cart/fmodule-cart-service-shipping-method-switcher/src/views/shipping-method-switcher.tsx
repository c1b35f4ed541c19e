import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import type {TabsProps} from '@lmco/dsgn-sstm/views';
import {Tabs} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {SwitcherFlags} from '../ids';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {getIndexOfKind, getKindByIndex} from '../state';

export type ShippingMethodSwitcherProps = Omit<TabsProps, 'items' | 'selectedIndex' | 'onChange'> & {
  /** The screen with the switcher, as analytics events call it. */
  readonly source: string;
  /** The store of the screen. If missing, the chosen store is used. */
  readonly store?: SwitcherFlags['store'];
  readonly containerStyles?: StyleProp<ViewStyle>;
};

const identity = (state: State): State => state;

const Switcher = ({source, store, ...props}: ShippingMethodSwitcherProps) => {
  const {containerStyles, prefixTestID, ...tabs} = props;
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, identity, {source, store});
  if (state.items.length === 0) return null;
  return (
    <View style={containerStyles}>
      <Tabs
        {...tabs}
        items={state.items}
        selectedIndex={getIndexOfKind(state.selectedShippingMethodKind)}
        onChange={index => dispatch(msgs.selectShippingMethod({shippingMethodKind: getKindByIndex(index)}))}
        prefixTestID={combineTestID(prefixTestID, 'SwitcherTabs')}
      />
    </View>
  );
};

/** The switch between delivery and pickup from a store. */
export const ShippingMethodSwitcher = (props: ShippingMethodSwitcherProps) => (
  <Switcher key={`${props.source} ${props.store?.id}`} {...props} />
);
