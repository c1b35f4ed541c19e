import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import {ScrollView} from 'react-native';
import type {InfoParams} from '../../ids';
import {MODAL_BNPL_INSTALLMENT_INFO} from '../../ids';
import type {Msg} from '../../messages';
import {msgs} from '../../messages';
import type {InstallmentModel} from '../../state';
import {t} from '../../texts';
import {connectView} from '../connect-view';
import {InstallmentScheduleBlock} from '../installment-schedule-block';
import {BNPLAdditionalInfo} from './bnpl-additional-info';
import {BNPLModalMoreInfoRow} from './bnpl-modal-more-info-row';

export {t} from '../../texts';

type ContentProps = BoundProps<InstallmentModel, Msg> & {
  readonly screenParams: InfoParams;
  readonly onBackPress: () => void;
};

const UpdatedBNPLInfoModalContent = ({state, dispatch, screenParams, onBackPress}: ContentProps) => {
  const {styles} = useStyles(stylesheet);
  const {shipmentNumber, actionType} = screenParams;
  const opened = useRef(screenParams);
  useEffect(() => dispatch(msgs.modalOpened(opened.current)), [dispatch]);
  const hasSchedule = shipmentNumber !== undefined && shipmentNumber in state.schedules;
  return (
    <ModalContainer
      onOverlayPress={onBackPress}
      isRoundedTopAndroid
      prefixTestID={MODAL_BNPL_INSTALLMENT_INFO}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('paymentInInstallments'),
        hasCloseButton: true,
        onClosePress: onBackPress,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body} alwaysBounceVertical={false}>
        {hasSchedule ? (
          <InstallmentScheduleBlock shipmentNumber={shipmentNumber} />
        ) : (
          <Typography.BodyM>{t('infoModal.about')}</Typography.BodyM>
        )}
        <BNPLAdditionalInfo
          minPrice={state.minPrice}
          maxPrice={state.maxPrice}
          missing={screenParams.missing}
        />
        <BNPLModalMoreInfoRow onLinkPress={() => dispatch(msgs.actionPress(screenParams))} />
        {actionType ? (
          <ButtonDefault
            size="xl"
            title={t('infoModal.payInParts')}
            onPress={() => dispatch(msgs.makeBNPLMainButtonPress(screenParams))}
          />
        ) : (
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('infoModal.understood')}
            onPress={() => dispatch(msgs.closeModalWithAnalytics(screenParams))}
          />
        )}
      </ScrollView>
    </ModalContainer>
  );
};

const BNPLInfoContentSplitter = connectView(UpdatedBNPLInfoModalContent);

const PARAMS_OF_PROFILE_LINK: InfoParams = {source: 'lk', isOrdering: false};

/** Explains instalments. If it was opened from the checkout, the customer can also choose them here. */
export const BNPLInfoModal = ({navigation, route}: ScreenProps<InfoParams | undefined>) => (
  <BNPLInfoContentSplitter
    screenParams={route.params ?? PARAMS_OF_PROFILE_LINK}
    onBackPress={() => navigation.goBack()}
  />
);

const stylesheet = createStyleSheet(({paddings}) => ({
  scroll: {flexGrow: 0, flexShrink: 1},
  body: {gap: paddings.x10, padding: paddings.x8, paddingTop: paddings.x4},
}));
