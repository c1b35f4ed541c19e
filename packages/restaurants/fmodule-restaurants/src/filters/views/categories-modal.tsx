/*
 * Renders the bottom sheet for choosing cuisines. The connected component attaches to the list's
 * module through `instanceID` and passes its selected state and `dispatch` to a plain view. Each
 * press, reset or apply is sent as a message, so the draft lives in the list's state and not in
 * this component. Closing sends no message, which leaves the list unchanged.
 */
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {ScrollView, View} from 'react-native';
import {SELECT_RESTAURANTS_CATEGORIES_MODAL as NAME} from '../../ids';
import type {State} from '../../list/state';
import type {FilterMsg} from '../messages';
import {filterMsgs} from '../messages';
import {selectorRestaurantsCategoriesSelectModal} from '../selectors';
import {t} from '../texts';
import type {Category} from '../types';
import {RestaurantCategorySelectPane} from './category-select';

export {t} from '../texts';

/**
 * The type follows the selector, so a change to its result shows up here at compile time.
 */
type ViewProps = {
  readonly state: ReturnType<typeof selectorRestaurantsCategoriesSelectModal>;
  readonly dispatch: (message: FilterMsg) => void;
  readonly onClose: () => void;
};

/** All cuisines. The list changes when the button is pressed. */
export const RestaurantCategorySelectModalView = ({state, dispatch, onClose}: ViewProps) => {
  const {styles} = useStyles(stylesheet);
  // The apply button is always rendered. The flag only decides whether pressing it sends a
  // message.
  const {categories, isShowApplyButton: isChanged, hasSelectedCategories} = state;
  // The tile passes the cuisine as it is displayed, so the wanted selection is its opposite. The
  // callback keeps its identity while `dispatch` does, which lets the memoized pane skip renders
  // when the cuisines are the same too.
  const change = useCallback(
    ({uuid, isSelected}: Category) =>
      dispatch(filterMsgs.CHANGE_CATEGORIES_MODAL_CATEGORY({uuid, isSelected: !isSelected})),
    [dispatch],
  );
  // An unchanged selection only closes the sheet, without applying the same filters again. A
  // changed one is sent before closing.
  const apply = () => {
    if (isChanged) dispatch(filterMsgs.APPLY_CATEGORIES_MODAL());
    onClose();
  };
  return (
    <ModalContainer
      onOverlayPress={onClose}
      isRoundedTopAndroid
      prefixTestID={NAME}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('whatToEat'),
        hasCloseButton: true,
        onClosePress: onClose,
      }}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <RestaurantCategorySelectPane categories={categories} onPress={change} testID={NAME} />
      </ScrollView>
      <View style={styles.buttons}>
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={t('reset')}
          isDisabled={!hasSelectedCategories}
          onPress={() => dispatch(filterMsgs.RESET_CATEGORIES_MODAL())}
          prefixTestID={`${NAME}Reset`}
        />
        <View style={styles.button}>
          <ButtonDefault size="xl" title={t('apply')} onPress={apply} prefixTestID={`${NAME}Apply`} />
        </View>
      </View>
    </ModalContainer>
  );
};

/** Shows the cuisines of the list that opened it, and doesn't end the instance of that list. */
export const RestaurantsCategorySelectModal = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof NAME>>) => {
  // The selector runs on the state of the opening list, so the view receives just the cuisines and
  // the two flags.
  const [state, dispatch] = useSpawnedModule<State, FilterMsg, ViewProps['state']>(
    route.params.instanceID,
    selectorRestaurantsCategoriesSelectModal,
  );
  return (
    <RestaurantCategorySelectModalView
      state={state}
      dispatch={dispatch}
      onClose={() => navigation.goBack()}
    />
  );
};
RestaurantsCategorySelectModal.displayName = 'RestaurantsCategorySelectModal';

/**
 * `scroll` is as high as its content while that fits and shrinks when it doesn't, so the buttons
 * below stay visible. `button` takes the width that the reset button leaves free.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  buttons: {
    ...components.row,
    gap: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
  button: {flex: 1},
}));
