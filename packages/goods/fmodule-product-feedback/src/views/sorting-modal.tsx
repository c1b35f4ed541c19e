import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer, RadioRow} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import {SORTING_ITEMS} from '../feedback-list';
import {MODAL_PRODUCT_FEEDBACK_SORTING} from '../ids';
import type {Msg} from '../messages';
import {feedbackListMsgs, makeFeedbackListMsg} from '../messages';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

/** Selects the sort order of the reviews. */
export const SortingModal = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof MODAL_PRODUCT_FEEDBACK_SORTING>>) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(route.params.instanceID);
  const close = () => navigation.goBack();
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={MODAL_PRODUCT_FEEDBACK_SORTING}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('feedbackList.sorting.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <View style={styles.list} role="radiogroup">
        {SORTING_ITEMS.map(({type, title}, index) => (
          <RadioRow
            key={type}
            value={type}
            description={title}
            checked={state?.feedbacksListState.selectedSort.type === type}
            isLast={index === SORTING_ITEMS.length - 1}
            onPress={chosen => dispatch(makeFeedbackListMsg(feedbackListMsgs.CHANGE_SORTING(chosen)))}
          />
        ))}
      </View>
    </ModalContainer>
  );
};
SortingModal.displayName = 'SortingModal';

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
