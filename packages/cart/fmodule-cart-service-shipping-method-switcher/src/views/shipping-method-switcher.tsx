import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import type {TabsProps} from '@lmco/dsgn-sstm/views';
import {Tabs} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {getIndexOfKind, getKindByIndex} from '../state';

export type ShippingMethodSwitcherProps = Omit<TabsProps, 'items' | 'selectedIndex' | 'onChange'> & {
  /** The page on which it stands, as the events name it. */
  readonly source: string;
  readonly containerStyles?: StyleProp<ViewStyle>;
};

const identity = (state: State): State => state;

const Switcher = ({source, containerStyles, prefixTestID, ...tabs}: ShippingMethodSwitcherProps) => {
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, identity, {source});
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

/** Whether the chosen store's goods are brought or collected. */
export const ShippingMethodSwitcher = (props: ShippingMethodSwitcherProps) => (
  <Switcher key={props.source} {...props} />
);
