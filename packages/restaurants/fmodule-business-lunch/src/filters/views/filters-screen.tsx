import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, PageBlock, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {ScrollView} from 'react-native';
import type {COMBO_FILTERS_SCREEN} from '../../ids';
import type {Msg} from '../../list/messages';
import {msgs} from '../../list/messages';
import type {FiltersView} from '../../list/selectors';
import {selectFilters} from '../../list/selectors';
import type {FilterNode} from '../../list/server';
import type {State} from '../../list/state';
import {t} from '../../list/texts';
import {BOTTOM_BLOCK_HEIGHT, BottomBlock} from './bottom-block';
import {ComboFilterNode} from './nodes';
import {ComboFiltersViewSkeletons} from './skeletons';

export {t} from '../../list/texts';

type Props = {
  readonly state: FiltersView;
  readonly dispatch: (message: Msg) => void;
  readonly onBack: () => void;
};

const keyOf = (node: FilterNode): string => (node.type === 'dishType' ? `dishType ${node.id}` : node.type);

/** All filters for combos. The list changes when the button is pressed. */
export const ComboFiltersView = ({state, dispatch, onBack}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {filterNodes, hasFiltersFailed, resetCounter, choosenFilters, canReset, canConfirm} = state;
  return (
    <ScreenWithHeader
      title={t('filtersScreen.title')}
      onBack={onBack}
      prefixTestID="ComboFilters"
      testID="ComboFiltersScreen"
    >
      <ScrollView contentContainerStyle={styles.content}>
        {filterNodes ? (
          filterNodes.map(node => (
            <ComboFilterNode
              key={keyOf(node)}
              item={node}
              resetCounter={resetCounter}
              choosenFilters={choosenFilters}
              dispatch={dispatch}
            />
          ))
        ) : hasFiltersFailed ? (
          <PageBlock>
            <BlockNotice onPress={() => dispatch(msgs.loadFilters())} testID="ComboFiltersFailed" />
          </PageBlock>
        ) : (
          <ComboFiltersViewSkeletons />
        )}
      </ScrollView>
      <BottomBlock
        canReset={canReset}
        canConfirm={canConfirm}
        onConfirmPress={() => dispatch(msgs.confirmFilters())}
        onResetPress={() => dispatch(msgs.resetFilters())}
      />
    </ScreenWithHeader>
  );
};

/** Shows the filters of the list that opened it, and doesn't end the instance of that list. */
export const ComboFiltersScreen = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof COMBO_FILTERS_SCREEN>>) => {
  const [state, dispatch] = useSpawnedModule<State, Msg, FiltersView>(route.params.instanceID, selectFilters);
  return <ComboFiltersView state={state} dispatch={dispatch} onBack={() => navigation.goBack()} />;
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  content: {
    gap: paddings.x2,
    paddingTop: paddings.x4,
    paddingBottom: BOTTOM_BLOCK_HEIGHT + insets.bottom + paddings.x4,
  },
}));
