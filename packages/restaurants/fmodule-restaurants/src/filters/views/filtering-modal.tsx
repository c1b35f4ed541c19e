import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, ModalContainer} from '@lmco/dsgn-sstm/views';
import {Header} from '@lmco/fmodule-products-filters/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {ScrollView, View} from 'react-native';
import {RESTAURANTS_LIST_FILTERING_MODAL as NAME} from '../../ids';
import type {State} from '../../list/state';
import type {FilterMsg} from '../messages';
import {filterMsgs} from '../messages';
import type {FullFilterChange} from '../operations';
import {DELIVERY_TIME_GROUP, getDeliveryChoices} from '../operations';
import {selectorRestaurantsListFilteringModal} from '../selectors';
import {t} from '../texts';
import type {Category, FilterGroup} from '../types';
import {RestaurantCategorySelectBlock} from './category-select';
import {RestaurantFilterGroup} from './filter-group';

export {t} from '../texts';

type GroupProps = {readonly group: FilterGroup; readonly dispatch: (message: FilterMsg) => void};

const Group = ({group, dispatch}: GroupProps) => {
  const select = useCallback(
    (change: FullFilterChange) =>
      dispatch(
        group.type === DELIVERY_TIME_GROUP
          ? filterMsgs.CHANGE_FILTERING_MODAL_DELIVERY_TIME(getDeliveryChoices(group, change))
          : filterMsgs.CHANGE_FILTERING_MODAL_FILTER(change),
      ),
    [dispatch, group],
  );
  return <RestaurantFilterGroup filter={group} onSelectFilter={select} testID={NAME} />;
};

type ViewProps = {
  readonly state: ReturnType<typeof selectorRestaurantsListFilteringModal>;
  readonly dispatch: (message: FilterMsg) => void;
  readonly onClose: () => void;
};

/** All filters for restaurants. The list changes when the button is pressed. */
export const RestaurantListFilteringModalView = ({state, dispatch, onClose}: ViewProps) => {
  const {styles} = useStyles(stylesheet);
  const {blocksForRender, isShowApplyButton: isChanged, isShowClearButton} = state;
  const changeCategory = useCallback(
    ({uuid, isSelected}: Category) =>
      dispatch(filterMsgs.CHANGE_FILTERING_MODAL_CATEGORY({uuid, isSelected: !isSelected})),
    [dispatch],
  );
  const apply = () => {
    if (isChanged) dispatch(filterMsgs.APPLY_FILTERING_MODAL());
    onClose();
  };
  return (
    <ModalContainer onOverlayPress={onClose} isRoundedTopAndroid prefixTestID={NAME}>
      <View style={styles.page}>
        <Header
          isInBottomSheet
          title={t('title')}
          onClose={onClose}
          onReset={isShowClearButton ? () => dispatch(filterMsgs.RESET_FILTERING_MODAL()) : undefined}
          testID={NAME}
        />
        <ScrollView style={styles.scroll} contentContainerStyle={styles.blocks}>
          {blocksForRender.map(block =>
            block.type === 'categories' ? (
              <RestaurantCategorySelectBlock
                key={block.title}
                title={block.title}
                hasSelectedCategories={block.categories.some(({isSelected}) => isSelected)}
                categories={block.categories}
                onPress={changeCategory}
                testID={NAME}
              />
            ) : (
              <Group key={block.group.type} group={block.group} dispatch={dispatch} />
            ),
          )}
        </ScrollView>
        <BottomBar>
          <View style={styles.button}>
            <ButtonDefault size="xl" title={t('apply')} onPress={apply} prefixTestID={`${NAME}Apply`} />
          </View>
        </BottomBar>
      </View>
    </ModalContainer>
  );
};

/** Shows the filters of the list that opened it, and doesn't end the instance of that list. */
export const RestaurantsListFilteringModal = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof NAME>>) => {
  const [state, dispatch] = useSpawnedModule<State, FilterMsg, ViewProps['state']>(
    route.params.instanceID,
    selectorRestaurantsListFilteringModal,
  );
  return (
    <RestaurantListFilteringModalView state={state} dispatch={dispatch} onClose={() => navigation.goBack()} />
  );
};
RestaurantsListFilteringModal.displayName = 'RestaurantsListFilteringModal';

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  page: {flexShrink: 1, backgroundColor: colors.background.backgroundPrimary},
  scroll: {flexGrow: 0, flexShrink: 1},
  blocks: {gap: paddings.x4, paddingVertical: paddings.x4},
  button: {flex: 1},
}));
