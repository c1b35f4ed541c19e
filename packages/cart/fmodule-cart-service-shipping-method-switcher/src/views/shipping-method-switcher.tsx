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
  /** The page on which it stands, as the events name it. */
  readonly source: string;
  /** Whose page it is; the chosen store's without it. */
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

/** Whether the store's goods are brought or collected. */
export const ShippingMethodSwitcher = (props: ShippingMethodSwitcherProps) => (
  <Switcher key={`${props.source} ${props.store?.id}`} {...props} />
);
