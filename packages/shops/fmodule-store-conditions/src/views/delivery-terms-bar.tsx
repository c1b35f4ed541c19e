import {createMemo, stateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useSignal} from '@lmco/core-runtime/views';
import {isEqual} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {smoduleAdditionalOrderModuleId} from '@lmco/smodule-additional-order';
import {useDeprecatedChosenStoreId} from '@lmco/smodule-chosen-store/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import type {LayoutChangeEvent} from 'react-native';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import {DeliveryTerms, type Shown, selectShown} from './delivery-terms';
import {useSyncFocused} from './focus';

type BarProps = {
  readonly storeId?: number | undefined;
  /** Of an instance that runs already: without one the bar starts its own for the store. */
  readonly instanceID?: string;
  /** The screen that shows it, for the analytics. */
  readonly source?: string;
  /** The screen lifts what floats over it by the bar's height. */
  readonly onLayout?: (event: LayoutChangeEvent) => void;
};

type ViewProps = BoundProps<Shown, Msg> & Pick<BarProps, 'onLayout'>;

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

const BoundBar = connect(moduleDefinition, Bar, selectShown, isEqual);

/** A store's terms at the bottom of its screens. */
export const DeliveryTermsBar = ({storeId, source, instanceID, onLayout}: BarProps) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  const bound = instanceID ? {instanceID} : {flags: {storeId, source}, addOnDisposeCallback};
  return <BoundBar {...bound} onLayout={onLayout} />;
};

const isMerging = createMemo(
  () => stateProvider.getStateForId(smoduleAdditionalOrderModuleId)?.get()?.isMergeFlow ?? false,
);

/** The bar of the chosen store, or of another one. Who adds to an order that is placed already has no terms to mind. */
export const EtaBlockWrapper = (props: BarProps) => {
  const chosenId = useDeprecatedChosenStoreId();
  const {state: isMergeFlow} = useSignal(isMerging);
  const storeId = props.storeId ?? chosenId;
  return storeId === undefined || isMergeFlow ? null : (
    <DeliveryTermsBar key={storeId} {...props} storeId={storeId} />
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors, shadows}) => ({
  bar: {
    ...shadows.Soft.S,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x2,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  loading: {minHeight: 48, justifyContent: 'center', gap: paddings.x3},
}));
