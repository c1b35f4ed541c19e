import {createMemo, stateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useSignal} from '@lmco/core-runtime/views';
import {isEqual} from '@lmco/core-utils';
import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, useReserveBottomSpace} from '@lmco/dsgn-sstm/views';
import {smoduleAdditionalOrderModuleId} from '@lmco/smodule-additional-order';
import {useBarUnderCartButton} from '@lmco/smodule-cart-bottom-sheet/views';
import {useDeprecatedChosenStoreId} from '@lmco/smodule-chosen-store/views';
import {useAreTabsOnTop} from '@lmco/smodule-navigation/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import {type ReactNode, useState} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import {DeliveryTerms, selectVisibleTerms, type VisibleTerms} from './delivery-terms';
import {useSyncFocused} from './focus';

type BarProps = {
  readonly storeId?: number | undefined;
  /** A running instance. Without it, the bar starts its own for the store. */
  readonly instanceID?: string;
  /** Screen that shows the bar, for analytics. */
  readonly source?: string;
  /** Lets the screen move its floating content up by the height of the bar. */
  readonly onLayout?: (event: LayoutChangeEvent) => void;
  /** Name of a product list. There, the bar is only shown while the cart is below the minimum order. */
  readonly listName?: string;
  /** Shown at the bottom of that list while the bar isn't. */
  readonly children?: ReactNode;
};

type ViewProps = BoundProps<VisibleTerms, Msg> & Pick<BarProps, 'onLayout'>;

const Bar = ({state, dispatch, onLayout}: ViewProps) => {
  const {styles} = useStyles(stylesheet);
  useSyncFocused(dispatch);
  return (
    <View style={styles.bar} onLayout={onLayout} testID="DeliveryTermsBar">
      {state.type === 'loading' ? (
        <View style={styles.loading}>
          <Skeleton padding={0}>
            <Rectangle width="60%" height={14} radius={6} />
            <Rectangle width="40%" height={12} radius={6} />
          </Skeleton>
        </View>
      ) : (
        <DeliveryTerms shown={state} place="bar" dispatch={dispatch} />
      )}
    </View>
  );
};

const BoundBar = connect(moduleDefinition, Bar, selectVisibleTerms, isEqual);

type ListProps = BoundProps<VisibleTerms, Msg> & {readonly listName: string; readonly children: ReactNode};

/** Last measured height. It keeps the cart button from moving when another list opens. */
let lastHeight = 0;

/** The product list ends above this bar, and the cart button is placed on top of the bar. */
const BarUnderList = ({listName, ...bindingProps}: Omit<ListProps, 'children'>) => {
  // Read only once, because it changes when another screen covers the tabs.
  const areTabsOnTop = useAreTabsOnTop();
  const [hasTabs] = useState(areTabsOnTop);
  const {styles, theme} = useStyles(stylesheet);
  const [height, setHeight] = useState(lastHeight);
  const measure = ({nativeEvent}: LayoutChangeEvent) => {
    lastHeight = nativeEvent.layout.height;
    setHeight(lastHeight);
  };
  const {paddingBottom: inset} = styles.inset;
  useBarUnderCartButton(listName, height);
  useReserveBottomSpace(height && height + inset + (hasTabs ? theme.constants.tabbarHeight : 0));
  return (
    <View style={hasTabs ? undefined : styles.inset}>
      <Bar {...bindingProps} onLayout={measure} />
    </View>
  );
};

const ListBar = ({children, ...props}: ListProps) => {
  const {details} = props.state;
  return details && details.cartAmount > 0 && !details.isMinOrderAmountReached ? (
    <BarUnderList {...props} />
  ) : (
    children
  );
};

const BoundListBar = connect(moduleDefinition, ListBar, selectVisibleTerms, isEqual);

/** Bar with a store's terms at the bottom of its screens. */
export const DeliveryTermsBar = (props: BarProps) => {
  const {storeId, listName, source = listName, instanceID, onLayout, children} = props;
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  const bindingProps = instanceID ? {instanceID} : {flags: {storeId, source}, addOnDisposeCallback};
  return listName ? (
    <BoundListBar {...bindingProps} listName={listName}>
      {children}
    </BoundListBar>
  ) : (
    <BoundBar {...bindingProps} onLayout={onLayout} />
  );
};

const isMerging = createMemo(
  () => stateProvider.getStateForId(smoduleAdditionalOrderModuleId)?.get().isMergeFlow ?? false,
);

/**
 * The bar for the chosen store, or for another one. Hidden while products are added to a placed order,
 * because its terms don't matter then.
 */
export const EtaBlockWrapper = (props: BarProps) => {
  const chosenId = useDeprecatedChosenStoreId();
  const {state: isMergeFlow} = useSignal(isMerging);
  const storeId = props.storeId ?? chosenId;
  return storeId === undefined || isMergeFlow ? (
    props.children
  ) : (
    <DeliveryTermsBar key={storeId} {...props} storeId={storeId} />
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors, shadows}, {insets}) => ({
  inset: {paddingBottom: insets.bottom, backgroundColor: colors.surface.surfacePrimary},
  bar: {
    ...shadows.Soft.S,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x2,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  // As high as two lines of text with their paddings.
  loading: {minHeight: 16 + 32 * getFontScale(), justifyContent: 'center', gap: paddings.x3},
}));
