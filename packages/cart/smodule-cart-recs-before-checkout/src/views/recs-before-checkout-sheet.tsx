import {useSpawnedModule} from '@lmco/core-runtime/views';
import type {SheetBackdropProps} from '@lmco/dsgn-sstm/views';
import {BottomBar, BottomSheet, BottomSheetBackdrop, ButtonDefault} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {View} from 'react-native';
import {instanceId} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {ConnectedRecommendationListView} from './recommendation-list';

const Announcement = () => {
  useScreenNameAnnounce(t('accessibility.screenAnnouncement'));
  return null;
};

const Backdrop = (props: SheetBackdropProps) => (
  <BottomSheetBackdrop
    {...props}
    accessibilityLabel={t('accessibility.backdrop')}
    accessibilityHint={t('accessibility.backdropHint')}
  />
);

/** Offers a few more products on the way to the checkout. One press skips them. */
export const RecsBeforeCheckoutSheet = () => {
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceId);
  const {isOpen, isAnyAdded, listId} = state;
  const continueToCheckout = () => dispatch(msgs.actionButtonPressed());
  return (
    <BottomSheet
      isVisible={isOpen}
      hasOwnScroll
      title={t('headerTitle')}
      hasCloseButton
      onClosePress={continueToCheckout}
      closeButtonProps={{accessibilityLabel: t('accessibility.closeBtn')}}
      onCloseCallback={() => dispatch(msgs.modalClosed())}
      backdropComponent={Backdrop}
      testID="RecsBeforeCheckout"
    >
      {isOpen ? <Announcement /> : null}
      {listId ? <ConnectedRecommendationListView key={listId} instanceId={listId} /> : null}
      <BottomBar>
        <View style={{flex: 1}}>
          <ButtonDefault
            size="xl"
            buttonStyle={isAnyAdded ? 'primary' : 'secondary'}
            title={t(isAnyAdded ? 'mainButtonToCheckout' : 'mainButtonSkip')}
            onPress={continueToCheckout}
            prefixTestID="RecsBeforeCheckoutGoOn"
          />
        </View>
      </BottomBar>
    </BottomSheet>
  );
};
